/*
 * Lists the player's children and sends a chosen one into battle with the festival's beast. Init
 * takes a snapshot of the beast's and the children's state, from which FreshScrollItem draws the
 * rows. It runs again on the boss snapshot event and after a battle, so that the rows follow the
 * new state.
 */
using Engine;

namespace Client;

/// <summary>Which child goes to the festival's beast today. Each goes once a day.</summary>
public sealed class Window_FestivityPartner : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public UIScroller Scroller;
        public SceneNode RootItemChild;
        public SceneObject Part_FestivityPartner;
        public SceneObject TextNull;
        public Button BtnBack;
    }

    public sealed class ChidItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextLevel;
        public Text TextState;
        public TextButton BtnBattle;
        public Image IconHead;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<(ChildData ChildData, bool IsDead)> mDataList = [];
    bool mIsEnemyDead;

    public void OpenWindow()
    {
        OpenWin();
        Init();
        Follow(PrefsSnapShotEventType.SnapShotChildWorldBossInfo, Init);
    }

    void Init()
    {
        var v = mViewObj;
        var festival = State.FestivityAccessor;
        var beast = Window_ChildWorldBoss.Beast;
        v.BtnBack.SetOnAduioClick(CloseWin);
        // No beast counts as a dead one. Otherwise it is dead once the stage reached by the damage
        // equals the number of rewards: with 5 rewards, at stage 5.
        mIsEnemyDead = beast == null || beast.GetWorldBossStage(festival.CurBossSufferDamage) >= beast.Reward.Length;
        mDataList = [.. State.ChildAccessor.ChildDic.Values.Select(child => (child, festival.DeadChildList.Contains(child.Idx)))];
        v.TextNull.SetActive(mDataList.Count == 0);
        v.Scroller.Object.SetActive(mDataList.Count > 0);
        v.Scroller.Init(FreshScrollItem, mDataList.Count);
        v.Scroller.ResetPostion();
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<ChidItemObj>(mViewObj.RootItemChild, mViewObj.Part_FestivityPartner, index);
        var (child, isDead) = mDataList[index];
        row.TextName.Value = child.Name;
        row.TextLevel.Value = child.ChildLevelUp?.Name ?? "获取失败";
        row.TextState.Value = "今日已出战";
        row.IconHead.Sprite = child.Head;
        row.BtnBattle.Object.SetActive(!isDead);
        row.TextState.Object.SetActive(isDead);
        // A child that has fought loses the button altogether; a dead beast only disables it for
        // the others.
        row.BtnBattle.Enable(!mIsEnemyDead);
        row.BtnBattle.SetOnAduioClick(() => BtnEvt_ChildBattle(child.Idx));
    }

    void BtnEvt_ChildBattle(int childId)
    {
        // Checked again on the click, since the festival can end while the list is open. The click
        // stops here only if Refuse returns true.
        if ((Window_ChildWorldBoss.Beast is not { } beast || Now > beast.EndTime) && Refuse("活动已结束"))
            return;
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Fight, 0, PVESceneType.ChildWorldBoss, childId, _ =>
        {
            // The battle ends much later than the click, so the window may be gone or closed by
            // then.
            if (this.IsAlive() && IsOpened)
                Init();
        });
    }

    /// <summary>Behind it the beast is seen again as it is now.</summary>
    void CloseWin()
    {
        CloseWindow();
        Root.GetOpenWindow<Window_ChildWorldBoss>()?.Init();
    }
}
