using System.Text.Json.Serialization;
using Kind = Shared.MindTreeNodeType;
using SaveType = Shared.DungeonMapAccessor.MapSaveType;
using Step = LocalServer.MapScript.Step;

namespace LocalServer;

/// <summary>The maps that clients walk by their scripts. What comes of it is kept here, and nothing that no script gives.</summary>
static class SecretRealms
{
    [KeptAs("SecretRealms.Walk")]
    sealed class Walk
    {
        /// <summary>Stays after the player has left, until a map is begun anew.</summary>
        public DungeonMapAccessor Map = new();

        /// <summary>What has been saved since the player came in, since each step of the script saves once.</summary>
        [JsonIgnore]
        public readonly HashSet<Step> Done = [];

        /// <summary>Branches of the script on which the player can have been for that.</summary>
        [JsonIgnore]
        public readonly HashSet<Step> Branches = [];

        /// <summary>The last duels here, and whether the player won.</summary>
        [JsonIgnore]
        public readonly Dictionary<int, bool> Duels = [];
    }

    const int Dead = 2;

    static MapData? RealmOf(int id) => Table<MapData>.Rows.GetValueOrDefault(id) is { } map && map.Type.IsDungeonMap() ? map : null;

    [Answers]
    static S2C_EnterDungeonMap Enter(Player player, C2S_EnterDungeonMap request)
    {
        if (RealmOf(request.MapIdx) is not { } map || map.Type == MapData.MapType.NewerMap && player.HasLeftNewcomerMap)
            throw Refusal.Wrong;
        player.NeedsLevel(map.OpenLevel);
        var walk = player.Of<Walk>();
        if (player.InMap != map.Idx)
        {
            RealmRewards.Leave(player, walk.Map, 0); // whoever fell and closed the game has not settled yet
            player.InMap = map.Idx;
            walk.Map = new() { IsEntered = true, MapIdx = map.Idx };
        }
        walk.Done.Clear();
        walk.Branches.Clear();
        walk.Duels.Clear();
        player.Send(new S2C_SnapshotDungeonMap { DungeonMap = walk.Map });
        return new();
    }

    [Answers]
    static S2C_MapSave Save(Player player, C2S_MapSave request)
    {
        var walk = player.Of<Walk>();
        var map = RealmOf(player.InMap);
        if (map == null || (map.Walkable >> request.RolePos).IsEven)
            throw Refusal.Wrong;
        // all are judged by what was true before the first
        var steps = request.SaveList.ConvertAll(save =>
            save.SaveType == SaveType.RolePos || IsSlain(walk, save) ? null : Find(player, map, request.RolePos, step => Saves(step, save))
        );
        // a client whose line broke sends a save again, and its price is paid already
        foreach (var (save, step) in request.SaveList.Zip(steps))
            if (save.SaveType == SaveType.ConsumeInventoryItem && save.SaveValue > 0 && !walk.Done.Contains(step!))
                player.NeedsItem(save.SaveId, save.SaveValue);

        walk.Map.RolePos = request.RolePos;
        foreach (var (save, step) in request.SaveList.Zip(steps))
        {
            if (step != null && !walk.Done.Add(step))
                continue;
            if (save.SaveType == SaveType.ConsumeInventoryItem && save.SaveValue > 0)
                player.TakeItem(save.SaveId, save.SaveValue);
            else if (save.SaveType == SaveType.ConsumeInventoryItem)
                player.Give(new GoodsDrop(save.SaveId, -save.SaveValue, LootType.Item));
            else if (save.SaveType != SaveType.RolePos)
                walk.Map.SetMapSave(save.SaveType, save.SaveId, save.SaveValue);
        }
        return new();
    }

    static bool IsSlain(Walk walk, NetMapSaveItem save) =>
        save is { SaveType: SaveType.Npc, SaveValue: Dead } && walk.Duels.GetValueOrDefault(save.SaveId);

    static bool Saves(Step step, NetMapSaveItem save) =>
        (step.Kind, save.SaveType) switch
        {
            (Kind.setItem, SaveType.Item) or (Kind.setEvent, SaveType.Event) or (Kind.setNPC, SaveType.Npc) => (step.First, step.Second)
                == (save.SaveId, save.SaveValue),
            (Kind.setItem, SaveType.ConsumeInventoryItem) => (step.First, step.Second) == (save.SaveId, -save.SaveValue),
            (Kind.setEnter, SaveType.EnterClose) => step.First == save.SaveValue,
            _ => false,
        };

