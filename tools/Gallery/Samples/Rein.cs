/*
 * Stages a player who has lived more than once and opens the rebirth windows. Lives() fills the
 * shared ReinAccessor; Hub() calls it, opens the hub, switches to the wanted tab and returns the
 * hub itself, so the tab samples differ only in that tab. The two smaller windows get their data
 * through Lives() too, each with a step of its own after opening.
 */
using Client;

public static partial class Samples
{
    /// <summary>
    /// One year of a life is as long as one Day, in the same unit, so 61 * Year equals 61 days.
    /// </summary>
    const long Year = Day; // of a life

    /// <summary>Somebody in the middle of a second life, with some talents and points left.</summary>
    static ReinAccessor Lives()
    {
        var rein = PlayerPrefsBridge.Instance.ReinAccessor;
        rein.ReinUid = 20860418;
        rein.ReinSect = Sect.SectType.KunLun;
        rein.ReinLevel = 57;
        rein.ReinDiamond = 200;
        rein.ReinRank = 2;
        PlayerPrefsBridge.Instance.PlayerData.CurServerId = 1;
        rein.ReinPoint = 7;
        rein.ReinConsume = 14;
        rein.IsInit = true;
        rein.ReinTalentDic = new()
        {
            [1110000001] = 5,
            [1110000002] = 2,
            [1110000101] = 3,
            [1110000201] = 2,
        };
        rein.ReinProgressDic = new()
        {
            [Sect.SectType.QingYun] = new()
            {
                SectType = Sect.SectType.QingYun,
                CurIndex = 5,
                CostTime = 61 * Year,
            },
            [Sect.SectType.KunLun] = new()
            {
                SectType = Sect.SectType.KunLun,
                CurIndex = 1,
                CostTime = 4 * Year,
            },
        };
        // Hides the class's own names within this method; its twelve entries become the twelve
        // rows below.
        string[] names =
        [
            "纪三更",
            "苏不迟",
            "沈听松",
            "霍守拙",
            "柳煮雪",
            "顾行舟",
            "陆知秋",
            "江无铃",
            "方问石",
            "宋半盏",
            "楚听雨",
            "卫归帆",
        ];
        // Points and times shrink by integer division: row 3 gets 63 / 4 = 15 points and 195 / 4 =
        // 48 years, divided before the product with Year. Row 3 also has uid 20860418, the
        // player's ReinUid.
        rein.ReginRankItems =
        [
            .. names.Select(
                (name, i) =>
                    new ReinRankItem
                    {
                        PlayerName = name,
                        PlayerUid = 20860415 + i,
                        Sex = (Hero.Sex)(1 + i % 2),
                        ServerIdx = 1,
                        PlayerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i % 4),
                        ReinPointNum = 63 / (i + 1),
                        ReinUseTime = 195 / (i + 1) * Year,
                        VipTime = i % 3 == 0 ? long.MaxValue : 0,
                    }
            ),
        ];
        return rein;
    }

    static WindowBase? Hub(WindowBig_Rein.ChildTab tab)
    {
        // With the next pull at the largest possible time, a check against the clock cannot fall
        // due while the sample rows are shown.
        Lives().NextPullRankTime = long.MaxValue;
        var hub = UIRootMgr.Instance!.Open<WindowBig_Rein>();
        hub?.OpenWindow();
        hub?.OpenChildWindow(tab);
        return hub;
    }

    /// <summary>
    /// The Client prefix is needed because the method of the same name hides the type here.
    /// </summary>
    public static WindowBase? WindowBig_Rein() => Hub(Client.WindowBig_Rein.ChildTab.RebirthList);

    public static WindowBase? Window_ReinList() => Hub(Client.WindowBig_Rein.ChildTab.RebirthList);

    public static WindowBase? Window_ReinTalent() => Hub(Client.WindowBig_Rein.ChildTab.RebirthTalent);

    public static WindowBase? Window_ReinRank() => Hub(Client.WindowBig_Rein.ChildTab.RebirthRank);

    public static WindowBase? Window_SetReinDiamond()
    {
        WindowBig_Rein();
        var window = UIRootMgr.Instance!.Open<Window_SetReinDiamond>();
        window?.OpenWindow();
        window?.OnEndEdit("200");
        return window;
    }

    public static WindowBase? Window_ViceRein()
    {
        var state = PlayerPrefsBridge.Instance;
        // Stands only while the window opens; an empty accessor replaces it right after, so later
        // samples do not find this life. The uid is that of row 2 in the ranking, not the
        // player's.
        state.ViceReinAccessor = new(20860417, Lives().ReinProgressDic);
        var window = UIRootMgr.Instance!.Open<Window_ViceRein>();
        window?.OpenWindow();
        state.ViceReinAccessor = new();
        return window;
    }
}
