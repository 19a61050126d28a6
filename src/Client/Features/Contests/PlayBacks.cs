using Engine;
using BreakoutHistory = Shared.RaceBreakoutGroup.BreakoutHistory;

namespace Client;

/// <summary>A battle that can be watched again; bound to the layout of that name.</summary>
public sealed class PlayBack : SmallViewObj
{
    public Text TextNameL;
    public Text TextNameR;
    public Text TextResultL;
    public Text TextResultR;
    public Text TextRound;
    public Button BtnPlay;

    /// <param name="battle">what its button says</param>
    /// <param name="battleIdx">of its record</param>
    /// <param name="leftWon">null when there is no record</param>
    /// <param name="isCross">fought between the realms</param>
    public void Show(string left, string right, bool? leftWon, string battle, int battleIdx, bool isCross = false)
    {
        TextNameL.Value = left;
        TextNameR.Value = right;
        TextRound.Value = battle;
        ShowResult(TextResultL, leftWon);
        ShowResult(TextResultR, !leftWon);
        BtnPlay.On = leftWon != null;
        BtnPlay.SetOnAduioClick(() => BattleMgr.Instance.ReplayBattle(battleIdx, isCross));
    }

    /// <param name="undecided">what is said when nobody has won</param>
    public static void ShowResult(Text text, bool? won, string undecided = "")
    {
        text.Value = won switch
        {
            true => "胜",
            false => "负",
            _ => undecided,
        };
        text.Color = Style.Current.Color(won == true ? "cinnabar" : "ink-soft");
    }

    /// <param name="battle">of a match of the king race, from 0</param>
    public void Show(KingRacePlayer left, KingRacePlayer right, int battle, KingRaceResultInfo? result) =>
        Show(
            left.GetName(),
            right.GetName(),
            result?.Result,
            $"第{TUtility.GetRankNumStrLower(battle + 1)}场",
            result?.BattleIdx ?? 0,
            isCross: true
        );
}

/// <summary>The pop-up with battles to watch again, a page for each round or day; bound to the layout of that name.</summary>
public sealed class PlayBacks : SmallViewObj
{
    public Button BtnMask;
    public SceneObject Part_RacePlayBack;
    public SceneNode root;
    public Text TextNull;
    public Pager Pager;
    readonly List<PlayBack> rows = [];

    public override void Init(UIViewBase view)
    {
        base.Init(view);
        BtnMask.SetOnClick(() => View.Object.SetActive(false));
    }

    /// <summary>The page on show, from 0.</summary>
    public int Page => Pager.Page;

    /// <summary>Opens above the lobby and the window, on the last page.</summary>
    /// <param name="pageName">of a page, from 0</param>
    /// <param name="turned">shows what is known of the page or asks for it</param>
    public void Open(WindowBase window, int pages, Func<int, string> pageName, Action turned)
    {
        Root.SetRootInTopLobby(window.WindowName, View.Node, window.Depth == DepthType.TopWindow);
        View.Object.SetActive(true);
        Clear();
        Pager.Begin(pages, 1, turned, pageName, pages - 1);
    }

    /// <summary>Nothing is shown until the answer is here.</summary>
    public void Clear() => Show([], _ => "", isKnown: false);

    /// <summary>A row for each battle, match by match.</summary>
    /// <param name="isKnown">whether an empty page means that there was no battle</param>
    /// <param name="isCross">fought between the realms</param>
    public void Show(IEnumerable<BreakoutHistory> matches, Func<int, string> nameOf, bool isKnown = true, bool isCross = false)
    {
        var battles = matches
            .SelectMany(match => match.ResultList.Select((battle, i) => (Match: match, Battle: battle, Number: i + 1)))
            .ToList();
        TextNull.Object.SetActive(isKnown && battles.Count == 0);
        TAppUtility.Instance.AddViewInstantiate(rows, Part_RacePlayBack, root, battles.Count);
        foreach (var (row, (match, battle, number)) in rows.Zip(battles))
            row.Show(
                nameOf(match.PlayerUid0),
                nameOf(match.PlayerUid1),
                battle.WinUid == match.PlayerUid0,
                $"第{number}场",
                battle.BattleIdx,
                isCross
            );
    }
}
