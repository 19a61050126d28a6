using Engine;

namespace Client;

/// <summary>The dots of a page of goods: on what is new in its list, and on the tabs behind which there is something new.</summary>
/// <param name="tabs">what the guide calls the tabs; a number follows, from <paramref name="first"/></param>
sealed class NewsDots(OnceBadgeType kind, GuidePointUI tabs, int first)
{
    List<int> news = [];

    string Key(int tab) => $"{tabs}{first + tab}";

    public void Fresh(IEnumerable<TextButton> buttons, IEnumerable<GoodsRow> rows)
    {
        foreach (var (tab, button) in buttons.Index())
            BadgeTips.Show(button.Node, GuideMgr.Instance.GetUIStatus(Key(tab)) == BadgeStatus.ShowBadge);
        Fresh(rows);
    }

    void Fresh(IEnumerable<GoodsRow> rows)
    {
        news = GuideMgr.Instance.GetOnceBadge(kind);
        foreach (var row in rows)
            Show(row, row.GoodsId);
    }

    public void Show(GoodsRow row, int id)
    {
        row.GoodsId = id;
        BadgeTips.CheckIdToBadge(row.BgBtn.Node, id, news);
    }

    /// <param name="changed">runs when the tab had a dot</param>
    public void Opened(int tab, Action changed) => GuideMgr.Instance.SetUIStatus(Key(tab), BadgeStatus.Normal, changed);

    /// <summary>What has been looked at is new no more.</summary>
    public void Seen(int id, IEnumerable<GoodsRow> rows)
    {
        if (GuideMgr.Instance.RemoveOnceBadge(kind, id, false))
            Fresh(rows);
    }
}
