/*
 * Presents the current development step's trial and carries the outcome back to the stage-one
 * window. Init has to run first, because it stores the window both buttons report to: a won battle
 * leads to its choice panel, a confirmed reset to its introduction.
 */
using Engine;

namespace Client;

/// <summary>A trial: who stands on the screen, and what there is to learn from them.</summary>
public sealed class Panel_Challenge : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Part_NpcTex TextureNpc;
        public Text TextDes1;
        public Text TextDes2;
        public Text TextDes3;
        public Text TextProgress;
        public TextButton BtnReset;
        public Button BtnChallenge;

        /// <summary>The row of paper people, as far as it is cut.</summary>
        public Image Cut;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    Window_AvatarStageOne mParentWindow = null!;

    public void Init(Window_AvatarStageOne window)
    {
        mParentWindow = window;
        Object.SetActive(true);
        var v = mViewObj;
        // A step without a table row leaves the panel visible but neither filled nor given new
        // button handlers.
        var step = State.AvatarDevelopAccessor.CurStep;
        if (Table<AvatarResult>.Get(step) is not { } trial)
            return;
        var monster = Table<Hero>.Get(trial.Monster);
        v.TextProgress.Value = trial.Name;
        v.TextDes1.Value = monster?.Name ?? "";
        v.TextDes2.Value = trial.Describ.ElementAtOrDefault(0) ?? "";
        v.TextDes3.Value = trial.Describ.ElementAtOrDefault(1) ?? "";
        if (monster != null)
            v.TextureNpc.Init(window, monster.Icon);
        // Counts finished steps only: with a maximum of 10, step 1 fills 0 and step 4 fills 0.3.
        // The cast keeps the division from dropping the fraction.
        v.Cut.Fill = (step - 1) / (float)GameConstUtils.max_avatar_develop_step;
        v.BtnChallenge.SetOnClick(BtnEvt_Challenge);
        v.BtnReset.SetOnAduioClick(() => Root.MessageBox.ShowInfo_HaveCancel("是否放弃本次培养？", Reset));
    }

    public void ClosePanel() => Object.SetActive(false);

    void BtnEvt_Challenge()
    {
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, 0, PVESceneType.AvatarDevelop, 0, won =>
        {
            // The window may have been closed during the battle, so it is touched only while open.
            // A loss leaves the trial as it is.
            if (won == 1 && mParentWindow.IsOpened)
                mParentWindow.InitChoicePanel();
        });
    }

    void Reset() =>
        mParentWindow.Ask<S2C_ResetAvatarDevelop>(MessageBridge.Instance.C2S_ResetAvatarDevelop(), _ => mParentWindow.InitIntroducePanel());
}
