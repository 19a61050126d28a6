namespace Client;

/// <summary>What the players of the contest of all realms are called here.</summary>
public static class KingNames
{
    public static string GetName(this KingRacePlayer player) => NameOf(player.Uid, player.ServerIdx, player.Name);

    public static string GetName(this KingRaceFinalPlayer player) => NameOf(player.Uid, player.ServerIdx, player.Name);

    public static string GetName(this KingRaceChampionPlayer player) => NameOf(player.PlayerUid, player.ServerIdx, player.PlayerName);

    public static bool IsSelf(this KingRacePlayer player) => player.ServerIdx == Player.CurServerId && player.Uid == Player.PlayerUid;

    /// <summary>Players that the server makes up have a negative uid and stay unnamed, except for developers.</summary>
    static string NameOf(int uid, int serverIdx, string name)
    {
        if (uid >= 0)
            return string.IsNullOrEmpty(name) ? "无" : name;
        var isDeveloper = PlatformUtils.EnviormentTy == EnviormentType.Editor;
        return isDeveloper ? $"{ServerSetting.GetServerName(serverIdx)}|无名{-uid}" : "黑衣人";
    }
}
