using Engine;

namespace Client;

/// <summary>In a battle by hand the player orders six spells, one for each of the next rounds, before the time is over.</summary>
public sealed class Panel_BattleHand : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject BgRoot;
        public SceneNode WaitSelectRoot;
        public Text WaitSelectTitleText;
        public Text SelectedTitleText;
        public Text TimeText;
        public Text RoundText;
        public TextButton BattleHandOkBtn;
        public TextButton BtnOriginOrder;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    SpellBook mBook => field ??= new(Object.Get<UIViewBase>()!) { Changed = FreshOriginOrder };

    /// <summary>Seconds; negative while no countdown runs.</summary>
    float mCurSelectTime = -1;

    /// <summary>Comes back when the battle goes on.</summary>
    float mLastBattleSpeed = 1;

    public void Init(Spell?[] canSpellList, int roundNum, Window_Battle battleWin)
    {
        Object.SetActive(true);
        var v = mViewObj;
        v.BgRoot.SetActive(true);
        TDebug.Log("开始手操选择");
        mCurSelectTime = 0;
        v.RoundText.Value = $"第{roundNum}回合";
        v.SelectedTitleText.Value = "已选技能";
        v.WaitSelectTitleText.Value = "可选技能";
        if (roundNum == 0)
            mBook.Before = [];
        mBook.Choose([
            .. canSpellList.Select(
                (spell, place) => (place == SpellBook.Method ? null : spell) ?? Table<Spell>.Get(SpellBook.StandBy(place))!
            ),
        ]);
        v.BattleHandOkBtn.SetOnAduioClick(BtnEvt_HandOk);
        v.BtnOriginOrder.SetOnAduioClick(Send);
        mLastBattleSpeed = BattleMgr.PLAY_TIME_SCALE;
        BattleMgr.PLAY_TIME_SCALE = 1;
        if (!Window_Guide.IsStepFinished(GuideTo.HandBattle))
            Window_Guide.CheckGuide(GuideTo.HandBattle, v.WaitSelectRoot, null, () => { }, 0);
    }

    void FreshOriginOrder() => mViewObj.BtnOriginOrder.Object.SetActive(mBook.ShowsBefore);

    void BtnEvt_HandOk()
    {
        mCurSelectTime = -1;
        if (!mBook.IsFull)
        {
            mViewObj.TimeText.Value = "";
            Root.Window_UpTips.InitTips("需要将技能选择完", Color.Red);
            return;
        }
        TDebug.Log("选择完毕");
        mBook.Before = [.. mBook.Chosen];
        Send();
    }

    /// <summary>The last order, which may be the one just chosen.</summary>
    void Send()
    {
        mCurSelectTime = -1;
        GameClient.Instance.Ask(MessageBridge.Instance.C2S_BattleHand([.. mBook.Before.Select(spell => spell.Idx)]));
    }

    protected override void Step()
    {
        if (mCurSelectTime < 0)
            return;
        var limit = GameConstUtils.max_battle_hand_wait;
        if (mCurSelectTime < limit)
        {
            mViewObj.TimeText.Value = $"剩余{limit - (int)mCurSelectTime}秒";
            if (!Window_Guide.IsGuiding)
                mCurSelectTime += Clock.Delta; // who is still being told how it goes need not hurry
            return;
        }
        mBook.ChooseRest();
        BtnEvt_HandOk();
    }

    /// <summary>The next actions have come, and the battle goes on.</summary>
    public void GetBattleLog()
    {
        Root.IsLoading = false;
        mViewObj.BgRoot.SetActive(false);
        BattleMgr.PLAY_TIME_SCALE = mLastBattleSpeed;
    }

    public void BattleEnd() => mLastBattleSpeed = 1;
}
