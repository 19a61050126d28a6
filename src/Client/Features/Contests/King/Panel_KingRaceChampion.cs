/*
 * Fills the page of the last knockout round with one finalist from each side and marks the loser
 * once the final is decided. InitChampionPanel reads both players from the King race state, looks
 * up their fuller records for the two cards and wires the battle report to the given window. It
 * takes a snapshot, so it has to be called again when that state changes; FreshTime renews just
 * the countdown.
 */
using Engine;

namespace Client;

/// <summary>The final: the one who has never lost against the one who has lost once.</summary>
public sealed class Panel_KingRaceChampion : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTime;
        public Text TextTimeTitle;
        public TextButton BtnBattleReport;
        public RoleInfo RoleInfo0;
        public RoleInfo RoleInfo1;
    }

    public sealed class RoleInfo : SmallViewObj
    {
        public RawImage IconHead;
        public Text TextName;
        public Text TextSect;
        public Text TextLevel;
        public Text TextServer;
        public Text TextNull;
        public SceneObject PlayerInfo;
        public SceneObject Knockout;

        /// <summary>
        /// Without a finalist the card shows which side's champion is awaited and returns before
        /// reading any details.
        /// </summary>
        public void InitRole(bool isWinGroup, KingRaceFinalPlayer? finalist)
        {
            TextNull.Value = isWinGroup ? "胜者组冠军" : "败者组冠军";
            TextNull.Object.SetActive(finalist == null);
            PlayerInfo.SetActive(finalist != null);
            if (finalist == null)
                return;
            IconHead.Sprite = HeadIcon.GetHeadIcon(finalist.HeadIconIdx, finalist.Sex, true);
            TextName.Value = finalist.GetName();
            TextSect.Value = Sect.GetSectName(finalist.SectType);
            TextServer.Value = ServerSetting.GetServerName(finalist.ServerIdx);
            TextLevel.Value = CampLevel.GetStateName(finalist.CampIdx, finalist.Level);
        }
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    /// <summary>
    /// Rounds are counted from 0, so the last one is one less than their number.
    /// </summary>
    static int Final => Window_KingRaceKnockout.Rounds - 1;

    public void InitChampionPanel(Window_KingRaceKnockout window)
    {
        var race = State.KingRaceAccessor;
        var one = race.GetKnockoutPlayer(Final, true).FirstOrDefault();
        var other = race.GetKnockoutPlayer(Final, false).FirstOrDefault();
        // OfType drops a missing finalist, so the report gets zero, one or two players, the
        // winners' side first.
        List<KingRacePlayer> players = [.. new[] { one, other }.OfType<KingRacePlayer>()];
        mViewObj.BtnBattleReport.SetOnAduioClick(() => window.BtnEvt_OpenBattleReport(Final, players, true));
        mViewObj.RoleInfo0.InitRole(true, Card(one));
        mViewObj.RoleInfo1.InitRole(false, Card(other));

        // The winner is looked up only after KnockoutRound has moved past the final; until then it
        // is null and neither card is marked.
        var winner = race.KnockoutRound > Final ? race.GetKnockoutFinalWinnerList(Final).FirstOrDefault() : null;
        // Crossed on purpose: a card is marked when the other finalist's key is the winner's. The
        // null test is needed because an empty side also has a null key, and null would equal null
        // in an undecided final.
        mViewObj.RoleInfo0.Knockout.SetActive(winner != null && winner == Key(other));
        mViewObj.RoleInfo1.Knockout.SetActive(winner != null && winner == Key(one));

        KingRaceFinalPlayer? Card(KingRacePlayer? player) =>
            player == null ? null : race.GetKingRaceFinalPlayer(player.Uid, player.ServerIdx);
        static string? Key(KingRacePlayer? player) =>
            player == null ? null : KingRaceAccessor.GetKingRacePlayerKey(player.Uid, player.ServerIdx);
    }

    public void FreshTime() => (mViewObj.TextTimeTitle.Value, mViewObj.TextTime.Value) = Window_KingRaceKnockout.TimeOf(Final);
}
