/*
 * Shows the player's god position with its bonuses, and a scrolling list of positions to
 * challenge. OpenWindow wires the buttons and follows two snapshots, so that FreshGodhood and
 * FreshChallengeNum run again when the position or the count of challenges changes. FreshGodhood
 * replaces mGodPosInfoList, from which FreshScrollItem then fills the rows by index. A click on a
 * row ends in BtnEvt_Challenge: a normal position is fought for from here, while the others go on
 * to Window_GodhoodChallenge to pick a seat.
 */
using Engine;

namespace Client;

/// <summary>The player's god position and what it grants, and the seats that can be fought for next.</summary>
public sealed class Window_Godhood : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnQA;
        public Button BtnExit;
        public TextButton BtnGodList;
        public TextButton BtnPrepare;
        public TextButton BtnTab;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public SceneObject Part_ItemGodhood;
        public SceneObject Sitter;
        public Text TextMyGodhood;
        public Text TextChallengeNum;
        public Text TextStr;
        public Text TextMana;
        public Text TextCon;
        public Text TextVit;
        public Text TextMind;
        public Text TextLuk;
        /// <summary>
        /// Keeps the order of granted below: index 2 is TextCon here and PromType.Con there. Change
        /// both together.
        /// </summary>
        internal Text[] Bonuses => [TextStr, TextMana, TextCon, TextVit, TextMind, TextLuk];
    }

    public sealed class GodItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextLevelName;
        public Text TextNum;
        public TextButton BtnChallenge;
    }

    static readonly PromType[] granted = [PromType.Str, PromType.Mana, PromType.Con, PromType.Vit, PromType.Mind, PromType.Luk];

    ViewObj mViewObj => field ??= new(mViewBase);
    List<God> mGodPosInfoList = [];

    static GodhoodAccessor Gods => State.GodhoodAccessor;
    /// <summary>
    /// Worked out anew at each read, so it follows the accessor's count without being stored.
    /// </summary>
    static int ChallengesLeft => GameConstUtils.max_challenge_god_num - Gods.GodChallengeNum;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        Gods.IsGodChallenge = false;
        TAppUtility.Instance.SelectTabBtn([v.BtnTab], 0);
        v.BtnExit.SetOnAduioClick(CloseWin);
        v.BtnPrepare.SetOnAduioClick(GodChallenge.Prepare);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_godhood_rule"));
        v.BtnGodList.SetOnAduioClick(() => Root.Open<Window_GodhoodList>(CloseUIEvent.None)?.OpenWindow());
        Follow(PrefsSnapShotEventType.SnapshotGodhood, FreshGodhood);
        Follow(PrefsSnapShotEventType.SnapshotGodChallengeNum, FreshChallengeNum);
        // Both are called once by hand, so the window is filled without waiting for a snapshot to
        // change.
        FreshGodhood();
        FreshChallengeNum();
    }

    void CloseWin()
    {
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseCurrent)?.OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
        CloseWindow();
    }

    void FreshChallengeNum() => mViewObj.TextChallengeNum.Value = $"剩余挑战次数：{ChallengesLeft}";

    void FreshGodhood()
    {
        // Id 0 means no position and is a valid state; an id without a table row is an error,
        // which leaves the texts and the list as they were.
        var own = Player.Godhood == 0 ? null : Table<God>.Get(Player.Godhood);
        if (Player.Godhood != 0 && own == null)
        {
            Tell("当前神位信息错误，请稍后重试");
            return;
        }
        // The list has to be replaced before Scroller.Init, which takes its count and whose rows
        // read it by index.
        mGodPosInfoList = GetGodPosInfoList(own);
        FreshMyGodhood(own);
        mViewObj.Scroller.Init(FreshScrollItem, mGodPosInfoList.Count);
    }

    /// <summary>The first rank is open to all; from then on the seats of one's own rank, and the way to the next.</summary>
    static List<God> GetGodPosInfoList(God? own)
    {
        if (own == null)
            return God.GodFetcher.GetLevelGodByCopy(0, 1, God.GodType.Normal) ?? [];
        // The lower of both limits counts: were they 9 and 6, rank 5 could rise and rank 6 could
        // not.
        var canRise = own.Level < Math.Min(GameConstUtils.max_godhood_level, GameConstUtils.max_godhood_level_open);
        // Special positions come from the player's own rank, normal ones from the rank above while
        // it can be reached. A null result becomes an empty list, so Count can be read.
        return (
            canRise
                ? God.GodFetcher.GetLevelGodByCopy(own.Idx, own.Level, God.GodType.Special, own.Level + 1, God.GodType.Normal)
                : God.GodFetcher.GetLevelGodByCopy(own.Idx, own.Level, God.GodType.Special)
        ) ?? [];
    }

    void FreshMyGodhood(God? own)
    {
        mViewObj.TextMyGodhood.Value = $"当前神位：{own?.Name ?? "无"}";
        mViewObj.Sitter.SetActive(own != null);
        // Without a position a blank one with six zeros stands in, so the bonus texts go through
        // the same path.
        GodChallenge.ShowBonuses(mViewObj.Bonuses, own ?? new() { PromType = granted, PromValue = new int[granted.Length] });
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<GodItemObj>(mViewObj.RootItem, mViewObj.Part_ItemGodhood, index);
        var god = mGodPosInfoList[index];
        row.TextName.Value = god.Name;
        row.TextLevelName.Value = god.LevelName;
        // A normal position has no limit on its holders; another shows taken and total seats, such
        // as (3/10).
        row.TextNum.Value = god.Type == God.GodType.Normal ? "无限" : $"({Gods.GetGodhoodPlayerNum(god.Idx)}/{god.TotalNum})";
        // The handler keeps this position's id and type instead of the index, so it doesn't depend
        // on the list being the same when clicked.
        row.BtnChallenge.SetOnAduioClick(() => BtnEvt_Challenge(god.Idx, god.Type));
    }

    /// <summary>
    /// The order decides which message is seen: prepared spells first, then challenges left, then
    /// the kind of position. For a special one the jade is checked here, but the question about
    /// spending it comes in the next window, which opens once the list of holders has been pulled.
    /// </summary>
    void BtnEvt_Challenge(int godIdx, God.GodType type)
    {
        if (Gods.GodhoodPrepareSpells.Length == 0)
            Tell("请先完成挑战配置后挑战神位");
        else if (ChallengesLeft < 1)
            Tell("今日挑战次数不足");
        else if (type == God.GodType.Normal)
            GodChallenge.Ask(() => CallBack_ChallengeNormal(godIdx), GodChallenge.Prepare);
        else if (CanPay(WealthType.Diamond, GameConstUtils.num_diamond_challenge_god))
            Pull(PullInfoType.GodhoodPlayerList, godIdx, () => Root.Open<Window_GodhoodChallenge>(CloseUIEvent.None)?.OpenWindow(godIdx));
    }

    /// <summary>
    /// Seat 0 is sent, as no seat is chosen for a normal position. The reply is ignored, since the
    /// end of the battle brings the result to announce.
    /// </summary>
    void CallBack_ChallengeNormal(int godIdx)
    {
        Ask<S2C_ChallengeGodhood>(MessageBridge.Instance.C2S_ChallengeGodhood(godIdx, 0), _ => { });
        BattleMgr.Instance.SetPveEndCallback(won => GodChallenge.Announce(won > 0));
    }
}
