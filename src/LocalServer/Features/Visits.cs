/*
 * Runs the visits by which a player makes friends, from setting out to the gift of a close friend.
 * Visit spends one visit on a random person of a group who is not close yet, and either gives
 * points at once or leaves an event at the door. While an event is open no other visit can start;
 * Fight wins the battle it may ask for, and Finish settles it and clears the door. Points go
 * through Befriend, which caps them and rewards the step to close friendship. Visits come back
 * without a timer: Of works out the recovered ones whenever it is called.
 */
using EventType = Shared.PartnerEvent.PartnerEventType;
using State = Shared.PartnerInfo.PartnerState;

namespace LocalServer;

/// <summary>Friends. Who sets out comes to one of a group's, and sometimes finds that there is something to do.</summary>
static class Visits
{
    /// <summary>
    /// Npc, Event and Won belong together: they are set when an event begins and cleared when it is
    /// settled. An Event of 0 means that none is open.
    /// </summary>
    [KeptAs("Visits.Friends")]
    sealed class Friends
    {
        /// <summary>The friendship with everybody who has been met, by the person's row.</summary>
        public OrderedDictionary<int, int> Scores = [];
        /// <summary>
        /// The close friends whose gift has been taken already, so that Take gives it once.
        /// </summary>
        public List<int> Gifts = [];

        /// <summary>Visits left at that time; they come back from then on.</summary>
        public int Left = GameConstUtils.max_recover_visit_num;
        /// <summary>
        /// Start of the wait for the next visit. It only has a meaning while Left is below the
        /// maximum; Of moves it along otherwise.
        /// </summary>
        public long From;

        /// <summary>At whose door the player stands, 0 for none.</summary>
        public int Npc;

        /// <summary>What is to do there.</summary>
        public int Event;
        public bool Won;
    }

    const int EventShare = 60;
    const int Percent = 100;
    const int Tea = 1;
    const int Favour = 2;

    /// <summary>
    /// Brings the visits up to date before handing out the record, so code that reads or spends
    /// Left has to come through here.
    /// </summary>
    static Friends Of(Player player)
    {
        var friends = player.Of<Friends>();
        var now = player.Server.Now;
        var most = GameConstUtils.max_recover_visit_num;
        var period = GameConstUtils.num_visit_recover_time;
        if (friends.Left < most)
        {
            // Held between 0 and what is missing, so that neither a clock behind From nor a long
            // absence gives a wrong number.
            var back = (int)Math.Clamp((now - friends.From) / period, 0, most - friends.Left);
            friends.Left += back;
            // Moves on by whole periods only, which keeps the time already waited. With a period
            // of 100, a From of 1000 and now 1250, two visits come back and From becomes 1200; the
            // other 50 count for the next.
            friends.From += (long)back * period;
        }
        // No time is saved up while the visits are full. Left may be above the maximum through a
        // new close friend's bonus, and is not cut back.
        if (friends.Left >= most)
            friends.From = now;
        return friends;
    }

    /// <summary>0 for strangers, 100 for a close friend.</summary>
    public static int Friendship(this Player player, int npc) => player.Of<Friends>().Scores.GetValueOrDefault(npc);

    public static bool IsCloseTo(this Player player, int npc) => player.Friendship(npc) >= GameConstUtils.max_partner_score;

    [Pulls(PullInfoType.PartnerInfo)]
    static void All(Player player, int idx) => player.Send(All(player));

    /// <summary>Everything about the player's friends.</summary>
    public static S2C_SnapshotPartnerBotting All(Player player)
    {
        var friends = Of(player);
        return new()
        {
            PartnerAccessor = new()
            {
                VisitNum = friends.Left,
                VisitLastFreshTime = friends.From,
                CurVisitNpc = friends.Npc,
                CurVisitEvent = friends.Event,
                isBattleEventFinished = friends.Won,
                PartnerInfos = new(
                    friends.Scores.Select(s =>
                        KeyValuePair.Create(
                            s.Key,
                            new PartnerInfo
                            {
                                NpcIdx = s.Key,
                                Score = s.Value,
                                MPartnerState = friends.Gifts.Contains(s.Key) ? State.Got : State.UnGot,
                            }
                        )
                    )
                ),
            },
        };
    }

    [Answers]
    static S2C_VisitPartner Visit(Player player, C2S_VisitPartner request)
    {
        player.NeedsLevel(GameConstUtils.module_partner);
        if (Table<PartnerGroup>.Get(request.Level) is not { } group)
            throw Refusal.Wrong;
        player.NeedsLevel(group.OpenLevel);
        var friends = Of(player);
        // Close friends are no longer visited. Once the whole group is close, nobody is left to
        // draw and the visit is refused.
        int[] welcoming = [.. group.NpcList.Where(npc => !player.IsCloseTo(npc))];
        if (friends.Event != 0 || welcoming.Length == 0)
            throw Refusal.Wrong;
        if (friends.Left < 1)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);

