using Engine;

namespace Client;

/// <summary>What the pages of the contest of the worlds have in common.</summary>
public abstract class KingPage : WindowBase
{
    KingRaceAccessor? shown;

    /// <summary>A new schedule replaces it.</summary>
    protected static KingRaceAccessor Race => State.KingRaceAccessor;

    /// <summary>Whether the page's data came with the schedule.</summary>
    protected abstract bool IsHeld { get; }
    protected abstract void Fresh();

    /// <summary>Called each second.</summary>
    protected abstract void FreshTime();

    /// <summary>Fills the page, and once more when the server has sent a new schedule.</summary>
    protected void Init()
    {
        shown = Race;
        Fresh();
        FreshTime();
    }

    protected override void Step()
    {
        if (!IsOpened || !Clock.EachSecond)
            return;
        if (shown != Race && IsHeld)
            Init();
        else
            FreshTime();
    }

    /// <summary>What stands at the head of each page. Who has no order of spells for this edition has to make one first.</summary>
    protected void InitHead(Text title, Button help, string rule, Button spells)
    {
        title.Value = Race.GetKingRaceTitle();
        help.SetOnAduioClick(() => Root.Introduce.ShowIntroduce(rule));
        spells.SetOnAduioClick(() => BtnEvt_OpenBattleSetting(false));
        if (Race.PropertySession < Race.Session && Root.GetOpenWindow<Window_KingRaceSpell>() == null)
            BtnEvt_OpenBattleSetting(true);
    }

    void BtnEvt_OpenBattleSetting(bool forceOpen) => Root.Open<Window_KingRaceSpell>()?.OpenWindow(forceOpen, forceOpen ? Init : null);

    protected static void OpenChampions() => Root.Open<Window_KingRaceChampion>()?.OpenWindow();

    /// <summary>How long it is until then, or that it has come.</summary>
    protected static string Countdown(long time) => time - Now < 1 ? "比斗中" : Clockwise(time);

    protected static string Clockwise(long time) => TUtility.TimeSecondsToDayStr_LCD((int)(Math.Max(0, time - Now) / 1000));
}

/// <summary>A page on which the player meets drawn opponents.</summary>
public abstract class KingChallengePage : KingPage
{
    /// <summary>When its battles begin and end, and what follows when.</summary>
    protected abstract (long Begins, long Ends, string Next, long NextBegins) Times { get; }
    protected abstract KingStanding Standing { get; }

    protected override void FreshTime()
    {
        var (begins, ends, next, nextBegins) = Times;
        var (title, time) =
            Now < begins ? ("距离比斗开始时间：", begins)
            : Now < ends ? ("距离比斗结束时间：", ends)
            : Now < nextBegins ? ($"距离{next}开始时间：", nextBegins)
            : ("", 0);
        Standing.TextTimeTitle.Value = title;
        Standing.TextTime.Value = title == "" ? "" : Clockwise(time);
        Standing.TextOver.Object.SetActive(title == "");
    }

    /// <summary>The battles have been fought; the page follows once the player has seen them.</summary>
    protected void ShowBattles(SimpleBattleData battles) =>
        Root.Open<Window_SimpleBattleAni>()
            ?.OpenWindow(battles, () =>
            {
                if (IsOpened)
                    Init();
            });
}

/// <summary>The player's standing and the opponent; bound to the layout of that name.</summary>
public class KingStanding : SmallViewObj
{
    public Text TextBattleNum;
    public Text TextRank;
    public Text TextPointNum;
    public Text TextWinLose;
    public Text TextEnemyName;
    public Text TextEnemySect;
    public Text TextEnemyState;
    public Text TextTime;
    public Text TextTimeTitle;
    public Text TextOver;
    public TextButton BtnChangeSpellOrder;
    public TextButton BtnBattle;

    /// <param name="left">challenges</param>
    /// <param name="more">when there will be more of them</param>
    public void Show(KingRaceEntryInfo info, int left, string more = "")
    {
        TextBattleNum.Value = $"剩余场次：{left}{more}";
        BtnBattle.Enable(left > 0);
        TextRank.Value = $"我的排名：{(info.MyRank < 0 ? "999+" : info.MyRank + 1)}";
        TextPointNum.Value = $"我的积分：{info.MyPoint}";
        TextWinLose.Value = $"胜/负场：{info.WinNum}/{info.FailNum}";
        TextEnemySect.Value = $"宗门：{Sect.GetSectName(info.EnemySect)}";
        TextEnemyState.Value = $"境界：{(info.EnemyUid < 1 ? "无" : CampLevel.GetStateName(info.EnemyCampIdx, info.EnemyLevel))}";
        var name =
            info.EnemyUid < 1 ? "黑衣人"
            : info.EnemyName == "" ? "无"
            : info.EnemyName;
        TextEnemyName.Value = $"名称：{name}";
    }
}

/// <summary>A fighter's place; bound to the layout of that name.</summary>
public sealed class KingRow : ItemIndexObj
{
    public Text TextName;
    public Text TextServer;
    public Text TextRank;
    public Text TextWinLose;
    public Text TextPoint;
    public Image Mark;
    public Image IconSect;

    /// <param name="rank">from 0</param>
    public void Show(KingRacePlayer player, int rank, int server, bool isSelf)
    {
        TextName.Value = player.GetName();
        TextServer.Value = ServerSetting.GetServerName(server);
        TextRank.Value = $"{rank + 1}";
        TextWinLose.Value = $"{player.WinNum}/{player.FailNum}";
        TextPoint.Value = $"{player.Num}";
        IconSect.Sprite = Sect.GetSectMiniIcon(player.SectType);
        Mark.Object.SetActive(isSelf);
    }

    public void Show(KingRacePlayer player, int rank) => Show(player, rank, player.ServerIdx, player.IsSelf());
}

/// <summary>Two who meet; bound to the layout of that name.</summary>
public class KingPair : SmallViewObj
{
    public Text TextNameL;
    public Text TextNameR;
    public Text TextResultL;
    public Text TextResultR;
    public Image PlateL;
    public Image PlateR;

    /// <param name="leftWon">null while it is open, and for a draw</param>
    public void Show(string left, string right, bool? leftWon, bool isDraw = false)
    {
        TextNameL.Value = left;
        TextNameR.Value = right;
        foreach (var (result, plate, won) in ((Text, Image, bool?)[])[(TextResultL, PlateL, leftWon), (TextResultR, PlateR, !leftWon)])
        {
            PlayBack.ShowResult(result, won, undecided: isDraw ? "平" : "");
            plate.Sprite = won == false ? "node-out" : "node";
        }
    }
}
