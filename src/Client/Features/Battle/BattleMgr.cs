namespace Client;

/// <summary>
/// Every battle goes through here: it is asked for, told by the server in records, played by the battle window one after another,
/// and its end is told to whoever asked.
/// </summary>
public sealed partial class BattleMgr
{
    static BattleMgr? mInstance;
    public static BattleMgr Instance => mInstance ??= new();

    /// <summary>The replies of each battle that is not over yet.</summary>
    public static readonly Dictionary<int, BattleBytes> BattleReportDic = [];

    /// <summary>Stretches the waits and movements of the roles.</summary>
    public static float PLAY_TIME_RATIO = 1;

    /// <summary>The speed of the whole client.</summary>
    public static float PLAY_TIME_SCALE
    {
        get => Clock.Scale;
        set => Clock.Scale = value;
    }

    /// <summary>Oldest first; the first one is being played.</summary>
    readonly List<BattleRecordStr> mRecordList = [];

    /// <summary>Waits for the next battle that the server starts.</summary>
    Action<int>? mOverCallback;

    /// <summary>Who hears of the end, by battle.</summary>
    readonly Dictionary<int, Action<int>> mOverCallbacks = [];

    public BattleData BattleData { get; private set; } = BattleData.GetTest();
    public Window_Battle? BattleWindow { get; private set; }

    BattleMgr()
    {
        var client = GameClient.Instance;
        client.Take<S2C_EnterPVE>(S2C_EnterPVE);
        client.Take<S2C_BattleLog>(S2C_BattleLog);
        client.Take<S2C_BattleReport>(S2C_BattleReport);
        client.Refused.Add(Refused);
    }

    /// <summary>The lobby calls it, so that battles can come.</summary>
    public void Init() { }

    /// <summary>For the next player.</summary>
    public static void ClearBattle()
    {
        if (mInstance != null)
            GameClient.Instance.Refused.Remove(mInstance.Refused);
        mInstance = null;
        BattleReportDic.Clear();
    }

    // ---- asking

    /// <param name="enemyIdx">a row, a player or a child, as the scene has it</param>
    /// <param name="callback">hears once, when the battle window closes: 1 if the player's side has won, else 0</param>
    public void EnterPVE(BattleType battleType, int enemyIdx, PVESceneType sceneType, int attachId, Action<int>? callback)
    {
        BattleData = BattleData.GetTest();
        BattleData.BattleType = battleType;
        mOverCallback = callback;
        TDebug.Log($"发送SendEnterPVE|{battleType}|{sceneType}");
        GameClient.Instance.Ask(MessageBridge.Instance.C2S_EnterPVE(battleType, enemyIdx, sceneType, attachId));
    }

    /// <summary>For requests that a battle can follow. When none does, whoever asked takes it back.</summary>
    public void SetPveEndCallback(Action<int>? callback) => mOverCallback = callback;

    void Refused(NetCode_S code)
    {
        // an order for a battle that is over: its end was lost
        if (code == NetCode_S.BattleLog && Window_Battle.IsBattleShowing)
            BattleWindow?.TellBroken();
        if (
            code
            is NetCode_S.EnterPVE
                or NetCode_S.EndlessChallenge
                or NetCode_S.ChallengeSelf
                or NetCode_S.PVPResMapEnterPVE
                or NetCode_S.ChallengeGodhood
                or NetCode_S.RetreatFinish
        )
            mOverCallback = null;
    }

    // ---- what the server tells

    void S2C_EnterPVE(S2C_EnterPVE reply)
    {
        var record = reply.BattleStr;
        Collect(NetCode_S.EnterPVE, record);
        if (mOverCallback != null && mRecordList.TrueForAll(r => r.BattleIdx != record.BattleIdx))
        {
            mOverCallbacks[record.BattleIdx] = mOverCallback;
            mOverCallback = null;
        }
        if (Add(record))
            Play();
    }

    void S2C_BattleLog(S2C_BattleLog reply)
    {
        var batch = reply.Record;
        Collect(NetCode_S.BattleLog, batch);
        if (!AddActions(batch) || Root.GetOpenListWindow(WinName.Window_Battle) is not Window_Battle window)
            return;
        BattleWindow = window;
        window.StartBattleLog();
    }

    void S2C_BattleReport(S2C_BattleReport reply)
    {
        var result = reply.Record;
        Collect(NetCode_S.BattleReport, result);
        AddResult(result);
    }

    /// <summary>Keeps a reply for the report of its battle.</summary>
    static void Collect(NetCode_S code, BattleRecordStr record)
    {
        if (!BattleReportDic.TryGetValue(record.BattleIdx, out var report))
            BattleReportDic[record.BattleIdx] = report = new([], false);
        if (report.IsBytesEnd)
            return;
        report.ByteList.AddRange([(byte)code, (byte)((int)code >> 8)]);
        report.ByteList.AddRange(record.Bytes.Span);
    }

