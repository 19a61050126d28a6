/*
 * Plays a recorded fight on screen. OpenWindow registers the window as Instance, opens it and
 * calls Init, which lays out both fighters from the battle manager's CurRecord and schedules
 * StartAction after StartDelay. StartAction makes a new BattleAction and hands it both roles; when
 * that action runs out of records it waits until StartBattleLog calls it on. A further match of a
 * series goes through Init again with isSubMatch set, which keeps the log and the speed. MyRole
 * and EnemyRole are null until Init has found a record, so methods that use them must come after
 * it.
 */
using Engine;

namespace Client;

/// <summary>
/// Plays the first record of the battle manager's queue: two fighters, a log, and buttons to hurry, skip, keep and leave.
/// Only the battle manager opens it.
/// </summary>
public sealed partial class Window_Battle : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextScroller BattleDescScroll;
        public SceneObject MyPart_BattleRole;
        public SceneObject EnemyPart_BattleRole;
        public SceneObject EndRoot;
        public SceneObject RootEndText;
        public SceneObject Panel_BattleHand;
        public SceneObject LogRoot;
        public TextButton EndTBtn;
        public TextButton UpSpeedBtn;
        public TextButton SaveTBtn;
        public TextButton SkipTBtn;
        public Text TextEnd;
        public Text TextMatchRemain;
        public Text TextMatchStart;
        public Text TextRound;
        public SceneObject MatchRemainScrollTool;
        public SceneNode MatchRemainMask;
    }

    const float StartDelay = 1.2f;
    const float MatchScrollWidth = 230;

    /// <summary>
    /// Built on first access and then kept, so mViewBase has to be set by then.
    /// </summary>
    ViewObj mViewObj => field ??= new(mViewBase);
    BattleAction? mAction;
    bool mIsReplay;
    bool isPlaying;

    public static Window_Battle? Instance { get; private set; }
    /// <summary>
    /// An Instance whose window is gone counts as not showing, whatever isPlaying last was.
    /// </summary>
    public static bool IsBattleShowing => Instance.IsAlive() && Instance.isPlaying;

    public Part_BattleRole MyRole { get; private set; } = null!;
    public Part_BattleRole EnemyRole { get; private set; } = null!;
    static BattleRecordStr? CurRecord => BattleMgr.Instance.CurRecord;

    public void OpenWindow(bool isReplay)
    {
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Battle);
        Instance = this;
        mIsReplay = isReplay;
        OpenWin();
        Init(false);
    }

    // ---- a match

    /// <param name="isSubMatch">not the first one of a series</param>
    public void Init(bool isSubMatch)
    {
        // Without a current record Init changes nothing: no start is scheduled and the roles stay
        // as they were.
        if (CurRecord is not { } record)
            return;
        isPlaying = true;
        mViewObj.Panel_BattleHand.SetActive(false);
        mViewObj.LogRoot.SetActive(true);
        if (!isSubMatch)
            BattleMgr.PLAY_TIME_RATIO = 1;
        // Only the first match clears the log. A later one puts a line break before its heading,
        // so that a series reads as one continuous log.
        AppendDecs(record.IsMultiMatch ? $"{(isSubMatch ? "\n" : "")}{MatchBegins}" : "战斗开始", !isSubMatch);
        // Null from here until StartAction runs. Actions that arrive during the delay therefore
        // find nothing to resume in StartBattleLog and are left to the coming start.
        mAction = null;
        TDebug.Log($"战斗Init    isSubMatch:{isSubMatch}");
        InitBattle(record);
        // Stopping comes before scheduling: a start still pending from an earlier Init must not
        // run beside the new one, and the new one must not be stopped itself.
        StopAll();
        Later(StartDelay, StartAction);
    }

    /// <summary>
    /// CurMatchIndex counts from zero, so index 0 is announced as match 1. The caller must have
    /// checked that there is a record, as Init does.
    /// </summary>
    static string MatchBegins => $"第{CurRecord!.CurMatchIndex + 1}场战斗开始";

    /// <summary>
    /// The player looks on, and is told who has won. So is whoever was challenged in a contest: a record knows only the
    /// challenger's victory and defeat.
    /// </summary>
    public bool IsWatched =>
        CurRecord
            is {
                // Without a record, or in a scene other than these four, the pattern fails and the
                // answer is false.
                SceneType: PVESceneType.NpcToNpc or PVESceneType.RaceBreakout or PVESceneType.RaceEight or PVESceneType.AvatarRaceMatch
            } record
        && record.ChallengerName != Player.Name;

    void InitBattle(BattleRecordStr r)
    {
        var my = Fighter(
            r.ChallengerIdx,
            Player.Level,
            r.ChallengerName,
            r.ChallengerIsVip,
            r.ChallengerMaxHp,
            r.ChallengerMaxMp,
            r.ChallengerHp,
            r.ChallengerMp
        );
        var enemy = Fighter(r.DefierIdx, 0, r.DefierName, r.DefierIsVip, r.DefierMaxHp, r.DefierMaxMp, r.DefierHp, r.DefierMp);
        // The component is reused if it is already there, so the next match of a series sets up
        // the same two roles again.
        MyRole = mViewObj.MyPart_BattleRole.GetOrAdd<Part_BattleRole>();
        EnemyRole = mViewObj.EnemyPart_BattleRole.GetOrAdd<Part_BattleRole>();
        MyRole.Init(
            this,
            my,
            r.ChallengerHeroType,
            r.ChallengerHeadIconIdx,
            r.ChallengerPets,
            0,
            r.ChallengerWeaponQuality,
            r.ChallengerSect
        );
        EnemyRole.Init(this, enemy, r.DefierHeroType, r.DefierHeadIconIdx, r.DefierPets, 1, r.DefierWeaponQuality, r.DefierSect);
        // Each role is handed the other only after both have been set up.
        MyRole.StandBefore(EnemyRole);
        EnemyRole.StandBefore(MyRole);

        var v = mViewObj;
        ShowRound(0);
        v.TextMatchStart.Object.SetActive(r.IsMultiMatch);
        v.TextMatchStart.Value = $"第{TUtility.GetRankNumStrLower(r.CurMatchIndex + 1)}场";
        v.MatchRemainScrollTool.SetActive(r.IsMultiMatch);
        // The record's counts leave out the two who are fighting now, hence the 1 added to each
        // side. It also keeps the sum that FreshMatchRemain divides by above zero when both counts
        // are 0.
        FreshMatchRemain(r.ChallengerRemain + 1, r.DefierRemain + 1);

        v.EndRoot.SetActive(false);
        v.RootEndText.SetActive(false);
        v.SkipTBtn.Object.SetActive(false);
        // A replay can be hurried from the start; a live fight begins with this button hidden,
        // like the skip button.
        v.UpSpeedBtn.Object.SetActive(mIsReplay);
        v.UpSpeedBtn.TextBtn!.Value = BattleMgr.PLAY_TIME_SCALE > 1 ? Speeding : SpeedUp; // a series keeps its speed
        v.EndTBtn.SetOnAduioClick(CloseWin);
        v.SaveTBtn.SetOnAduioClick(SaveBattleReport);
        v.UpSpeedBtn.SetOnAduioClick(BtnEvt_UpSpeed);
        v.SkipTBtn.SetOnAduioClick(BtnEvt_Skip);
        FreshSave();
    }

    /// <summary>
    /// The maxima and the current values are passed separately, so a fighter can enter a match
    /// already wounded.
    /// </summary>
    static HeroDataMgr Fighter(int heroIdx, int level, string name, bool isVip, int maxHp, int maxMp, int hp, int mp)
    {
        // The name is written into the hero, so this works on a copy and not on the table's own
        // row. An index that the table lacks gives a blank hero instead of a failure.
        var hero = Table<Hero>.Copy(heroIdx) ?? new();
        hero.Name = name;
        return new(hero, level)
        {
            isVIP = isVip,
            BattleHp = maxHp,
            BattleMp = maxMp,
            CurHp = hp,
            CurMp = mp,
        };
    }

    public void StartAction()
    {
        TDebug.Log("战斗StartAction");
        mAction = new(this);
        mAction.Start(MyRole, EnemyRole);
    }

    /// <summary>More actions have come.</summary>
    public void StartBattleLog()
    {
        mViewObj.LogRoot.SetActive(true);
        mPanel_Hand?.GetBattleLog();
        // Only an action that has used up its records is pushed on. One that is still playing is
        // left to go on by itself.
        if (mAction is { IsWaitRecord: true })
            mAction.Doing();
    }

    /// <summary>
    /// Needs a running action: between Init and StartAction mAction is null and this call throws.
    /// </summary>
    public void RemoveLastAction() => mAction!.RemoveLastAction();

    /// <summary>How many fighters are left on each side of a series.</summary>
    public void FreshMatchRemain(int challengerLive, int defierLive)
    {
        if (CurRecord is not { IsMultiMatch: true })
            return;
        mViewObj.TextMatchRemain.Value = $"{challengerLive} : {defierLive}";
        // The cast keeps the division from being cut to a whole number. With 3 : 2 left the mask
        // is 3 / 5 * 230 = 138 wide. At least one side must have somebody left, since the sum is
        // the divisor.
        mViewObj.MatchRemainMask.Width = (float)challengerLive / (challengerLive + defierLive) * MatchScrollWidth;
    }

    // ---- the log

    public void AppendDecs(string text, bool needClear)
    {
        mViewObj.BattleDescScroll.AddTextCheckCanNewText(text, needClear);
        // Scrolled after the text is added, so that the newest words are in sight.
        mViewObj.BattleDescScroll.MoveBottom();
    }

    /// <summary>What comes next begins a line.</summary>
    public void AppendNewLineDecs(string text, bool needClear) => AppendDecs("\r\n" + text, needClear);

    /// <summary>
    /// Round 0 stands for the time before the first round and shows the opening words instead of a
    /// number.
    /// </summary>
    public void ShowRound(int round) => mViewObj.TextRound.Value = round > 0 ? $"第{round}回合" : "战斗开始";

    // ---- the roles

    /// <param name="side">0 the challenger, as in the values of actions</param>
    public Part_BattleRole GetBattleRoleByName(int side) => side == BattleRecordStr.ChallengerNameId ? MyRole : EnemyRole;

    /// <summary>
    /// The aim is a side and not a uid: the challenger's id gives MyRole, and any other value gives
    /// EnemyRole.
    /// </summary>
    public Part_BattleRole GetTargetRole(RecordActionStr action) => GetBattleRoleByName(action.GetValueTryInt(BattleDescType.aim));

    public bool IsMyRole(int uid) => uid == MyRole.RoleUid;
}
