namespace LocalServer;

/// <summary>Joining a sect, and its notice.</summary>
static class Sects
{
    [KeptAs("Sects.Board")]
    sealed class Board
    {
        public Dictionary<SectType, S2C_SnapshotSectNotice> Notices = [];
    }

    /// <summary>Once in a life, and not from heaven.</summary>
    [Answers]
    static S2C_SetSect Join(Player player, C2S_SetSect request)
    {
        if (
            player.Sect != SectType.None
            || player.Level >= GameConstUtils.module_fairy_map
            || Table<Sect>.Get((int)request.SectType) is not { LimitMap: not 0 } sect
        )
            throw Refusal.Wrong;
        player.NeedsLevel(Table<MapData>.Get(sect.LimitMap)!.OpenLevel);
        player.Sect = sect.Type;
        player.Send(new S2C_SnapshotSect { SectType = sect.Type });
        player.Check(ConType.JoinSect);
        return new() { MySectType = sect.Type, GoodsList = player.GiveLoot(sect.JoinGift) };
    }

    // ---- fights on the grounds

    static readonly Lazy<HashSet<(int Hero, int Type)>> partners = new(() =>
        [
            .. Table<MapData>
                .Rows.Values.Where(map => map.Type == MapData.MapType.SectMap)
                .SelectMany(map => MapScript.Of(map).Steps)
                .Where(step => step.Kind == MindTreeNodeType.setBattle)
                .Select(step => (step.First, step.Second)),
        ]
    );

    /// <summary>With people of a sect, for practice: nothing depends on it.</summary>
    [Duels(PVESceneType.SectWithNpc)]
    static Duel Practise(Player player, C2S_EnterPVE request) =>
        partners.Value.Contains((request.EnemyIdx, (int)request.BattleType)) ? new(Fighter.Of(request.EnemyIdx)) : throw Refusal.Wrong;

    /// <summary>
    /// Two of a sect show whoever thinks of joining what is learnt there. Without a second one, a hero tries himself on
    /// who he was at the beginning.
    /// </summary>
    [Duels(PVESceneType.NpcToNpc)]
    static Duel Demonstrate(Player player, C2S_EnterPVE request)
    {
        var pair = (request.EnemyIdx, request.AttachIdx);
        if (pair == (player.HeroIdx, 0))
            return new(Fighter.Of(request.EnemyIdx));
        if (!Table<Sect>.Rows.Values.Any(sect => sect.BattleNPC is [var one, var other, ..] && pair == (one, other)))
            throw Refusal.Wrong;
        return new(Fighter.Of(request.EnemyIdx), Other: Fighter.Of(request.AttachIdx));
    }

    // ---- the notice

    /// <summary>One of the others writes his as soon as he is the first disciple.</summary>
    [Pulls(PullInfoType.GetSectNotice)]
    static void Notice(Player player, int idx)
    {
        var written = player.Server.Of<Board>().Notices.GetValueOrDefault(player.Sect) ?? new();
        var (first, since) = EliteRace.FirstDisciple(player.Server, player.Sect);
        player.Send(
            first is Person person && since > written.SetTime
                ? new()
                {
                    SetTime = since,
                    PlayerName = person.Name,
                    Content = $"　　{person.Row.Sayings[^1]}",
                }
                : written
        );
    }

    [Answers]
    static S2C_SetSectNotice Write(Player player, C2S_SetSectNotice request)
    {
        if (player.Sect == SectType.None || !player.Bears(GameConstUtils.id_race_sect_first_title))
            throw Refusal.Wrong;
        var notice = player.Server.Of<Board>().Notices[player.Sect] = new()
        {
            SetTime = player.Server.Now,
            PlayerName = player.Name,
            Content = request.NoticeStr,
        };
        player.Send(notice);
        return new();
    }
}
