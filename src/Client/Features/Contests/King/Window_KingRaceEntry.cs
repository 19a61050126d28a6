/*
 * Shows the entry stage: the ranking of the players, the own standing and the button that starts a
 * battle. The base page is given the standing panel, the stage's times and whether its data is
 * held, while Fresh draws from the shared accessor. FreshTime also asks for new data when the
 * accessor says that it is due, and a battle request ends in showing the battles of its reply.
 */
using Engine;

namespace Client;

/// <summary>Entry into the contest of the worlds: battles for points in the own realm.</summary>
public sealed class Window_KingRaceEntry : KingChallengePage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitleName;
        public Text TextSectEightTips;
        public SceneObject TextNull;
        public SceneObject Tips;
        public SceneObject Part_ItemKingRaceEntry;
        public SceneNode RootItem;
        public KingStanding PanelMyInfo;
        public Button BtnQA;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<KingRow> mRacePlayerObjs = [];

    protected override KingStanding Standing => mViewObj.PanelMyInfo;
    protected override bool IsHeld => Race.IsEntryInit;
    /// <summary>
    /// The battles end at EntryCompeteEndTime, which is kept apart from the end of the stage
    /// itself, the last value.
    /// </summary>
    protected override (long, long, string, long) Times =>
        (Race.EntryCompeteStartTime, Race.EntryCompeteEndTime, "资格赛", Race.EntryEndTime);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    protected override void Fresh()
    {
        var v = mViewObj;
        var players = Race.KingRacePlayers;
        var own = Race.EntryRaceInfo;
        // The rank comes from the player record and not from the place in the list, and the last
        // argument marks the player's own row.
        Fill(mRacePlayerObjs, v.Part_ItemKingRaceEntry, v.RootItem, players, (row, player) =>
            row.Show(player, player.Rank, Player.CurServerId, player.Uid == Player.PlayerUid)
        );
        v.TextNull.SetActive(players.Count == 0);

        InitHead(v.TextTitleName, v.BtnQA, "desc_king_entry_rule", v.PanelMyInfo.BtnChangeSpellOrder);
        v.TextSectEightTips.Value = LobbyDialogue.GetDescStr("desc_king_race_sect_eight");
        // The hint and the own standing exclude each other: with IsSectFirst set, only the hint is
        // seen.
        v.Tips.SetActive(Race.IsSectFirst);
        v.PanelMyInfo.View.Object.SetActive(!Race.IsSectFirst);
        // Challenges left are the maximum less those used. Until the first refresh (index below 1)
        // a note names the hour that brings more; the constant is in milliseconds, so 36,000,000
        // would read "(10点后增加)".
        v.PanelMyInfo.Show(
            own,
            Race.GetEntryMaxBattleNum() - own.ChallengeNum,
            Race.EntryChallengeRefreshIndex < 1 ? $"({GameConstUtils.time_cross_king_entry_add_challenge_num / 3_600_000}点后增加)" : ""
        );
        v.PanelMyInfo.BtnBattle.SetOnAduioClick(BtnEvt_Battle);
    }

    protected override void FreshTime()
    {
        base.FreshTime();
        // who waits for the morning's challenges gets them here
        if (Race.KingRaceStage == KingRaceStage.Entry && Race.IsNeedPull(Now) && !Root.IsLoading)
            Ask<S2C_PullKingRaceInfo>(MessageBridge.Instance.C2S_PullKingRaceInfo(KingRaceStage.None), _ => { });
    }

    void BtnEvt_Battle()
    {
        // Both bounds belong to the battle time: a touch at exactly the start or the end is still
        // sent to the server.
        if (Now < Race.EntryCompeteStartTime)
            Tell("比斗暂未开始");
        else if (Now > Race.EntryCompeteEndTime)
            Tell("比斗已结束");
        else
            Ask<S2C_KingRaceEntryChallenge>(MessageBridge.Instance.C2S_KingRaceEntryChallenge(), reply =>
                ShowBattles(reply.SimpleBattleData)
            );
    }
}