        // Taken only after all the checks, and before Meet, which reports the number left.
        friends.Left--;
        var npc = welcoming[Random.Shared.Next(welcoming.Length)];
        // Has to come before Befriend: that writes a score, and Meet would then no longer see a
        // stranger to announce.
        Meet(player, npc);
        // Next gives 0 to 99, so 60 rolls in 100 lead to an event. People without events give
        // their points at once, whatever the roll.
        if (Random.Shared.Next(Percent) < EventShare && Table<Partner>.Get(npc)!.Events is { Length: > 0 } events)
        {
            friends.Npc = npc;
            friends.Event = events[Random.Shared.Next(events.Length)];
            friends.Won = false;
        }
        else
            Befriend(player, npc, GameConstUtils.num_min_score_visit);
        Tell(player);
        player.Count(ConType.VisitPartnerNum);
        return new() { NpcIdx = npc };
    }

    /// <summary>For the first time.</summary>
    static void Meet(Player player, int npc)
    {
        var friends = Of(player);
        if (friends.Scores.TryAdd(npc, 0))
            player.Changed(PlayerAttribute.ActiveNPC, npc, friends.Left, friends.From);
    }

    static void Tell(Player player)
    {
        var friends = Of(player);
        player.Send(
            new S2C_SnapshotVisitInfo
            {
                VisitNum = friends.Left,
                LastFreshTime = friends.From,
                CurVisitNpc = friends.Npc,
                CurVisitEvent = friends.Event,
            }
        );
    }

    /// <summary>Who becomes a close friend lends a hand with the next visits.</summary>
    static void Befriend(Player player, int npc, int points)
    {
        var friends = Of(player);
        // Remembered before the score changes, so that the bonus comes only with the step over the
        // threshold. With a maximum of 100, going from 95 by 10 points ends at 100 and earns it;
        // points for somebody already at 100 do not.
        var wasClose = player.IsCloseTo(npc);
        friends.Scores[npc] = Math.Min(GameConstUtils.max_partner_score, player.Friendship(npc) + points);
        player.Changed(PlayerAttribute.PartnerInfo, npc, friends.Scores[npc]);
        if (wasClose || !player.IsCloseTo(npc))
            return;
        // This changes Left, which is why the callers send Tell only after Befriend.
        friends.Left += Table<Partner>.Get(npc)!.AddVisit;
        // The goal counts close friends, not points.
        player.Reach(ConType.PartnerScore, friends.Scores.Keys.Count(player.IsCloseTo));
    }

    // ---- at the door

    /// <summary>Against whomever the friend names, or the friend.</summary>
    [Duels(PVESceneType.Travel)]
    static Duel Fight(Player player, C2S_EnterPVE request)
    {
        var friends = Of(player);
        // No event, one of another kind or a battle already won all end here.
        if (Table<PartnerEvent>.Get(friends.Event) is not { Type: EventType.ToBattle } wish || friends.Won)
            throw Refusal.Wrong;
        return new(Fighter.Of(wish.Misc > 0 ? wish.Misc : friends.Npc), won =>
        {
            // A defeat changes nothing and the event stays open for another try. The event is
            // compared again because it may have been settled or replaced during the battle.
            if (!won || friends.Event != wish.Idx)
                return;
            friends.Won = true;
            player.Changed(PlayerAttribute.PartnerVisitFinishInfo, 1);
        });
    }

    [Answers]
    static S2C_FinishVisitTask Finish(Player player, C2S_FinishVisitTask request)
    {
        var friends = Of(player);
        if (Table<PartnerEvent>.Get(friends.Event) is not { } wish || request.FinishType is not (Tea or Favour))
            throw Refusal.Wrong;
        // Only the favour has conditions or a price; tea skips them and earns the default points.
        // Kinds of event not listed here cost nothing. All this stands before the points, so that
        // an exception leaves the event open.
        if (request.FinishType == Favour)
            switch (wish.Type)
            {
                case EventType.ToBattle when !friends.Won:
                    throw Refusal.Wrong;
                case EventType.ToItem:
                    player.TakeItem(wish.Misc, wish.Num);
                    break;
                case EventType.ToMoney:
                    player.Pay((WealthType)wish.Misc, wish.Num);
                    break;
            }
        var score = request.FinishType == Favour ? wish.Score : GameConstUtils.num_default_score_visit;
        // Needs Npc, so it has to run before the door is cleared.
        Befriend(player, friends.Npc, score);
        friends.Npc = 0;
        friends.Event = 0;
        friends.Won = false;
        Tell(player);
        return new() { Score = score };
    }

    [Answers]
    static S2C_GetPartnerAward Take(Player player, C2S_GetPartnerAward request)
    {
        var friends = Of(player);
        if (!player.IsCloseTo(request.NpcIdx))
            throw Refusal.Wrong;
        if (friends.Gifts.Contains(request.NpcIdx))
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Noted before the loot is given, so that a second request is refused.
        friends.Gifts.Add(request.NpcIdx);
        player.Changed(PlayerAttribute.PartnerInfo, request.NpcIdx, GameConstUtils.max_partner_score + 1); // "taken", to clients
        return new() { PartnerIdx = request.NpcIdx, GoodsList = player.GiveLoot(Table<Partner>.Get(request.NpcIdx)!.Loot) };
    }

    [Command("friend PLAYER PERSON POINTS")]
    static void Command(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var npc = int.Parse(words[1]);
        // Befriend relies on the row being there when somebody becomes a close friend.
        if (!Table<Partner>.Rows.ContainsKey(npc))
            throw new ArgumentException($"no friend {npc}");
        Meet(player, npc);
        Befriend(player, npc, int.Parse(words[2]));
        Tell(player);
    }

    [Command("wish PLAYER EVENT")]
    static void Wish(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var id = int.Parse(words[1]);
        // If several people have the event, the first in the table gets it.
        var npc = Table<Partner>.Rows.Values.FirstOrDefault(partner => partner.Events.Contains(id))?.Idx
            ?? throw new ArgumentException($"no event {id}");
        Meet(player, npc);
        // Replaces whatever event was open, and costs no visit.
        Of(player).Npc = npc;
        Of(player).Event = id;
        Of(player).Won = false;
        Tell(player);
    }
}
