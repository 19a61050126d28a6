/*
 * Opens the windows listed by Showcase on each of their tabs and fails on a layout fault or a
 * logged error. The game is brought to the lobby once by the fixture and then shared by the cases,
 * so errors are taken out at the start and the end of a case. A second test feeds a hand-made
 * layout to the same Faults check, to prove that it reports what does not fit.
 */
using Engine;

namespace Client.Tests;

public sealed class Lobby : IDisposable
{
    public TestGame Game { get; } = new();

    public Lobby()
    {
        Game.UntilLogin();
        Showcase.EnterLobby(Game.Host);
    }

    public void Dispose() => Game.Dispose();
}

/// <summary>Each window opens, finds its controls and shows all its words on the screen.</summary>
public sealed class AllWindowsTests(Lobby lobby) : IClassFixture<Lobby>
{
    public static TheoryData<Type> Windows => new(Showcase.Windows);

    [Theory, MemberData(nameof(Windows))]
    public void A_window_opens_and_everything_fits(Type window)
    {
        // Drops what earlier cases left in the shared game, so the last check speaks of this
        // window alone.
        lobby.Game.TakeErrors();
        foreach (var tab in Showcase.Tabs(window))
        {
            Assert.NotNull(Showcase.Open(window, tab));
            lobby.Game.Host.Frames(5);
            lobby.Game.Until(() => !UIRootMgr.Instance!.Window_LoadBar.Object.Active);
            // Looks through all open windows, not just the one under test.
            Assert.Empty(UIRootMgr.Instance!.OpenWinList.SelectMany(w => Faults.Of(w.Object)));
        }
        Assert.Empty(lobby.Game.TakeErrors());
    }

    [Fact]
    public void Words_and_buttons_that_do_not_fit_are_found()
    {
        var o = new LayoutReader(ComponentTypes.Find, Template.Part).Build(
            "Test",
            LayoutReader.Parse(
                """
                <Object at="fill">
                  <Text name="Good" at="0 0 300 54">山中</Text>
                  <Text name="Wide" at="0 0 60 54">山中方七日</Text>
                  <Text name="High" at="0 0 60 54" wrap="true">山中方七日</Text>
                  <Button name="Away" at="1000 0 200 54" sprite="btn-primary" />
                  <Text active="false" at="0 0 60 54">山中方七日</Text>
                  <ScrollView at="0 0 60 54"><Text at="0 900 60 54">山</Text></ScrollView>
                </Object>
                """
            )
        );
        // Three misfits are passed over on purpose: Good has room, the inactive text is not shown,
        // and the last one can be scrolled to. Names end at the first colon or space.
        Assert.Equal(["Wide", "High", "Away"], Faults.Of(o).Select(f => f.Split(':', ' ')[0]));
        o.RemoveNow();
    }
}
