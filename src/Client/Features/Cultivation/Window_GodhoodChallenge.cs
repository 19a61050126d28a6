/*
 * Lists the holders of one god position and lets the player challenge a seat. The caller must have
 * pulled the player list beforehand, as OpenWindow reads it straight from the accessor. A click
 * passes through GodChallenge.Ask and the question about the price to CallBack_Challenge. That
 * sends the request, and shows the outcome after the guardian's battle, with the duel in between
 * if there is one.
 */
using Engine;

namespace Client;

/// <summary>Who sits in the seats of a position. A seat is won from its guardian, then from its holder in a duel.</summary>
public sealed class Window_GodhoodChallenge : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemGodChallenge;
        public TextButton BtnBack;
        public UIScroller Scroller;
        public SceneNode RootItem;
    }

    public sealed class GodChallengeObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextLevel;
        public TextButton BtnBattle;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<GodhoodPlayer> playerList = [];
    int mCurGod;

    public void OpenWindow(int godIdx)
    {
        OpenWin();
        mViewObj.BtnBack.SetOnAduioClick(CloseWindow);
        mCurGod = godIdx;
        playerList = State.GodhoodAccessor.GetGodChallengePlayers(godIdx);
        mViewObj.Scroller.ResetPostion();
        mViewObj.Scroller.Init(FreshScrollItem, playerList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<GodChallengeObj>(mViewObj.RootItem, mViewObj.Part_ItemGodChallenge, index);
        row.TextName.Value = playerList[index].name;
        row.TextLevel.Value = playerList[index].levelName;
        // The row's index doubles as the seat number sent to the server, so playerList must keep
        // the accessor's order.
        row.BtnBattle.SetOnAduioClick(() => BtnEvt_Challenge(index));
    }

    void BtnEvt_Challenge(int pos) =>
        GodChallenge.Ask(
            () =>
                Root.MessageBox.ShowInfo_HaveCancel($"是否花费{GameConstUtils.num_diamond_challenge_god}仙玉挑战神位?", () =>
                    CallBack_Challenge(pos)
                ),
            () =>
            {
                // This window closes before the preparation opens, so the player has to open it
                // again to challenge.
                CloseWindow();
                GodChallenge.Prepare();
            }
        );

    void CallBack_Challenge(int pos)
    {
        (int Wins, BattleAnimationPlayer Holder)? duel = null; // told before the battle with the guardian has been watched
        Ask<S2C_ChallengeGodhood>(MessageBridge.Instance.C2S_ChallengeGodhood(mCurGod, pos), reply =>
        {
            if (reply.HasPVPInfo)
                duel = (reply.WinLayer, reply.Player);
            CloseWindow();
        });
        // Runs at the end of the guardian's battle. If the reply has filled duel by then, the duel
        // is played and Announce is handed to it; otherwise the guardian's battle alone decides,
        // and won > 0 counts as a victory.
        BattleMgr.Instance.SetPveEndCallback(won =>
        {
            if (duel is { } with)
                Root.Open<Window_BattleAnimation>(CloseUIEvent.None)
                    ?.OpenWindow(with.Wins, State.GetSelfBattleAniPlayer(), with.Holder, GodChallenge.Announce);
            else
                GodChallenge.Announce(won > 0);
        });
    }
}
