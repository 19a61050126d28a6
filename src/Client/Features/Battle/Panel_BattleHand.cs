using Engine;

namespace Client;

/// <summary>In a battle by hand the player orders six spells, one for each of the next rounds, before the time is over.</summary>
public sealed class Panel_BattleHand : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_BattleSpellSelect, BgRoot;
        public SceneNode RootSelectItem, RootWaitSelectItem, WaitSelectRoot;
        public Text WaitSelectTitleText, SelectedTitleText, TimeText, RoundText;
        public TextButton BattleHandOkBtn, BtnOriginOrder;
    }

    public sealed class SpellItemObj : SmallViewObj
    {
        public TextButton BtnBg;
        public Text TextName;
    }

    /// <param name="OriginIndex">its place among those that can be chosen</param>
    sealed record SelectSpellItem(Spell MySpell, int OriginIndex);

    const int mMaxSpellBarNum = 6, FirstDefence = 3, Method = 5;

    ViewObj? mViewObj;
    readonly List<SpellItemObj> mWaitObjList = [], mSelectedObjList = [];
    Spell[] mWaitSeletSpellList = [];
    List<SelectSpellItem> mSelectSpellList = [], mLastSpellSelected = [];
    /// <summary>Seconds; negative while no countdown runs.</summary>
    float mCurSelectTime = -1;
    /// <summary>Comes back when the battle goes on.</summary>
    float mLastBattleSpeed = 1;

    public void Init(Spell?[] canSpellList, int roundNum, Window_Battle battleWin)
    {
        Object.SetActive(true);
        mViewObj ??= new(Object.Get<UIViewBase>()!);
        var v = mViewObj;
        v.BgRoot.SetActive(true);
        TDebug.Log("开始手操选择");
        mCurSelectTime = 0;
        v.RoundText.Value = $"第{roundNum}回合";
        v.SelectedTitleText.Value = "已选技能";
        v.WaitSelectTitleText.Value = "可选技能";
        if (roundNum == 0) mLastSpellSelected = [];
        mWaitSeletSpellList = [.. canSpellList.Select((spell, i) => (i == Method ? null : spell) ?? LSpell.SpellFetcher.GetSpellByCopy(GetNullNameByIndex(i))!)];
        FreshSelectSpellItem(mSelectSpellList = []);

        TAppUtility.Instance.AddViewInstantiate(mWaitObjList, v.Part_BattleSpellSelect, v.RootWaitSelectItem, mWaitSeletSpellList.Length);
        foreach (var (i, item) in mWaitObjList.Index())
        {
            item.BtnBg.On = true;
            item.TextName.Value = mWaitSeletSpellList[i].Name;
            item.BtnBg.SetOnClick(() => BtnEvt_HandItemClick(i, true));
        }
        v.BattleHandOkBtn.SetOnAduioClick(BtnEvt_HandOk);
        v.BtnOriginOrder.SetOnAduioClick(BtnEvt_OriginOrder);
        mLastBattleSpeed = BattleMgr.PLAY_TIME_SCALE;
        BattleMgr.PLAY_TIME_SCALE = 1;
        if (!Window_Guide.IsStepFinished(GuideTo.HandBattle)) Window_Guide.CheckGuide(GuideTo.HandBattle, v.WaitSelectRoot, null, () => { }, 0);
    }

    /// <summary>An empty place strikes or rests, and the method's always rests.</summary>
    public static int GetNullNameByIndex(int index) => index >= FirstDefence ? GameConstUtils.id_idle_spell : GameConstUtils.id_normal_attack_spell;

    void FreshSelectSpellItem(List<SelectSpellItem> order)
    {
        TAppUtility.Instance.AddViewInstantiate(mSelectedObjList, mViewObj!.Part_BattleSpellSelect, mViewObj.RootSelectItem, mMaxSpellBarNum);
        foreach (var (i, item) in mSelectedObjList.Index())
        {
            var chosen = order.ElementAtOrDefault(i);
            item.BtnBg.On = true;
            item.BtnBg.Interactable = chosen != null;
            item.TextName.Value = chosen?.MySpell.Name ?? $"第{i + 1}回合技能";
            item.BtnBg.SetOnClick(chosen == null ? null : () => BtnEvt_HandItemClick(i, false));
        }
        mViewObj.BtnOriginOrder.Object.SetActive(order.Count == 0 && SetSelectItemOrigin());
    }

    /// <summary>Shows the last order in the bars, pale.</summary>
    bool SetSelectItemOrigin()
    {
        foreach (var (last, item) in mLastSpellSelected.Zip(mSelectedObjList))
        {
            item.BtnBg.On = false;
            item.TextName.Value = last.MySpell.Name;
        }
        return mLastSpellSelected.Count > 0;
    }

    void BtnEvt_HandItemClick(int index, bool isEquip)
    {
        if (isEquip)
        {
            if (mSelectSpellList.Count >= mMaxSpellBarNum) return;
            mSelectSpellList.Add(new(mWaitSeletSpellList[index], index));
            mWaitObjList[index].BtnBg.On = false;
        }
        else
        {
            mWaitObjList[mSelectSpellList[index].OriginIndex].BtnBg.On = true;
            mSelectSpellList.RemoveAt(index);
        }
        FreshSelectSpellItem(mSelectSpellList);
    }

    // ---- sending

    void BtnEvt_HandOk()
    {
        mCurSelectTime = -1;
        if (mSelectSpellList.Count < mMaxSpellBarNum) { UIRootMgr.Instance!.Window_UpTips.InitTips("需要将技能选择完", Color.Red); return; }
        TDebug.Log("选择完毕");
        mLastSpellSelected = mSelectSpellList;
        Send();
    }

    void BtnEvt_OriginOrder()
    {
        if (mLastSpellSelected.Count < mMaxSpellBarNum) { UIRootMgr.Instance!.Window_UpTips.InitTips("上一轮已选技能信息错误", Color.Red); return; }
        mCurSelectTime = -1;
        Send();
    }

    void Send()
    {
        UIRootMgr.Instance!.IsLoading = true;
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_BattleHand([.. mLastSpellSelected.Select(item => item.MySpell.Idx)]));
    }

    protected override void Step()
    {
        if (mViewObj == null || mCurSelectTime < 0) return;
        var limit = GameConstUtils.max_battle_hand_wait;
        if (mCurSelectTime < limit)
        {
            mViewObj.TimeText.Value = $"剩余{limit - (int)mCurSelectTime}秒";
            mCurSelectTime += Clock.Delta;
            return;
        }
        for (var i = 0; i < mWaitSeletSpellList.Length; i++) if (!mSelectSpellList.Exists(item => item.OriginIndex == i)) BtnEvt_HandItemClick(i, true);
        BtnEvt_HandOk();
    }

    /// <summary>The next actions have come, and the battle goes on.</summary>
    public void GetBattleLog()
    {
        UIRootMgr.Instance!.IsLoading = false;
        mViewObj?.BgRoot.SetActive(false);
        BattleMgr.PLAY_TIME_SCALE = mLastBattleSpeed;
    }

    public void BattleEnd() => mLastBattleSpeed = 1;
}
