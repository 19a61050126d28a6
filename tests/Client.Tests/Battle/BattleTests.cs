namespace Client.Tests;

/// <summary>Battles from the request to the end, as the player sees them.</summary>
public sealed class BattleTests : IDisposable
{
    readonly LobbyGame game = new();
    public void Dispose() => game.Dispose();

    const int Weak = 1201020010, Strong = 1201020120;

    /// <summary>Steps at high speed until the end shows.</summary>
    void UntilEnd()
    {
        game.Until(() => game.Shows("Window_Battle"));
        game.Until(() =>
        {
            if (!game.Shows("EndTBtn")) BattleMgr.PLAY_TIME_SCALE = 8;
            return game.Shows("EndTBtn");
        });
    }

    void Leave()
    {
        game.Tap("Window_Battle EndTBtn");
        Assert.Equal(1, BattleMgr.PLAY_TIME_SCALE);
    }

    [Fact]
    public void Whoever_asks_for_a_battle_hears_once_how_it_ended()
    {
        var foe = game.Server.Do(() => game.Server.Players.First(p => p.Uid != game.Uid));
        List<int> told = [];
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Fight, foe.Uid, PVESceneType.RankWithPlayer, 0, told.Add);
        UntilEnd();
        Assert.Equal(foe.Name, game.Read("EnemyPart_BattleRole NameText"));
        var won = game.Read("Window_Battle TextEnd") == "胜";
        Assert.StartsWith("0/", game.Read($"{(won ? "Enemy" : "My")}Part_BattleRole HpScrollTool Text"));
        Assert.Empty(told);
        Leave();
        Assert.Equal([won ? 1 : 0], told);

        game.Command($"battle {game.Uid} {Weak}");   // nobody asked for this one
        UntilEnd();
        Leave();
        Assert.Single(told);
        Assert.False(Window_Battle.IsBattleShowing);
    }

    [Fact]
    public void A_refused_battle_leaves_nothing_for_the_next_one()
    {
        List<int> told = [];
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Fight, 1, PVESceneType.RankWithPlayer, 0, told.Add);
        game.Until(() => LobbyGame.Box != "");
        game.Tap("Window_MessageBox BtnOk");
        game.Command($"battle {game.Uid} {Weak}");
        UntilEnd();
        Leave();
        Assert.Empty(told);
    }
}
