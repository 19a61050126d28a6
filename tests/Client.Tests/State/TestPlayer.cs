namespace Client.Tests;

/// <summary>The player's state with the game's own tables, and no server: the test says what it tells.</summary>
public sealed class TestPlayer : TestBench
{
    public PlayerPrefsBridge State => PlayerPrefsBridge.Instance;

    public TestPlayer()
    {
        Tables.Load();
        Add<GameClient>().Init();
    }
}
