using Engine;

namespace Client;

/// <summary>A window whose tabs are windows of their own. The members of its enumeration stand in the order of the tabs.</summary>
public abstract class HubWindow<TTab> : WindowBase
    where TTab : struct, Enum
{
    protected TTab? CurTab { get; private set; }
    TTab mFirst;
    protected abstract TextButton[] Tabs { get; }

    /// <returns>false when it does not open: the tab before stays</returns>
    protected abstract bool ShowTab(TTab tab);

    /// <summary>Wires the tabs and opens the first one that shows.</summary>
    protected void OpenTabs(TTab first)
    {
        foreach (var (i, button) in Tabs.Index())
            button.SetOnAduioClick(() => OpenChildWindow((TTab)Enum.ToObject(typeof(TTab), i)));
        CurTab = null;
        mFirst = first;
        OpenChildWindow(first);
        if (m_CurChildWindow == null) // its page is still on its way, and no other is there
            TAppUtility.Instance.SelectTabBtn(Tabs, -1);
    }

    public void OpenChildWindow(TTab tab)
    {
        if (!CurTab.Equals(tab) && ShowTab(tab))
            Mark(tab);
    }

    /// <summary>For a page that had to be asked for: the tab before stays until it has come, and when it is refused.</summary>
    protected void ShowLate(TTab tab, Func<bool> show)
    {
        if (this.IsAlive() && IsOpened && show())
            Mark(tab);
    }

    /// <summary>Whoever has turned to another tab is left there.</summary>
    protected override void FollowStage<T>(Func<T> stage, Action enter)
    {
        var opened = stage();
        base.FollowStage(() => CurTab.Equals(mFirst) ? stage() : opened, enter);
    }

    /// <summary>Tells a player below the level when it opens.</summary>
    protected static bool IsClosed(int level, string name)
    {
        if (Player.Level >= level)
            return false;
        Tell($"{name}{HeroLevelUp.GetStateName(level)}开放");
        return true;
    }

    void Mark(TTab tab)
    {
        CurTab = tab;
        TAppUtility.Instance.SelectTabBtn(Tabs, Convert.ToInt32(tab));
    }
}
