using Engine;

namespace Client;

/// <summary>What both windows of god positions ask before a challenge and say after it.</summary>
static class GodChallenge
{
    /// <param name="prepare">the player would rather order the spells anew</param>
    public static void Ask(Action fight, Action prepare) =>
        Root.MessageBox.ShowInfo_HaveCancel("是否以预设配置挑战神位？", "重新配置", fight, prepare);

    public static void Prepare() => Root.Open<Window_GodhoodSpell>(CloseUIEvent.None)?.OpenWindow();

    public static void Announce(bool won)
    {
        var god = God.GetGodhoodName(Player.Godhood);
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg(
            won ? $"挑战成功，获得神位：{god}" : "挑战失败",
            won ? LobbyUIMsgType.Loot : LobbyUIMsgType.System,
            false
        );
    }

    /// <summary>The bonuses of a position, one to a text; the other texts are emptied.</summary>
    public static void ShowBonuses(Text[] texts, God god)
    {
        foreach (var (i, text) in texts.Index())
            text.Value =
                i < god.PromType.Length && i < god.PromValue.Length
                    ? $"{TUtility.TryGetAttrTypeStr(god.PromType[i])}：+{TUtility.TryGetValOfAttr(god.PromType[i], god.PromValue[i])}"
                    : "";
    }
}
