/*
 * Ranks the realms by total points and handles the week's merit reward. Init sorts and fills the
 * table, stores the own realm's standing in the shared accessor for the race window, and leaves
 * the reward part to FreshReward. That part is drawn again after the reward has been fetched,
 * since button and texts hang on the accessor's state.
 */
using Engine;

namespace Client;

/// <summary>How the realms stand this week, and the war merit that it brings.</summary>
public sealed class Window_CrossStatis : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemServerPointRank;
        public SceneNode Grid;
        public Text TextMyReward;
        public Text TextServerReward;
        public TextButton BtnGetAward;
        public Button BtnQA;
    }

    public sealed class ServerRankObj : SmallViewObj
    {
        public Text TextRank;
        public Text TextServer;
        public Text TextPointBoss;
        public Text TextPointCity;
        public Text TextPointChampion;
        public Text TextPointTotal;
        public Image Flag;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ServerRankObj> mRankObjList = [];
    static CrossAccessor Cross => State.CrossAccessor;

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_statis"));
        v.BtnGetAward.SetOnAduioClick(BtnEvt_GetAward);

        // equal points share a rank
        var servers = Cross.GetCrossStatisRankList().OrderByDescending(server => server.PointTotal).ToList();
        // The distinct totals keep the falling order, so a total's place in them is its rank.
        // Totals of 50, 50 and 30 give the list 50, 30 and the ranks 1, 1 and 2: after a tie no
        // number is skipped.
        var totals = servers.Select(server => server.PointTotal).Distinct().ToList();
        Fill(mRankObjList, v.Part_ItemServerPointRank, v.Grid, servers, (row, server) =>
        {
            row.TextRank.Value = $"{totals.IndexOf(server.PointTotal) + 1}";
            row.TextServer.Value = ServerSetting.GetServerName(server.ServerIdx);
            row.TextPointBoss.Value = $"{server.PointBoss}";
            row.TextPointCity.Value = $"{server.PointCity}";
            row.TextPointChampion.Value = $"{server.PointChampion}";
            row.TextPointTotal.Value = $"{server.PointTotal}";
            row.Flag.Tint = WindowBig_CrossCity.Colour(server.ServerIdx);
        });
        // If the own server is not in the list, MyServerInfo stays as it was and the race window
        // is not touched.
        if (servers.Find(server => server.ServerIdx == Player.CurServerId) is { } own)
        {
            // CurServerRank is stored counting from 0, while the rows show it one higher.
            Cross.MyServerInfo = new()
            {
                CurServerRank = totals.IndexOf(own.PointTotal),
                CurServerScore = own.PointTotal,
                CurServerChampionScore = own.PointChampion,
                CurServerBossScore = own.PointBoss,
                CurServerCityScore = own.PointCity,
            };
            // Comes after the assignment, because the race window draws from the shared standing.
            Root.GetOpenWindow<WindowBig_CrossRace>(WinName.WindowBig_CrossRace)?.FreshServerInfo();
        }
        FreshReward();
    }

    void FreshReward()
    {
        var v = mViewObj;
        var isOver = Cross.CurStep == CrossAccessor.RaceStageStep.CompeteEnd;
        // Below 1 a plain zero stands without the bonus part.
        v.TextMyReward.Value = Cross.PersonalReward < 1 ? "本周个人战功：0" : $"本周个人战功：{WithBonus(Cross.PersonalReward)}";
        // The realm's merit is told only after the contest has ended; before that the line says
        // that it is not settled yet.
        v.TextServerReward.Value = isOver
            ? $"本周阵营战功：{WithBonus(Cross.GetPlayerRewardPoint(Player.CurServerId))}"
            : "本周阵营战功：暂未结算";
        // Three things must hold: the contest is over, the reward has not been fetched, and there
        // is some merit.
        v.BtnGetAward.Enable(isOver && !Cross.IsGetCrossReward && Cross.PersonalReward > 0);
        // The first case that fits wins. Before the end the usual caption stays, though the button
        // is off; after it, fetched goes before nothing to fetch.
        v.BtnGetAward.TextBtn!.Value =
            !isOver ? "领取奖励"
            : Cross.IsGetCrossReward ? "已领取奖励"
            : Cross.PersonalReward < 1 ? "无法领取"
            : "领取奖励";
    }

    /// <summary>The card's share is shown with the sum.</summary>
    static string WithBonus(int merit)
    {
        // With a merit of 100 and a bonus of 20 the text reads 120 and then 20 in green brackets,
        // so the first number already holds the second.
        var bonus = GameUtils.GetCrossStatisCrossGold(merit, Player.IsVip());
        return $"{merit + bonus}(<color=#16964D>{bonus}</color>)";
    }

    void BtnEvt_GetAward()
    {
        Ask<S2C_GetCrossStatisReward>(MessageBridge.Instance.C2S_GetCrossStatisReward(), reply =>
        {
            LobbySceneMainUIMgr.Instance?.AppendLobbyTips($"获得 战功×{reply.CrossGod}");
            // Reads the accessor again, so that the button can change to its fetched state.
            FreshReward();
        });
    }
}
