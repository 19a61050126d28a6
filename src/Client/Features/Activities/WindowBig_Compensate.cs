/*
 * Presents the champion's portrait beside two tabs, the lesson and the shared jade. The lesson
 * opens at once, while the jade tab opens from the figures in CompensateAccessor if they are fresh
 * and otherwise waits for a pull.
 */
using Engine;

namespace Client;

/// <summary>What the champion of the elite race leaves to the others: a lesson and shared jade.</summary>
public sealed class WindowBig_Compensate : HubWindow<WindowBig_Compensate.ChildTab>
{
    public enum ChildTab : sbyte
    {
        None = -1,
        Compenstate,
        Diamond,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public TextButton BtnCompensate;
        public TextButton BtnDiamond;
        public ChampionViewObj Champion;
    }

    public sealed class ChampionViewObj : SmallViewObj
    {
        public RawImage IconHead;
        public Text TextName;
        public Text TextGod;
        public Text TextSect;
        public Text TextAge;
        public Text TextState;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.BtnCompensate, mViewObj.BtnDiamond];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        OpenTabs(ChildTab.Compenstate);
        // Reads the champion as the accessor holds him now; nothing is pulled here, so his data
        // should have arrived before the window opens.
        InitChampionInfo(State.CompensateAccessor.ChampionPlayer);
    }

    protected override bool ShowTab(ChildTab tab)
    {
        var shared = State.CompensateAccessor;
        if (tab == ChildTab.Compenstate)
            return OpenTab<Window_Compensate>(w => w.OpenWindow());
        // The figures still count as fresh at the very moment of NextFreshTime; one millisecond
        // later they are pulled again.
        if (shared.IsDistributeInit && shared.NextFreshTime >= Now)
            return OpenDiamond();
        // False says that no child window is open yet. OpenDiamond is handed to ShowLate when the
        // answer comes.
        State.Pull(PullInfoType.DistributeDiamond, 0, () => ShowLate(tab, OpenDiamond));
        return false;

        bool OpenDiamond() => OpenTab<Window_GetDistributeDiamond>(w => w.OpenWindow());
    }

    void InitChampionInfo(NetRankBotting.OtherRoleInfo role)
    {
        var v = mViewObj.Champion;
        v.IconHead.Sprite = HeadIcon.GetHeadIcon(role.IconHead, role.Sex, true);
        v.TextName.Value = role.Name;
        v.TextGod.Value = God.GetGodhoodName(role.Godhood);
        v.TextAge.Value = $"{role.Age}岁";
        v.TextSect.Value = role.Sect == Sect.SectType.None ? "无" : Sect.GetSectName(role.Sect);
        // A level without a row leaves the name empty, so level 12 would read （12级）.
        v.TextState.Value = $"{Table<HeroLevelUp>.Get(role.Level)?.Name}（{role.Level}级）";
    }
}
