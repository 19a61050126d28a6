/*
 * Leads a new hero through the first realm in the running client and checks that the guide points
 * to the right place, also after restarts and detours. The tests go from cell to cell with
 * TouchCell and use Meet, Do and Say in this order: choose a character, choose what to do with it,
 * then answer. UntilGuided waits for a stage of the guide, and UntilPointedAt also for its
 * highlight to reach a control.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>The first minutes of a new player, as the guide leads through them.</summary>
public sealed class FirstRealmTests : IDisposable
{
    const string Account = "realm001";
    const int Plum = 1203030040;
    const int Field = 11;
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;

    void Meet(int who = 0) => game.Press($"Window_DungeonMap NpcRoot NpcBtn#{who}");

    void Do(int what = 0) => game.Press($"Window_NpcInteract BtnRoot Btn#{what}");

    void Say(int answer = 0) => game.Press($"Window_NpcInteract TalkBtnRoot Btn#{answer}");

    [Fact]
    public void A_new_hero_wakes_talks_fights_and_signs_also_over_restarts()
    {
        // The hero is made over a bare connection that is closed at once, and the client then logs
        // in to the same account.
        using (RawPlayer.New(game.Server, Account)) { }
        game.LogIn(Account);
        game.TouchCell(7);
        Assert.False(game.Shows("LobbyTop BtnAddGold")); // no way to the store leads out of a realm
        Meet();
        Do();
        Say(1);
        Say();
        game.UntilGuided(GuideTo.Log);

        for (var times = 0; times < 2; times++)
        {
            game.Restart();
            game.ChooseHero();
            game.UntilGuided(GuideTo.Log); // the guide goes on where it was left, as often as somebody comes back
        }
        // TapAt strikes a point and not a named control, so the loading bar must have gone or it
        // would take the tap.
        game.Until(() => !UIRootMgr.Instance!.Window_LoadBar.Object.Active);
        game.Host.Frames(5);
        game.Host.TapAt(new(0, 800)); // the log is only pointed out
        Meet();
        Do();
        Say();
        game.UntilGuided(GuideTo.Scarecrow);
        game.TouchCell(6);
        game.TouchCell(Field);
        Meet();
        Do();
        game.Until(() => game.Shows("Window_Battle EndTBtn"));
        game.Press("Window_Battle EndTBtn");
        game.UntilGuided(GuideTo.Register);
        Meet(2);
        Do();
        Say(1); // whoever wants to look around first may

        game.Restart();
        game.ChooseHero();
        game.Until(() => game.Shows("Window_DungeonMap NpcRoot NpcBtn"));
        // The hero is back on the cell where the game was closed, with the same character there.
        Assert.Equal((Field, "稻草人"), (State.DungeonMap.RolePos, game.Read("Window_DungeonMap NpcRoot NameText")));
        Meet(2);
        Do();
        Say();
        game.Press("Window_MapEndShow OkBtn");

        // Lobby, closed map and reward need not arrive together, so all three are awaited before
        // the amounts are compared.
        game.Until(() => game.Shows("LobbySceneMainUIMgr") && !game.Shows("Window_DungeonMap") && State.PlayerData.Gold > 0);
        Assert.True(State.PlayerData.IsFinishNewerMap);
        Assert.Equal((400, 20, 1), (State.PlayerData.Gold, State.PlayerData.Diamond, State.GetItemNum(Plum)));
        game.UntilGuided(GuideTo.World); // on to the first journey
    }

    [Fact]
    public void Whoever_leaves_the_clerk_or_closes_the_game_in_the_fight_is_pointed_back()
    {
        using (RawPlayer.New(game.Server, Account)) { }
        game.LogIn(Account);
        game.TouchCell(7);
        Meet();
        game.Press("Window_NpcInteract LeaveBtn");
        UntilPointedAt("Window_DungeonMap NpcRoot NpcBtn");
        game.TouchCell(6);
        UntilPointedAt("Window_DungeonMap NodeRoot Part_DungeonMapItem#7");
        game.TouchCell(Field);
        Meet();
        Do();
        // The fight must really be open before the restart, since being closed in the middle of it
        // is the case under test.
        game.Until(() => game.Shows("Window_Battle"));

        game.Restart();
        game.ChooseHero();
        UntilPointedAt($"Window_DungeonMap NodeRoot Part_DungeonMapItem#{Field}");
        game.TouchCell(Field);
        UntilPointedAt("Window_DungeonMap NpcRoot NpcBtn");
    }

    /// <summary>
    /// The highlight first has to exist and then to arrive. Both middles are worked out anew at
    /// each look, because the control moves along with the map.
    /// </summary>
    void UntilPointedAt(string control)
    {
        game.UntilGuided(GuideTo.Unfinished);
        game.Until(() => game.Shows("Window_Guide RootHighlit"));
        game.Until(() => Vector2.Distance(Middle(control), Middle("Window_Guide RootHighlit")) < 1, control); // the map glides

        Vector2 Middle(string path)
        {
            var node = game.Host.Find(path).Node;
            // The middle in the node's own space, (50, 20) for corners (0, 0) and (100, 40), is
            // carried into the common space, where the two controls can be compared.
            return Vector2.Transform((node.Rect.Min + node.Rect.Max) / 2, node.World);
        }
    }
}
