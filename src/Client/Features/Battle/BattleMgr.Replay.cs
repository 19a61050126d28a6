/*
 * Gets the bytes of a finished battle, from the saved reports or from the server, and puts its
 * matches into the same queue that live battles use. Read turns the bytes into records: each entry
 * is a two-byte code and a body, and later entries are merged into the match they belong to. Only
 * a report in which every match has a winner gets through; otherwise Read throws and the player is
 * told. Pieces from the server gather in curBytes until the last one has come.
 */
using Engine;
using static Shared.BattleRecordStr;

namespace Client;

// battles seen again: from a saved report, or from one that the server keeps
public sealed partial class BattleMgr
{
    const int MostEntries = 500;
    const int ShortestReport = 10;

    /// <summary>What has come so far of a report in several pieces.</summary>
    byte[]? curBytes;

    public void ReplayBattle(int battleIdx, bool isCross)
    {
        if (!BattleSave.IsBattleSaved(battleIdx))
        {
            GetReplayBattleReport(true, battleIdx, isCross);
            return;
        }
        // The pattern also fails on null, so a report that cannot be decoded ends in the message
        // just like one that is too short.
        if (BattleSave.GetBattleSaveBytes(battleIdx) is { Length: >= ShortestReport } saved)
            ReplayBattle(saved);
        else
            Root.MessageBox.ShowInfo_OnlyOk("获取战报信息失败", Color.Red);
    }

    /// <param name="needEnter">to be played, else to be saved</param>
    /// <param name="isCross">of a contest between servers</param>
    public void GetReplayBattleReport(bool needEnter, int battleIdx, bool isCross)
    {
        curBytes = null; // half of a report may have been left by a line that broke
        GameClient.Instance.Ask<S2C_ReplayBattle>(MessageBridge.Instance.C2S_ReplayBattle(needEnter, battleIdx, isCross), S2C_ReplayBattle);
    }

    void S2C_ReplayBattle(S2C_ReplayBattle reply)
    {
        TDebug.Log(
            $"S2C_ReplayBattle:{reply.BattleIdx},split:{reply.IsByteSplit},isEnd:{reply.IsByteEnd},length:{reply.BattleReportBytes.Length}"
        );
        var report = reply.BattleReportBytes;
        if (reply.IsByteSplit)
        {
            // Pieces are joined in the order in which they come: 300, 300 and 120 bytes make 720.
            // The last piece is added before the check for the end.
            report = curBytes = [.. curBytes ?? [], .. report];
            if (!reply.IsByteEnd)
                return;
        }
        curBytes = null;
        TDebug.Log($"收到长战报，长度:{report.Length}");
        // Marked as ended, so Collect adds nothing more to it.
        BattleReportDic[reply.BattleIdx] = new([.. report], true);
        if (reply.NeedEnter)
            ReplayBattle(report);
        else if (BattleWindow.IsAlive())
            BattleWindow.SaveBattleReport();
    }

    public void ReplayBattle(byte[] reportBytes)
    {
        TDebug.Log($"长度:{reportBytes.Length}");
        List<BattleRecordStr> matches;
        try
        {
            matches = Read(reportBytes);
        }
        catch (WireException e)
        {
            const string Damaged = "战斗回放失败,此战斗信息可能已经损坏";
            Root.MessageBox.ShowInfo_OnlyOk(Damaged, Color.Red);
            TDebug.Log($"{Damaged},{e.Message}");
            return;
        }
        // Read never returns an empty list, so the first match exists. TryAdd keeps an entry that
        // is already there, such as the one S2C_ReplayBattle has just stored.
        BattleReportDic.TryAdd(matches[0].BattleIdx, new([.. reportBytes], true));
        var isNew = false;
        foreach (var match in matches)
            isNew |= Add(match);
        if (isNew)
            Play();
    }

    /// <summary>The matches of a report, each with its actions and its result.</summary>
    public static List<BattleRecordStr> Read(byte[] reportBytes)
    {
        var reader = new WireReader(reportBytes);
        List<BattleRecordStr> matches = [];
        // Goes on while a whole code can still be read; a single byte left after the last entry is
        // ignored.
        for (var i = 0; i < MostEntries && (i == 0 || reader.Rest.Length >= sizeof(short)); i++)
        {
            var code = 0;
            reader.I16(ref code);
            var part = new BattleRecordStr { IsReplay = true };
            switch ((NetCode_S)code)
            {
                case NetCode_S.EnterPVE:
                    part.Body(reader, RecordType.ConstainStart);
                    matches.Add(part);
                    break;
                case NetCode_S.BattleLog:
                    // Read before the search, so that the reader gets past this body even when no
                    // match takes the part.
                    part.Body(reader, RecordType.OnlyAction);
                    matches.Find(m => IsMatch(m, part))?.Append(part);
                    break;
                case NetCode_S.BattleReport:
                    part.Body(reader, RecordType.ContainEnd);
                    matches.Find(m => IsMatch(m, part))?.Winner = part.Winner;
                    break;
            }
        }
        // nothing more will come that could end them
        return matches.Count > 0 && matches.TrueForAll(m => m.HasWinner) ? matches : throw new WireException("the report has no end");
    }
}
