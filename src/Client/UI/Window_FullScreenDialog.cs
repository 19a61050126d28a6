/*
 * Shows one story text on a full page in two phases. While the typewriter runs, a tap on the
 * background only speeds it up; when the writer reports its end, the same button is set to close
 * the page.
 */
using Engine;

namespace Client;

/// <summary>A story page: the text writes itself, a tap hurries it, and the page closes with a blink.</summary>
public sealed class Window_FullScreenDialog : WindowBase
{
    public enum DialogType
    {
        EnteFairy,
        EnterWorldCreator,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TypewriterEffect DescText;
        public SceneObject ContinueTipsText;
        public Button StoryBgBtn;
    }

    const int HurriedCharsPerSecond = 40;
    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow(DialogType dialogType)
    {
        OpenWin();
        OpenChooseSexIntroduce(
            LobbyDialogue.GetDescStr(dialogType == DialogType.EnteFairy ? "desc_enter_fairy" : "desc_enter_world_creator"),
            ShowOver
        );
    }

    void OpenChooseSexIntroduce(string content, Action overCallback)
    {
        // A window kept after closing still has the tip switched on from its last run, so each
        // opening hides it before the writer starts.
        mViewObj.ContinueTipsText.SetActive(false);
        mViewObj.StoryBgBtn.SetOnClick(() => mViewObj.DescText.SetCurCharsPerSecond(HurriedCharsPerSecond));
        mViewObj.DescText.StartWriter(content, overCallback);
    }

    void ShowOver()
    {
        mViewObj.ContinueTipsText.SetActive(true);
        // Set from the writer's callback, so that closing by tap waits for the end of the text.
        mViewObj.StoryBgBtn.SetOnAduioClick(() =>
        {
            EyeBlinkEffect.Play();
            CloseWindow();
        });
    }
}
