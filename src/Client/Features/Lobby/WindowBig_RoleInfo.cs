/*
 * Gathers the windows about the player's character under one hub. OpenWindow decides whether the
 * career or the bag button shows, then opens the tab and refreshes the badge. ShowTab returns what
 * OpenTab reports, or false when the tab is refused or its data has yet to arrive.
 */
using Engine;

namespace Client;

/// <summary>The player's own character: attributes, outfit, career or the bag of the current map, and laws.</summary>
public sealed class WindowBig_RoleInfo : HubWindow<WindowBig_RoleInfo.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        DetailInfo,
        Assem,
        Career,
        DungeonInventory,
        Rule,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button ButtonExit;
        public TextButton ButtonDetialInfo;
        public TextButton ButtonAssem;
        public TextButton ButtonHistory;
        public TextButton ButtonInventory;
        public TextButton BtnRule;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// The buttons stand in the order of ChildTab: ButtonHistory is Career (2) and ButtonInventory
    /// is DungeonInventory (3).
    /// </summary>
    protected override TextButton[] Tabs =>
        [mViewObj.ButtonDetialInfo, mViewObj.ButtonAssem, mViewObj.ButtonHistory, mViewObj.ButtonInventory, mViewObj.BtnRule];

    /// <param name="ShowMapItem">opened from a map: its bag takes the place of the career</param>
    public void OpenWindow(ChildTab childTab, bool ShowMapItem)
    {
        OpenWin();
        mViewObj.ButtonExit.SetOnAduioClick(() => CloseWindow(CloseActionType.OpenHide));
        mViewObj.ButtonInventory.Object.SetActive(ShowMapItem);
        mViewObj.ButtonHistory.Object.SetActive(!ShowMapItem);
        OpenTabs(childTab);
        FreshBadge();
    }

    protected override bool ShowTab(ChildTab tab)
    {
        switch (tab)
        {
            case ChildTab.DetailInfo:
                return OpenTab<Window_RoleDetailInfo>(win => win.OpenWindow());
            case ChildTab.Assem:
                return OpenTab<Window_AssemInfo>(win => win.OpenWindow());
            case ChildTab.DungeonInventory:
                return OpenTab<Window_ItemInventory>(win => win.OpenWindow(true));
            case ChildTab.Rule:
                var opens = GameConstUtils.module_rule;
                // The level is tested first, so Refuse runs only below it: with an opening level
                // of 20, a player at 19 reaches Refuse and one at 20 goes straight on. The tab
                // stays shut only if Refuse returns true.
                if (Player.Level < opens && Refuse($"{HeroLevelUp.GetStateName(opens)}开放"))
                    return false;
                return OpenTab<Window_Rule>(win => win.OpenWindow());
            // Stale records are pulled first and the callback opens the tab through ShowLate, so
            // this call reports false. The guarded case must stay above the plain one.
            case ChildTab.Career when State.CareerAccessor.needFresh:
                State.Pull(PullInfoType.CareerInfo, 0, () => ShowLate(tab, OpenCareer));
                return false;
            case ChildTab.Career:
                return OpenCareer();
            default:
                return false;
        }
    }

    bool OpenCareer() => OpenTab<Window_BattleRecord>(win => win.OpenWindow());

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnRule.Node, State.FormatAccessor.IsRuleUnlockFinish(Now));
    }
}
