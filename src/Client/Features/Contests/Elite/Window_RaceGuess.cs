/*
 * Lets the player pick one candidate and pay for a guess on a group's winner or on a pairing of
 * the last eight. OpenWindow binds the guess button to the matching contest and fills the list
 * through Show, which also clears the choice. Pressing the button goes through Confirm, and only
 * after the player agrees is the guess sent; the reply closes this window and refreshes the guess
 * list of the race window behind it.
 */
using Engine;

namespace Client;

/// <summary>A lot for each candidate: the player draws the one who will win, and pays for it.</summary>
public sealed class Window_RaceGuess : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Button BtnGuess;
        public SceneNode RootItem;
        public SceneObject Part_ItemRacePointRank;
    }

    public sealed class GuessPlayerItem : SmallViewObj
    {
        public Text TextName;
        public Text TextPoint;
        public Button BtnBg;
        public Image Mark;
    }

    static readonly Color chosen = Color.FromHex("7CF2A4");

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<GuessPlayerItem> GuessItemList = [];
    IReadOnlyList<BreakoutPlayer> candidates = [];
    /// <summary>
    /// A position in candidates and in the rows alike; -1 means that nothing is chosen.
    /// </summary>
    int curChooseIndex = -1;

    static RaceAccessor Race => State.RaceAccessor;

    /// <param name="index">the group, or one of <see cref="RaceAccessor.EightPairings"/></param>
    public void OpenWindow(RaceStage stage, int index)
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        // Clears candidates and choice of an earlier opening, so that they cannot be guessed on
        // while a group is still being fetched.
        Show([]);
        switch (stage)
        {
            case RaceStage.RaceBreakout:
                mViewObj.BtnGuess.SetOnAduioClick(() => GuessGroup(index));
                // A held group is shown at once; otherwise the list stays empty until the reply.
                if (Race.BreakoutGroupDic.ContainsKey(index))
                    ShowGroup();
                else
                    Ask<S2C_PullBreakoutSingleGroup>(MessageBridge.Instance.C2S_PullBreakoutSingleGroup([index]), _ => ShowGroup());
                break;
            case RaceStage.EightRace:
                mViewObj.BtnGuess.SetOnAduioClick(() => GuessEight(index));
                Show(OfPairing(index));
                break;
        }

        // If the group is still missing after the reply, the list is empty and Confirm refuses the
        // guess.
        void ShowGroup() => Show(Race.BreakoutGroupDic.GetValueOrDefault(index)?.PlayerList ?? []);
    }

    /// <summary>Those who have won all pairings before it, in their part of the bracket.</summary>
    static List<EightPlayer> OfPairing(int index)
    {
        var (stage, pairing, _) = RaceAccessor.EightPairings[index];
        // Each stage doubles the part of the bracket a pairing covers and asks for one more point.
        // Pairing 1 of Four skips 4 players, takes the next 4 and keeps those with at least 1
        // point; the final looks at all 8 and needs 2.
        var (part, needed) = stage switch
        {
            EightRaceState.Eight => (2, 0),
            EightRaceState.Four => (4, 1),
            _ => (8, 2),
        };
        return [.. Race.EightPlayerList.Skip(pairing * part).Take(part).Where(player => player.Point >= needed)];
    }

    void Show(IReadOnlyList<BreakoutPlayer> players)
    {
        candidates = players;
        Fill(GuessItemList, mViewObj.Part_ItemRacePointRank, mViewObj.RootItem, [.. players.Index()], (row, player) =>
        {
            row.TextName.Value = player.Item.Name;
            row.TextPoint.Value = Sect.GetSectName(player.Item.Sect);
            row.BtnBg.SetOnClick(() => ChoosePlayer(player.Index));
        });
        // An old position would point to someone else in the new list, so the choice is dropped.
        ChoosePlayer(-1);
    }

    public void ChoosePlayer(int index)
    {
        curChooseIndex = index;
        foreach (var (i, row) in GuessItemList.Index())
        {
            // The chosen row's button is switched off and the others on, so moving the choice
            // frees the row chosen before.
            row.BtnBg.On = i != index;
            row.Mark.Object.SetActive(i == index);
            row.Mark.Tint = chosen;
        }
    }

    // ---- the guess

    void GuessGroup(int group)
    {
        var cost = GameConstUtils.num_breakout_guess_cost;
        var prize = GameConstUtils.num_breakout_guess_reward;
        Confirm($"是否花费{cost}仙玉预测该玩家为本组头名(预测成功可获得{prize}仙玉)", Send);

        void Send(int uid)
        {
            Ask<S2C_GuessBreakoutWinner>(MessageBridge.Instance.C2S_GuessBreakoutWinner(uid, group), _ =>
            {
                CloseWindow();
                // Does nothing if the race window has been closed in the meantime.
                Root.GetOpenWindow<Window_RaceBreakout>()?.PanelGuess.InitGuessList();
            });
        }
    }

    void GuessEight(int index)
    {
        var (stage, pairing, _) = RaceAccessor.EightPairings[index];
        // The server is told the pairing by this key, built from stage and pairing, and not by the
        // index.
        var key = RaceAccessor.GetRusultKey(stage, pairing);
        var cost = GameConstUtils.num_eight_guess_cost;
        var prize = GameConstUtils.num_eight_guess_reward;
        Confirm($"是否花费{cost}仙玉预测该玩家胜出(预测成功可获得{prize}仙玉)", Send);

        void Send(int uid)
        {
            Ask<S2C_GuessEightRaceWinner>(MessageBridge.Instance.C2S_GuessEightRaceWinner(key, uid), _ =>
            {
                CloseWindow();
                Root.GetOpenWindow<Window_RaceEight>()?.mPrediction.InitGuessList();
            });
        }
    }

    void Confirm(string question, Action<int> send)
    {
        // Position -1 or one beyond the list yields null, so a missing choice ends in the notice.
        // The player is fixed when the question appears, and the guess sent is for exactly that
        // one.
        if (candidates.ElementAtOrDefault(curChooseIndex) is not { } choice)
            Tell("你还未选择预测的目标");
        else
            Root.MessageBox.ShowInfo_HaveCancel(question, () => send(choice.PlayerUid));
    }
}
