namespace LocalServer;

/// <summary>
/// A hero who lives a second life: a role of its own beside the first one, which waits. The login lists only the first,
/// which leads on to the second. Points, talents and the jade that drifts over are kept with the first life.
/// </summary>
static class SecondLives
{
    /// <summary>Of a second life: whose it is, and since when its next step counts.</summary>
    [KeptAs("SecondLives.Life")]
    sealed class Life
    {
        public int Main;
        public long Since;

        /// <summary>Nobody has been in it yet.</summary>
        public bool IsNew;
    }

    const int Shown = 50;

    public static bool Is(Player player) => player.Of<Life>().Main != 0;

    /// <summary>The second life of a hero, if there is one.</summary>
    public static Player? Of(Player main) => main.Server.Find(main.Of<ReinAccessor>().ReinUid);

    static Player First(Player player) => player.Server.Find(player.Of<Life>().Main) ?? player;

    /// <summary>A second life ends with its first one.</summary>
    public static void End(Player main) => Lives(main).ForEach(main.Server.Remove);

    /// <summary>Two while the next one waits for somebody to enter it.</summary>
    static List<Player> Lives(Player main) => main.Server.Players.Where(p => p.Of<Life>().Main == main.Uid).ToList();

    /// <summary>The record of a hero who is in the first life and old enough for a second.</summary>
    static ReinAccessor Open(Player player)
    {
        if (Is(player))
            throw Refusal.Wrong;
        player.NeedsLevel(GameConstUtils.module_rein_rebirth);
        return player.Of<ReinAccessor>();
    }

    // ---- the life

    /// <summary>
    /// What was paid for stays. Until somebody is in the new life, a line that broke leads back into the old one, and the
    /// same request to the new one.
    /// </summary>
    [Answers]
    static S2C_ReinStart Begin(Player player, C2S_ReinStart request)
    {
        var main = First(player);
        var record = Open(main);
        var last = Of(main);
        if (last?.Of<Life>().IsNew == true)
            return new() { ReinUid = last.Uid };
        if (last != null && !MayEnd(last, record))
            throw Refusal.Wrong;
        var life = Entrance.Create(main.Server, main.Account, request.Sex);
        life.Of<Life>().Main = main.Uid;
        life.Of<Life>().Since = life.BirthTime;
        life.Of<Life>().IsNew = true;
        life.GuideSteps = main.GuideSteps; // who has lived knows the way
        record.ReinUid = life.Uid;
        if (last != null)
            Payments.Pass(last, life);
        return new() { ReinUid = life.Uid };
    }

    /// <summary>
    /// Once it has come to a target, or has none left: what newcomers are given would drift on from life to life
    /// without end.
    /// </summary>
    static bool MayEnd(Player life, ReinAccessor record) =>
        life.Level >= GameConstUtils.module_fairy_map
        || Table<ReinLevel>.Rows.GetValueOrDefault((int)life.Sect) is { } steps
            && (life.Level >= steps.Level[0] || record.ReinProgressDic.GetValueOrDefault(life.Sect)?.CurIndex >= steps.Level.Length);

    /// <summary>Each step of a sect pays once, whichever life reaches it.</summary>
    [At(Moment.Level), At(Moment.Second)]
    static void Reach(Player player)
    {
        if (!Is(player) || Table<ReinLevel>.Rows.GetValueOrDefault((int)player.Sect) is not { } steps)
            return;
        var life = player.Of<Life>();
        var record = First(player).Of<ReinAccessor>();
        var progress = record.ReinProgressDic.GetValueOrDefault(player.Sect) ?? new() { SectType = player.Sect };
        if (progress.CurIndex >= steps.Level.Length || player.Level < steps.Level[progress.CurIndex])
            return;
        record.ReinPoint += steps.Rein[progress.CurIndex++];
        progress.CostTime += player.Server.Now - life.Since;
        record.ReinProgressDic[player.Sect] = progress;
        life.Since = player.Server.Now;
        Tell(player);
    }

    /// <summary>A new life takes the place of the one before, whose jade drifts on.</summary>
    [At(Moment.Entry)]
    static void Arrive(Player player)
    {
        if (!Is(player))
            return;
        var record = First(player).Of<ReinAccessor>();
        if (player.Of<Life>().IsNew)
        {
            player.Of<Life>().IsNew = false;
            foreach (var last in Lives(First(player)).Where(life => life != player))
            {
                record.ReinDiamond += last.Has(WealthType.Diamond);
                player.Server.Remove(last);
            }
        }
        Tell(player);
        if (record.ReinDiamond < 1)
            return;
        player.Gain(WealthType.Diamond, record.ReinDiamond);
        Mails.Write(player, "河上漂来一盏灯", $"灯里是仙玉×{record.ReinDiamond}，已经替你收好了。\n　　字条上的笔迹和你一模一样。", "前世");
        record.ReinDiamond = 0;
    }

    // ---- points and talents

    /// <summary>In both lives.</summary>
    static void Tell(Player player)
    {
        var record = First(player).Of<ReinAccessor>();
        player.Send(
            new S2C_SnapshotRein
            {
                ReinPoint = record.ReinPoint,
                ReinDiamond = record.ReinDiamond,
                ReinConsume = record.ReinConsume,
                ReinTalentDic = record.ReinTalentDic,
                ReinProgressDic = record.ReinProgressDic,
            }
        );
    }

