/*
 * Shows the attributes of the player's hero on the sheet that ViewObj takes over from HeroSheet. A
 * button brings up an introduction panel, and a touch on the mask hides it again.
 */
using Engine;

namespace Client;

/// <summary>The sheet of the player's attributes, with everything that adds to them.</summary>
public sealed class Window_RoleDetailInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : HeroSheet(view)
    {
        public Button BtnIntro;
        public Button BtnMask;
        public SceneNode PromIntroduce;
        public Text TextPromDesc;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        // Read at each opening; nothing here redraws the sheet if the attributes change while it
        // is open.
        mViewObj.Show(State.GetHeroWithProperties(), none: "ink-soft");
        mViewObj.TextPromDesc.Value = LobbyDialogue.GetDescStr("desc_prom");
        mViewObj.BtnIntro.SetOnAduioClick(BtnEvt_PormIntroduce);
        mViewObj.BtnMask.SetOnClick(() => mViewObj.PromIntroduce.Object.SetActive(false));
    }

    void BtnEvt_PormIntroduce()
    {
        Root.SetRootInTopLobby(WindowName, mViewObj.PromIntroduce);
        mViewObj.PromIntroduce.Object.SetActive(true);
    }
}
