/*
 * Keeps battle reports in the player's preferences under three kinds of key: one list of battle
 * ids such as 12|15|20, and for each id a description and a Base64 report. BattleSave writes and
 * reads them, while BattleSaveItem turns a description into fields and back. The list gives the
 * order and the count, but a single battle is looked up by its own two keys, so saving and
 * deleting must touch all three.
 */
using Engine;
using static Client.SaveUtils;

namespace Client;

/// <summary>A battle that the player has kept.</summary>
public sealed class BattleSaveItem
{
    public int BattleIdx;
    public string ChallengerName = "";
    public string DefierName = "";
    public bool IsChallengerWin;

    /// <summary>Seconds since 1970.</summary>
    public int SaveTime;
    public PVESceneType SceneType;
    public BattleType MyBattleType;

    public BattleSaveItem(
        int battleIdx,
        string challengerName,
        string defierName,
        bool isChallengerWin,
        PVESceneType sceneType,
        BattleType battleType,
        int saveTime
    )
    {
        BattleIdx = battleIdx;
        ChallengerName = challengerName;
        DefierName = defierName;
        IsChallengerWin = isChallengerWin;
        SceneType = sceneType;
        MyBattleType = battleType;
        SaveTime = saveTime;
    }

    /// <summary>As <see cref="ToDescString"/> has written it. Scene and type only tell a developer.</summary>
    public BattleSaveItem(int battleIdx, string battleDesc)
    {
        BattleIdx = battleIdx;
        // Exactly six parts are needed. Otherwise the item keeps only its id, with empty names and
        // a time of 0.
        if (battleDesc.Split('|') is not [var challenger, var defier, var won, _, _, var time])
        {
            TDebug.LogError($"生成BattleSaveItem错误,  battleIdx:{battleIdx} , battleDesc:{battleDesc}");
            return;
        }
        ChallengerName = challenger;
        DefierName = defier;
        // Text that does not parse gives false here and 0 for the time, instead of an exception.
        IsChallengerWin = bool.TryParse(won, out var w) && w;
        SaveTime = int.TryParse(time, out var t) ? t : 0;
    }

    /// <summary>
    /// The constructor above takes these six parts apart by position; change both together, or
    /// descriptions already saved no longer read.
    /// </summary>
    public string ToDescString() => $"{ChallengerName}|{DefierName}|{IsChallengerWin}|{SceneType}|{MyBattleType}|{SaveTime}";
}

/// <summary>The reports that the player keeps on this device, each with a short description.</summary>
public static class BattleSave
{
    const string BATTLE_SAVE_IDX = "BattleSaveIdx";
    const string BATTLE_SAVE_DESC = "BattleSaveDesc";
    const string BATTLE_SAVE_REPORT = "BattleSaveReport";

    /// <summary>So many can be kept; the last place of the constant stays free.</summary>
    public static int Most => GameConstUtils.max_battle_save_count - 1;

    /// <summary>In the order in which they were saved.</summary>
    static List<int> Indexes
    {
        // Each read parses the stored text anew, so a changed list counts only once it is assigned
        // back.
        get => TUtility.SplietToIntList(GetStringInPlayer(BATTLE_SAVE_IDX, ""), '|', true);
        set
        {
            if (value.Count == 0)
                DeleteKeyInPlayer(BATTLE_SAVE_IDX);
            else
                SetStringInPlayer(BATTLE_SAVE_IDX, string.Join('|', value));
        }
    }

    /// <summary>
    /// Asks for the two keys of this battle and does not look at the list of ids.
    /// </summary>
    public static bool IsBattleSaved(int battleId) =>
        HasKeyInPlayer(BATTLE_SAVE_REPORT + battleId) && HasKeyInPlayer(BATTLE_SAVE_DESC + battleId);

    /// <summary>
    /// Counts separators instead of parsing: 12|15|20 has two, which makes 3. The length check
    /// keeps an empty text from counting as 1.
    /// </summary>
    public static int GetSaveCount() => GetStringInPlayer(BATTLE_SAVE_IDX, "") is { Length: > 0 } list ? list.Count(c => c == '|') + 1 : 0;

    public static byte[]? GetBattleSaveBytes(int battleId)
    {
        TDebug.Log($"获取战报,{battleId}");
        var text = GetStringInPlayer(BATTLE_SAVE_REPORT + battleId, "");
        // Base64 packs 3 bytes into 4 characters, so a buffer as long as the text is big enough:
        // 400 characters give at most 300 bytes, and the slice cuts off the rest.
        var report = new byte[text.Length];
        if (text != "" && Convert.TryFromBase64String(text, report, out var length))
            return report[..length];
        TDebug.Log($"没有此战报：{battleId}");
        return null;
    }

    /// <summary>
    /// Follows the order of the ids and leaves out those without a description, so it can be
    /// shorter than GetSaveCount says.
    /// </summary>
    public static List<BattleSaveItem> GetSaveBattleList() =>
        [
            .. from index in Indexes
            let text = GetStringInPlayer(BATTLE_SAVE_DESC + index, "")
            where text != ""
            select new BattleSaveItem(index, text),
        ];

    /// <returns>whether it is safe on the disk</returns>
    public static bool SaveBattleSave(BattleSaveItem saveItem, byte[] reportBytes)
    {
        TDebug.Log($"保存战报,{saveItem.BattleIdx},{saveItem.ToDescString()}");
        var indexes = Indexes;
        // A battle saved again keeps its place in the list; its description and report are
        // overwritten.
        if (!indexes.Contains(saveItem.BattleIdx))
            Indexes = [.. indexes, saveItem.BattleIdx];
        SetStringInPlayer(BATTLE_SAVE_DESC + saveItem.BattleIdx, saveItem.ToDescString());
        SetStringInPlayer(BATTLE_SAVE_REPORT + saveItem.BattleIdx, Convert.ToBase64String(reportBytes));
        // Comes after all the writes, so that its result stands for the list, the description and
        // the report together.
        return Prefs.Save();
    }

    public static void DeleteBattleSave(int battleIdx)
    {
        TDebug.Log($"移除战报,{battleIdx}");
        var indexes = Indexes;
        // Changes nothing when the id is not listed; the two keys of the battle are deleted all
        // the same.
        indexes.Remove(battleIdx);
        Indexes = indexes;
        DeleteKeyInPlayer(BATTLE_SAVE_DESC + battleIdx);
        DeleteKeyInPlayer(BATTLE_SAVE_REPORT + battleIdx);
        Prefs.Save();
    }
}
