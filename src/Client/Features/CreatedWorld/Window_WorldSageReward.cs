/*
 * Shows the player's sage rank, points and stat bonuses, and a scrolling list of level gifts to
 * claim. OpenWindow writes the header from the level reached, then InitReward loads the gift
 * levels and the one that can be claimed now. The scroller calls FreshScrollItem with an index
 * into that list. A claim goes to the server, and its reply shows the drops and runs InitReward
 * again.
 */
using Engine;

namespace Client;

/// <summary>The level that the sage power has reached, what it adds, and a gift for every second one.</summary>
public sealed class Window_WorldSageReward : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemSageReward;
        public Text TextRank;
        public Text TextSageExp;
        public Text TextHp;
        public Text TextAttack;
        public Text TextPhyDef;
        public Text TextMagicDef;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public Button BtnQA;
    }

    public sealed class RewardObj : ItemIndexObj
    {
        public Text TextLevel;
        public Text TextReward;
        public TextButton BtnGetReward;
        public SceneObject TextGot;
        public Image Icon;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<SageLevel> mSageLevels = [];
    /// <summary>
    /// Null when there is nothing to claim; no Sort equals null, so no row's button is enabled
    /// then.
    /// </summary>
    SageLevel? mCurCanRewardedSageLevel;
    static int Rewarded => State.WorldCreatorAccessor.SageLevelRewardedLevel;
    static SageLevel? Reached => SageLevel.SageLevelFetcher.GetSageLevelByCopy(Player.SagePoint);

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        var rank = State.WorldCreatorAccessor.SagePointRank;
        var level = Reached;
        // Ranks count from 0 and a negative one means unplaced: 0 is written as 1, -1 as 999+.
        v.TextRank.Value = $"圣域排名：{(rank < 0 ? "999+" : rank + 1)}";
        v.TextSageExp.Value = $"圣域之力：{Player.SagePoint}";
        v.TextHp.Value = $"生命：{level?.Hp ?? 0}";
        v.TextAttack.Value = $"攻击：{level?.Attack ?? 0}";
        v.TextPhyDef.Value = $"物防：{level?.DefPhysical ?? 0}";
        v.TextMagicDef.Value = $"法防：{level?.DefMagic ?? 0}";
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_sage_level"));
        InitReward();
    }

    void InitReward()
    {
        // Sort 0 stands for no level reached. This field and the list below must both be set
        // before Scroller.Init, because drawing a row reads them.
        mCurCanRewardedSageLevel = SageLevel.SageLevelFetcher.GetCanRewarderSageLevelNoCopy(Rewarded, Reached?.Sort ?? 0);
        mSageLevels = SageLevel.SageLevelFetcher.GetSageLevelRewardAllNoCopy();
        mViewObj.Scroller.Init(FreshScrollItem, mSageLevels.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<RewardObj>(mViewObj.RootItem, mViewObj.Part_ItemSageReward, index);
        var level = mSageLevels[index];
        // Rewarded is the highest Sort already claimed, so one number settles all rows: with 4,
        // the rows of Sort 2 and 4 are got and 6 is not.
        var isGot = level.Sort <= Rewarded;
        var isOpen = mCurCanRewardedSageLevel?.Sort == level.Sort;
        row.TextLevel.Value = level.Name;
        row.TextReward.Value = string.Join("  ", Loot.GetGoodsListString([level.GetLootId(Player.MySect)]));
        row.Icon.Sprite = mViewBase.GetCommon<string>($"{level.Sort}") ?? ""; // the layout has a picture for each level
        row.TextGot.SetActive(isGot);
        row.BtnGetReward.Object.SetActive(!isGot);
        // A row not yet got keeps its button, but only the level chosen in InitReward can be
        // pressed; the others show the plain label, disabled.
        row.BtnGetReward.TextBtn!.Value = isOpen ? "可领取" : "领取";
        row.BtnGetReward.Enable(isOpen);
        row.BtnGetReward.SetOnAduioClick(() => BtnEvt_GetReward(level.Sort));
    }

    void BtnEvt_GetReward(int sort) => Ask<S2C_CreatorSageLevelReward>(MessageBridge.Instance.C2S_CreatorSageLevelReward(sort), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
            InitReward();
        });
}
