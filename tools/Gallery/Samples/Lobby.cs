/*
 * Opens the guide on the lobby's world button, and the two battle windows from what SampleBattle
 * supplies.
 */
using Client;
using Engine;

public static partial class Samples
{
    /// <summary>As it leads to the first journey.</summary>
    public static WindowBase? Window_Guide()
    {
        var hero = PlayerPrefsBridge.Instance.PlayerData;
        // CheckGuide runs while the step is 0; -1 follows at once, so later samples do not start
        // from step 0.
        hero.FinishGuideStep = 0;
        var way = LobbySceneMainUIMgr.Instance!.Object.Below().First(o => o.Name == "BtnWorldChoose");
        Client.Window_Guide.CheckGuide(GuideTo.World, way.Node, way.Get<Button>(), null, 0);
        hero.FinishGuideStep = -1;
        return Client.Window_Guide.Instance;
    }

    public static WindowBase? Window_Battle() => SampleBattle.Show();

    public static WindowBase? Window_BattleRecord()
    {
        SampleBattle.Save();
        return Opened<Window_BattleRecord>(window => window.OpenWindow());
    }
}
