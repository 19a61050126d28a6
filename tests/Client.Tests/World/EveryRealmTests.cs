/*
 * Walks at random through the realms for a single player until the server has reported each of
 * their tasks and endings as finished. For each map the test sends out one Stroller after another,
 * and all of them share the set of what is still missing. A Stroller plays the client's part: it
 * runs the map's script through Run and Do, which call each other down the tree, and sends
 * changes, fights and the end to the server. End takes what was finished out of the shared set,
 * which steers the talks of later strollers.
 */
using Kind = Shared.MindTreeNodeType;
using SaveType = Shared.DungeonMapAccessor.MapSaveType;

namespace Client.Tests;

/// <summary>Somebody strolls through all realms, talks to everybody and answers as it comes, but ends none twice in the same way.</summary>
public class EveryRealmTests : ServerBench
{
    /// <param name="left">tasks and endings that are still to be found</param>
    sealed class Stroller(RawPlayer player, MapData map, HashSet<int> left, Random chance)
    {
        readonly MindTreeMapCtrl script = new(Table<MindTreeMap>.Get(map.MapId), map.Type);
        /// <summary>
        /// The stroller's own copy of the realm's progress, new for each stroll. Save keeps it in
        /// step with what the server was told.
        /// </summary>
        readonly DungeonMapAccessor state = new() { IsEntered = true };
        int cell = map.Entry;
        bool isOver;

        /// <summary>
        /// The server must have let the player in before anything else is asked. The entry cell is
        /// arrived at like any other, so its script runs too. If the steps run out first, the realm
        /// is left properly, so that the next stroller can enter.
        /// </summary>
        public void Stroll(int steps)
        {
            player.Ask<S2C_EnterDungeonMap>(new C2S_EnterDungeonMap { MapIdx = map.Idx });
            Arrive(cell);
            while (steps-- > 0 && !isOver)
            {
                // A character counts if it is enabled. As long as no status has been saved for it,
                // the one written in the script applies; a cell without a node has nobody.
                var people = script
                    .GetNodeByPos(cell)
                    ?.GetChild(Kind.npc)
                    .FindAll(npc => state.NpcDic.GetValueOrDefault(npc.GetNpcId(), npc.TryGetInt(1)) == (int)NpcStatus.Enable)
                    ?? [];
                // Next(3) is above 0 in two of three cases, so a talk is likelier than a step. The
                // third case matters: otherwise a character with something to say could hold the
                // stroller on its cell for good.
                if (people.Count > 0 && chance.Next(3) > 0 && Any(Any(people)!.GetChild(MindTreeNodeBaseType.InteractMod)) is { } deed)
                    Run(deed.ChildNode);
                else if (Any(Neighbours()) is > -1 and var next)
                    Arrive(next);
            }
            if (!isOver)
                End(MapEndType.PlayerExit, 0);
        }

        /// <summary>
        /// Picks one entry by chance. An empty list of nodes gives null, which the callers take as
        /// nothing to do.
        /// </summary>
        T? Any<T>(List<T> list) => list.Count == 0 ? default : list[chance.Next(list.Count)];