    [Answers]
    static S2C_MapEnd? End(Player player, C2S_MapEnd request)
    {
        var walk = player.Of<Walk>();
        var map = RealmOf(player.InMap);
        var end = 0;
        if (map != null && request.EndType is (MapEndType.TriggerEnd or MapEndType.EventFailEnd))
            end = Find(player, map, cell: null, step => step.Kind == Kind.setEnd && step.First == request.EndId).First;
        player.InMap = 0;
        var finished = RealmRewards.Leave(player, walk.Map, end);
        player.Send(new S2C_SnapshotDungeonMap { DungeonMap = new() });
        player.Send(
            new S2C_MapEnd
            {
                EndType = request.EndType,
                EndId = request.EndId,
                FinishEvents = finished,
            }
        );
        if (end != 0 && map!.Type == MapData.MapType.NewerMap)
            player.Send(RealmRewards.Welcome(player, end));
        return null;
    }

    // ---- duels

    [Duels(PVESceneType.DungeonMap)]
    static Duel Meet(Player player, C2S_EnterPVE request)
    {
        if (
            RealmOf(player.InMap) is not { } map
            || !MapScript
                .Of(map)
                .Steps.Exists(step =>
                    step.Kind == Kind.setBattle && (step.First, step.Second) == (request.EnemyIdx, (int)request.BattleType)
                )
        )
            throw Refusal.Wrong;
        return new(Fighter.Of(request.EnemyIdx), won =>
        {
            player.Of<Walk>().Duels[request.EnemyIdx] = won;
            if (!won && request.BattleType.IsSeriousBattle())
                player.InMap = 0; // also for those who close the game now
        });
    }

    // ---- the script

    /// <summary>A step of that kind to which the player can have come, or refuses. Those that have not been there yet come first.</summary>
    static Step Find(Player player, MapData map, int? cell, Predicate<Step> fits)
    {
        var walk = player.Of<Walk>();
        var steps = MapScript.Of(map).Steps.FindAll(fits);
        var possible = steps.FindAll(step => CanBeAt(player, walk, cell, step));
        walk.Branches.UnionWith(possible.Select(step => step.Above!)); // the same step can stand on several
        return possible.Find(step => !walk.Done.Contains(step)) ?? steps.Find(walk.Done.Contains) ?? throw Refusal.Wrong;
    }

    static bool CanBeAt(Player player, Walk walk, int? cell, Step step)
    {
        for (var at = step; at.Above is { } above; at = above)
        {
            // a neighbour may have changed what this step's condition asked for
            if (walk.Branches.Contains(above))
                return true;
            if (!Leads(player, walk, above, at.Values[0]))
                return false;
            if (above.Above == null)
                return cell == null || above.Values[0] == cell;
        }
        return false;
    }

    /// <summary>Whether a question has that answer. What only the client knows is believed.</summary>
    static bool Leads(Player player, Walk walk, Step question, int answer)
    {
        var id = question.First;
        var value = question.Second;
        var map = walk.Map;
        return question.Kind switch
        {
            Kind.npc => map.NpcDic.GetValueOrDefault(id, value) != 0,
            Kind.setBattle => walk.Duels.TryGetValue(id, out var won) && won == (answer == 1),
            Kind.getEvent => Answers(map.EventDic.TryGetValue(id, out var status) && (status == value || value == 0)),
            Kind.getItem when Table<Item>.Get(id)?.MyType == Item.ItemType.Task => Answers(
                map.ItemDic.TryGetValue(id, out var number) && number >= value
            ),
            Kind.getItem => Answers(player.CountOf(id) >= value),
            Kind.getSpell => Answers(player.SpellLike(id) != null),
            Kind.getSect => Answers((int)player.Sect == id),
            // these rise by themselves between question and answer
            Kind.getLevel => answer == 0 || player.Level >= id,
            Kind.getAtt => answer == 0 || player.WithEverything().GetProm((PromType)id) >= value,
            _ => true,
        };
        bool Answers(bool holds) => holds == (answer == 1);
    }

    // ---- heaven's main street

    /// <summary>Whoever has ascended is about there, also the player.</summary>
    [Pulls(PullInfoType.FairyMapPlayer)]
    static void Passers(Player player, int idx)
    {
        const int shown = 12;
        var ascended = player
            .Server.Everybody()
            .Where(p => p.Level >= GameConstUtils.module_fairy_map)
            .OrderBy(_ => Random.Shared.Next())
            .Take(shown);
        player.Send(new S2C_SnapshotFairyMapPlayer { RankList = [.. ascended.Select(p => Rankings.Entry(p, p.Age))] });
    }
}