    /// <returns>whether it is new</returns>
    bool Add(BattleRecordStr record)
    {
        if (mRecordList.Exists(r => IsMatch(r, record)))
        {
            TDebug.Log($"收到重复战斗进入信息:{record.BattleIdx}|{record.CurMatchIndex}");
            return false;
        }
        if (
            mRecordList.LastOrDefault() is { HasWinner: false } last
            && last.BattleIdx != record.BattleIdx
            && last.CurMatchIndex >= record.CurMatchIndex
        )
            TDebug.LogError("上一次战斗未收到结果，就收到了下一场的EnterPVE");
        mRecordList.Add(record);
        return true;
    }

    bool AddActions(BattleRecordStr batch)
    {
        if (GetRecordByIdx(batch.BattleIdx, batch.CurMatchIndex) is not { } record)
            return false;
        record.Append(batch);
        if (TDebug.InEditor && GameClient.AppMode != AppModeType.Release)
            TDebug.Log(batch.ToStr() + batch.ToStr2());
        return true;
    }

    void AddResult(BattleRecordStr result)
    {
        if (GetRecordByIdx(result.BattleIdx, result.CurMatchIndex) is not { } record)
            return;
        TDebug.Log($"胜利者{result.Winner}");
        record.Winner = result.Winner;
    }

    /// <summary>What was on its way when the line broke never comes. In a battle by hand the player can still give orders.</summary>
    public void LineCameBack()
    {
        mOverCallback = null;
        var waitsForEver = CurRecord is { HasWinner: false } record && !record.MyBattleType.IsHand() && !HaveNextMatch();
        if (waitsForEver && Window_Battle.IsBattleShowing)
            BattleWindow?.TellBroken();
    }

    // ---- the queue

    public BattleRecordStr? CurRecord => mRecordList.FirstOrDefault();

    static bool IsMatch(BattleRecordStr a, BattleRecordStr b) => a.BattleIdx == b.BattleIdx && a.CurMatchIndex == b.CurMatchIndex;

    public BattleRecordStr? GetRecordByIdx(int battleIdx, int matchIndex)
    {
        var record = mRecordList.Find(r => r.BattleIdx == battleIdx && r.CurMatchIndex == matchIndex);
        if (record == null)
            TDebug.Log($"没有此战斗信息：{battleIdx}");
        return record;
    }

    static bool Follows(BattleRecordStr next, BattleRecordStr record) =>
        next.BattleIdx == record.BattleIdx && next.CurMatchIndex > record.CurMatchIndex;

    public bool HaveNextMatch() => mRecordList is [var first, var second, ..] && Follows(second, first);

    public void RemoveCurRecord(bool removeSameBattleIdx)
    {
        TDebug.Log($"准备移除战斗信息:{mRecordList.Count}");
        if (CurRecord is not { } first)
            return;
        mRecordList.RemoveAt(0);
        if (removeSameBattleIdx)
            mRecordList.RemoveAll(r => r.BattleIdx == first.BattleIdx);
    }

    /// <summary>
    /// 1 when the player's side has won, 0 when it has lost, -1 while nobody knows. In a series the next match speaks for
    /// one without a result.
    /// </summary>
    public int GetWinnerFlag()
    {
        var known = mRecordList.Where((record, i) => record.HasWinner && (i == 0 || Follows(record, mRecordList[i - 1]))).FirstOrDefault();
        return known == null ? -1
            : known.Winner ? 1
            : 0;
    }

    public BattleResultType GetWinnerType() => GetWinnerFlag() == 1 ? BattleResultType.Win : BattleResultType.Fail;

    /// <summary>Has the window play the first record, unless it is busy.</summary>
    void Play()
    {
        if (Window_Battle.IsBattleShowing)
            return;
        var root = Root;
        BattleWindow = root.GetOpenListWindow(WinName.Window_Battle) as Window_Battle ?? root.Open<Window_Battle>();
        BattleWindow?.OpenWindow(CurRecord!.IsReplay);
    }

    /// <summary>The window has closed: the next battle plays, and whoever asked for this one hears of its end.</summary>
    public void BattleEnd(int battleIdx, BattleResultType resultTy)
    {
        PLAY_TIME_SCALE = 1;
        BattleReportDic.Remove(battleIdx);
        if (mRecordList.Count > 0)
            Play();
        if (mOverCallbacks.Remove(battleIdx, out var callback))
            callback(resultTy == BattleResultType.Win ? 1 : 0);
    }
}