    [Answers]
    static S2C_PullReinInfo Pull(Player player, C2S_PullReinInfo request)
    {
        Open(player);
        TellPlace(player, Ranked(player.Server));
        Tell(player);
        return new();
    }

    static void TellPlace(Player player, List<ReinRankItem> ranking)
    {
        var life = Of(player);
        player.Send(
            new S2C_SnapshotReinPlayerInfo
            {
                SelfRank = ranking.FindIndex(r => r.PlayerUid == player.Uid),
                ReinUid = life?.Uid ?? 0,
                SectType = life?.Sect ?? SectType.None,
                ReinLevel = life?.Level ?? 0,
            }
        );
    }

    [Answers]
    static S2C_ReinTalentLevelUp Learn(Player player, C2S_ReinTalentLevelUp request)
    {
        var record = Open(player);
        var talent = Table<ReinTalent>.Rows.GetValueOrDefault(request.TalentIdx) ?? throw Refusal.Wrong;
        var level = record.GetReinTalent(talent.Idx);
        if (!talent.GetTalentCanLearn(record.ReinConsume, level, record.ReinPoint, record.GetMuteIdxs()))
            throw Refusal.Wrong;
        player.Pay(WealthType.Potentail, talent.Potential[level]);
        record.ReinPoint -= talent.Rein[level];
        record.ReinConsume += talent.Rein[level];
        record.ReinTalentDic[talent.Idx] = level + 1;
        Tell(player);
        return new();
    }

    /// <summary>Gives the points back, not the potential.</summary>
    [Answers]
    static S2C_ReinTalentReset Forget(Player player, C2S_ReinTalentReset request)
    {
        var record = Open(player);
        if (record.ReinConsume < 1)
            throw Refusal.Wrong;
        player.Pay(WealthType.Diamond, GameConstUtils.rein_reset_consume_diamond);
        record.ReinPoint += record.ReinConsume;
        record.ReinConsume = 0;
        record.ReinTalentDic = [];
        Tell(player);
        return new();
    }

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) => role.ReinTalentDic = First(player).Of<ReinAccessor>().ReinTalentDic;

    [Strengthens]
    static Dictionary<PromType, int> Talents(Player player) => First(player).Of<ReinAccessor>().GetReinTalentPromAddtion();

    /// <summary>Those that talents give.</summary>
    public static IEnumerable<int> Spells(Player player) =>
        First(player)
            .Of<ReinAccessor>()
            .ReinTalentDic.Select(learnt =>
                Table<ReinTalent>.Rows.GetValueOrDefault(learnt.Key)?.Spell.ElementAtOrDefault(learnt.Value - 1) ?? 0
            )
            .Where(id => id != 0);

    // ---- jade for the other life

    /// <summary>It waits in the lamp until the second life comes by.</summary>
    [Answers]
    static S2C_ReinGiveDiamond Give(Player player, C2S_ReinGiveDiamond request)
    {
        var record = Open(player);
        if (request.Diamond < 1)
            throw Refusal.Wrong;
        player.Pay(WealthType.Diamond, request.Diamond);
        record.ReinDiamond += request.Diamond;
        Tell(player);
        return new();
    }

    // ---- ranking

    [Answers]
    static S2C_PullReinRank Rank(Player player, C2S_PullReinRank request)
    {
        Open(player);
        var ranking = Ranked(player.Server);
        TellPlace(player, ranking);
        player.Send(new S2C_SnapshotReinRank { ReinRankItems = [.. ranking.Take(Shown)] });
        return new();
    }

    /// <summary>By points; of equal ones who needed less time stands first.</summary>
    static List<ReinRankItem> Ranked(Server server) =>
        [
            .. server
                .Everybody()
                .Select(player =>
                {
                    var (points, time) = Earned(player);
                    return new ReinRankItem
                    {
                        Sex = player.Sex,
                        ReinPointNum = points,
                        PlayerUid = player.Uid,
                        PlayerIcon = player.ShownHead,
                        ServerIdx = player.Realm,
                        VipTime = player.VipTime,
                        ReinUseTime = time,
                        PlayerName = player.Name,
                    };
                })
                .Where(r => r.ReinPointNum > 0)
                .OrderByDescending(r => r.ReinPointNum)
                .ThenBy(r => r.ReinUseTime)
                .ThenBy(r => r.PlayerUid),
        ];

    static (int Points, long Time) Earned(Somebody somebody)
    {
        if (somebody is Player player)
        {
            var record = player.Of<ReinAccessor>();
            return (record.ReinPoint + record.ReinConsume, record.GetCostTimAll());
        }
        // nobody watches the others: their second life is as high as the first has risen since it could begin, and more
        const int ahead = 40;
        var height = somebody.Level - GameConstUtils.module_rein_rebirth + ahead;
        var steps = Table<ReinLevel>.Rows.Values.First();
        return (
            height < ahead ? 0 : steps.Level.Zip(steps.Rein).Where(step => step.First <= height).Sum(step => step.Second),
            height * (3 + somebody.Uid % 4) / 10 * Days.Day // ten levels take three to six days
        );
    }
}
