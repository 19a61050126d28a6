/*
 * Shows one city with its owner, score and countdown, and holds either the team window or the
 * battle report as its tab. OpenWindow passes to Init, which stores the city, fills the header and
 * opens the tab asked for. OpenChildWindow switches tabs and fetches the battles first if they are
 * not yet known. Step renews the countdown each second until the city battles end, and RoundOver
 * brings owner and tab up to date after a round.
 */
using Engine;

namespace Client;

/// <summary>One city of the realm war: who stands on its wall, or what has happened before it.</summary>
public sealed class WindowBig_CrossCity : WindowBase
{
    public enum ChildTab : sbyte
    {
        None = -1,
        BattleReport,
        Team,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextCityName;
        public Text TextOwner;
        public Text TextPoint;
        public Text TextTime;
        public TextButton BtnBattleReport;
        public TextButton BtnTeamSetting;
        public Button BtnMask;
        public Button BtnQA;
        public Image Flags;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    ChildTab CurTab;
    int mCurCity;

    /// <summary>Who only reads has no team here.</summary>
    bool mHasTeam;
    /// <summary>
    /// FreshTime clears this once the city battles are over, and Step then stops calling it; the
    /// next Init works it out anew.
    /// </summary>
    bool needFreshTime = true;

    static CrossAccessor Cross => State.CrossAccessor;

    /// <summary>The map of the own realm's group.</summary>
    internal static CrossMap? Map => Table<CrossMap>.Get(CrossGroup.GetCurCrossMapId(Player.CurServerId));

    public void OpenWindow(int mCurChooseCity, ChildTab childTab)
    {
        OpenWin();
        Init(mCurChooseCity, childTab);
    }

    void Init(int city, ChildTab childTab)
    {
        var v = mViewObj;
        var map = Map;
        mCurCity = city;
        // Settled by the tab the window opens on and kept while the player switches: opened on the
        // report, the team button stays disabled.
        mHasTeam = childTab == ChildTab.Team;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_city"));
        v.BtnMask.SetOnClick(CloseWindow);
        v.BtnBattleReport.SetOnAduioClick(() => OpenChildWindow(ChildTab.BattleReport));
        v.BtnTeamSetting.SetOnAduioClick(() => OpenChildWindow(ChildTab.Team));
        // ElementAtOrDefault covers a city index beyond the map's lists, and the null checks a
        // missing map, so both fall back to the unknown name and a score of 0.
        v.TextCityName.Value = map?.TerrainName.ElementAtOrDefault(city) ?? "未知城池";
        v.TextPoint.Value = $"城池积分：{map?.Score.ElementAtOrDefault(city) ?? 0}";
        ShowOwner();
        FreshTime();
        OpenChildWindow(childTab);
    }

    void ShowOwner()
    {
        var item = Cross.GetCrossCityItem(mCurCity);
        mViewObj.TextOwner.Value =
            item == null ? "城池信息获取失败"
            : item.IsRuins ? "该城池已化为一片废墟"
            : $"所属阵营：{Cross.GetCityOwnerName(mCurCity)}";
        // Colour looks the realm up by its index in the group. A negative index, or one beyond the
        // listed colours, ends in the neutral ink.
        mViewObj.Flags.Tint = Colour(item?.OwnServerIdx ?? -1);
    }

    /// <summary>The map has heard of a new round: the city may have fallen, and there are other battles to read about.</summary>
    internal void RoundOver()
    {
        ShowOwner();
        // The team tab only asks for the new teams and leaves the drawing to others; the report is
        // opened again, which fetches the battles if the city has none stored.
        if (CurTab == ChildTab.Team)
            Ask<S2C_PullCrossCityTeamers>(MessageBridge.Instance.C2S_PullCrossCityTeamers(mCurCity), _ => { });
        else
            OpenChildWindow(CurTab);
    }

    /// <summary>The realm's own; ink for nobody.</summary>
    internal static Color Colour(int server) =>
        Cross.GetServerIndex(server) is >= 0 and var index
        && LobbyDialogue.GetDescStr("color_cross_city").Split('|').ElementAtOrDefault(index) is { } colour
            ? TUtility.Switch16ToColor(colour)
            : Style.Current.Color("ink-mid");

    void FreshTime()
    {
        needFreshTime = !Cross.IsCityBattleEnd();
        // Milliseconds: 61,500 is shown as 61 seconds, and from 0 downwards the round is being
        // worked out.
        var left = Cross.NextCrossCityBattleTime - Now;
        mViewObj.TextTime.Value =
            !needFreshTime ? "已结束"
            : left < 1 ? "演算中"
            : TUtility.TimeSecondsToDayStr_LCD((int)(left / 1000));
    }

    protected override void Step()
    {
        if (IsOpened && needFreshTime && Clock.EachSecond)
            FreshTime();
    }

    // ---- teams and reports

    public void OpenChildWindow(ChildTab toTab)
    {
        // Set before the request goes out, because the reply compares it with the tab it was sent
        // for.
        CurTab = toTab;
        if (toTab == ChildTab.Team)
        {
            mViewObj.BtnBattleReport.Object.SetActive(true);
            mViewObj.BtnTeamSetting.Enable(false);
            OpenTab<Window_CrossCityTeam>(w => w.OpenWindow(mCurCity));
        }
        else if (Cross.HistroyMatchList.ContainsKey(mCurCity))
            OpenBattleReport();
        else
            Ask<S2C_PullCrossCityBattle>(MessageBridge.Instance.C2S_PullCrossCityBattle(mCurCity), _ =>
            {
                // The player may have closed the window or gone to the team tab while waiting;
                // without this test the late reply would put the report over it.
                if (IsOpened && CurTab == toTab)
                    OpenBattleReport();
            });
    }

    void OpenBattleReport()
    {
        mViewObj.BtnBattleReport.Object.SetActive(false);
        mViewObj.BtnTeamSetting.Enable(mHasTeam);
        OpenTab<Window_CrossCityBattleReport>(w => w.OpenWindow(mCurCity));
    }
}