        /// <summary>
        /// A cell's number is x + y * width: at width 5, cell 7 is (2, 1) with neighbours 8, 6, 12
        /// and 2. The bounds are checked on x and y, because cell 4 plus 1 would otherwise slip
        /// into the next row. Walkable holds one bit a cell, and an odd number after the shift
        /// means ground.
        /// </summary>
        List<int> Neighbours() =>
            [
                .. from way in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) }
                let x = cell % map.Size[0] + way.Item1
                let y = cell / map.Size[0] + way.Item2
                where x >= 0 && y >= 0 && x < map.Size[0] && y < map.Size[1] && !(map.Walkable >> (x + y * map.Size[0])).IsEven
                select x + y * map.Size[0],
            ];

        /// <summary>
        /// Runs the cell's entering script unless that has been closed. The script may itself move
        /// the stroller by setPlace, which comes back here.
        /// </summary>
        void Arrive(int to)
        {
            cell = to;
            if (!state.EnterClosePos.Contains(cell) && script.GetPosChild(cell, Kind.modEnter) is { } comes)
                Run(comes.ChildNode);
        }

        void Run(List<MindTreeNode> list)
        {
            // A copy, because the list is shortened below and the nodes run from here may reach
            // the same list again.
            var all = list.ToList();
            // Changes of state go to the server in one message before any other node of the list
            // runs, so that later questions and fights already find them.
            Save([
                .. list.Where(node => node.Type.IsSaved())
                    .Select(node =>
                        node.Type switch
                        {
                            Kind.setItem => new NetMapSaveItem(SaveType.Item, node.TryGetInt(0), node.TryGetInt(1)),
                            Kind.setEvent => new(SaveType.Event, node.TryGetInt(0), node.TryGetInt(1)),
                            Kind.setNPC => new(SaveType.Npc, node.TryGetInt(0), node.TryGetInt(1)),
                            _ => new(SaveType.EnterClose, 0, node.TryGetInt(0)),
                        }
                    ),
            ]);
            // Taken out of the list once sent, so that running the same list again does not save
            // them a second time.
            list.RemoveAll(node => node.Type.IsSaved());
            foreach (var node in all)
                if (!isOver)
                    Do(node);
        }

        void Save(List<NetMapSaveItem> changes)
        {
            if (changes.Count == 0)
                return;
            // The server is asked first, and the own copy follows only after its answer.
            player.Ask<S2C_MapSave>(new C2S_MapSave { RolePos = cell, SaveList = changes });
            state.SetMapSave(changes);
        }

        void Do(MindTreeNode node)
        {
            var id = node.TryGetInt(0);
            var value = node.TryGetInt(1);
            // Goes on with the branch whose first number equals the answer, 1 for yes and 0 for
            // no. If the script has no such branch, nothing happens.
            void Answer(int answer) => Run(node.ChildNode.Find(branch => branch.TryGetInt(0) == answer)?.ChildNode ?? []);
            switch (node.Type)
            {
                case Kind.getItem:
                    Answer(state.ItemDic.TryGetValue(id, out var number) && number >= value ? 1 : 0);
                    break;
                case Kind.getEvent:
                    // A value of 0 asks only whether the event has been recorded at all, whatever
                    // its status.
                    Answer(state.EventDic.TryGetValue(id, out var status) && (status == value || value == 0) ? 1 : 0);
                    break;
                case Kind.getRandom:
                    Answer(chance.Next(2));
                    break;
                case Kind.setTalk:
                    // Leaves out answers that lead directly to an ending already found. If ending
                    // 7 is no longer missing, the answer with setEnd 7 beneath it is not chosen;
                    // if no answer remains, the talk just stops.
                    Run(
                        Any(
                            node.ChildNode.FindAll(answer =>
                                answer.ChildNode.TrueForAll(next => next.Type != Kind.setEnd || left.Contains(next.TryGetInt(0)))
                            )
                        )?.ChildNode
                            ?? []
                    );
                    break;
                case Kind.setPlace:
                    Arrive(id);
                    break;
                case Kind.setEnd:
                    End(
                        Table<MapEvent>.Get(id)!.MyEventType == MapEvent.MapEventType.FailEvent
                            ? MapEndType.EventFailEnd
                            : MapEndType.TriggerEnd,
                        id
                    );
                    break;
                case Kind.setBattle:
                    player.Ask<S2C_EnterPVE>(
                        new C2S_EnterPVE
                        {
                            EnemyIdx = id,
                            BattleType = (BattleType)value,
                            SceneType = PVESceneType.DungeonMap,
                        }
                    );
                    // A fight by hand waits for the player's moves, so rounds of six normal
                    // attacks are sent until one side has no health left. Other fights need no
                    // moves, and both kinds close with the report awaited below.
                    if (((BattleType)value).IsHand())
                        while (
                            player
                                .Ask<S2C_BattleLog>(
                                    new C2S_BattleHand { SpellList = [.. Enumerable.Repeat(GameConstUtils.id_normal_attack_spell, 6)] }
                                )
                                .Record
                                is { ChallengerHp: > 0, DefierHp: > 0 }
                        ) { }
                    var won = player.Wait<S2C_BattleReport>().Record.Winner;
                    // A lost serious fight ends the realm, and the script's branch for defeat is
                    // not run.
                    if (((BattleType)value).IsSeriousBattle() && !won)
                    {
                        End(MapEndType.Dead, 0);
                        break;
                    }
                    // The beaten character is saved as dead before the script goes on, so it is no
                    // longer among those who can be talked to.
                    if (((BattleType)value).IsSeriousBattle())
                        Save([new(SaveType.Npc, id, (int)NpcStatus.Dead)]);
                    Answer(won ? 1 : 0);
                    break;
            }
        }

        /// <summary>
        /// Strikes out what the server says was finished, not what the script promised. Setting
        /// isOver stops the lists still being run further up.
        /// </summary>
        void End(MapEndType how, int id)
        {
            left.ExceptWith(player.Ask<S2C_MapEnd>(new C2S_MapEnd { EndType = how, EndId = id }).FinishEvents.Select(e => e.Idx));
            isOver = true;
        }
    }

    [Fact]
    public void Each_task_and_ending_can_be_reached_and_the_server_takes_every_step_to_it()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {GameConstUtils.max_level}");
        Server.Do(() => Server.Find(player.Uid)!.Strengthen(120_000)); // nobody bars the way
        var missing = new List<string>();
        foreach (
            var map in Table<MapData>.Rows.Values.Where(map => map.Type is MapData.MapType.SingleMap or MapData.MapType.FairySingleMap)
        )
        {
            // Seeded with the map's number, so that the stroller's choices on a map do not depend
            // on the maps before it.
            var chance = new Random(map.Idx);
            var left = map.Quest.Concat(map.Ending).ToHashSet();
            // Stops early once nothing is missing; 300 strolls of 300 steps are the limit.
            for (var tries = 0; left.Count > 0 && tries < 300; tries++)
                new Stroller(player, map, left, chance).Stroll(steps: 300);
            missing.AddRange(left.Select(id => $"{map.Name}: {Table<MapEvent>.Get(id)?.Name}"));
        }
        Assert.Empty(missing);
    }
}
