/*
 * Shows the festival's beast with its health, the leaders in damage, the player's own damage and
 * the stage rewards. Init draws everything from the festival data and has itself called again when
 * a new snapshot of the beast arrives. Step renews the time and the battle button each second. The
 * stage follows from the damage that all have done together, and Waiting derives from it which
 * rewards can be collected.
 */
using Engine;
using SubFestivityType = Shared.SubFestivity.SubFestivityType;

namespace Client;

/// <summary>The festival's great beast, which everybody's children fight together.</summary>
public sealed class Window_ChildWorldBoss : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitle;
        public Text TextReward;
        public Text TextGotReward0;
        public Text TextGotReward1;
        public Text TextGotReward2;
        public Text TextGotReward3;
        public Text TextTime;
        public Text TextName0;
        public Text TextHurt0;
        public Text TextName1;
        public Text TextHurt1;
        public Text TextMyHurt0;
        public Text TextMyHurt1;
        public ProgressScrollFilled ProScrollRoot;
        public TextButton BtnGetReward;
        public TextButton BtnBattle;
        public Button BtnQA;
        public Part_NpcTex Figure;
        internal Text[] TextGotReward => [TextGotReward0, TextGotReward1, TextGotReward2, TextGotReward3];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    SubFestivity? mCurSubFestivity;

    static FestivityAccessor Festival => State.FestivityAccessor;

    /// <summary>The beast of the running festival.</summary>
    internal static SubFestivity? Beast =>
        SubFestivity.SubFestivityFetcher.GetSubFestivityCopyByType(SubFestivityType.ChildWorldBoss, Festival.FestivityId);
    /// <summary>
    /// Needs mCurSubFestivity: Init returns before using it when there is no beast, and Step tests
    /// for null first.
    /// </summary>
    int mCurBossStage => mCurSubFestivity!.GetWorldBossStage(Festival.CurBossSufferDamage);
    /// <summary>
    /// The stage counts what is already defeated: with 5 rewards, stages 0 to 4 are still fought
    /// and 5 means the end.
    /// </summary>
    bool IsBeaten => mCurBossStage >= mCurSubFestivity!.Reward.Length;

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    public void Init()
    {
        Follow(PrefsSnapShotEventType.SnapShotChildWorldBossInfo, Init);
        if ((mCurSubFestivity = Beast) is not { } beast)
            return;
        var v = mViewObj;
        v.BtnGetReward.SetOnAduioClick(BtnEvt_GetReward);
        v.BtnBattle.SetOnAduioClick(() => Root.Open<Window_FestivityPartner>()?.OpenWindow());
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_festivity_child_world_boss"));
        v.TextTitle.Value = beast.Name;
        FreshAccumulateReward();
        // After the last victory the stage lies one past the arrays, so it is held at the last
        // index for the lookups below.
        var stage = Math.Min(mCurBossStage, beast.Reward.Length - 1);
        if (IsBeaten)
            v.ProScrollRoot.Fresh(0, "敌人已被消灭殆尽", beast.HeroName[^1]);
        else
        {
            // Condition holds running totals of damage, not the health of single stages. With 1000
            // and 3000 and a damage of 1500 the stage is 1: before is 1000, health 2000 and left
            // 1500, so the bar stands at 0.75 and the text says 75.0%.
            var before = stage > 0 ? beast.Condition[stage - 1] : 0;
            var health = beast.Condition[stage] - before;
            var left = beast.Condition[stage] - Festival.CurBossSufferDamage;
            // Both shares are divided as double; whole numbers would give 0 for anything but a
            // full bar.
            v.ProScrollRoot.Fresh(
                (float)(left / (double)health),
                $"{TUtility.GetLargerNumStrLong(left)}（{left * 100 / (double)health:f1}%）",
                beast.HeroName[stage]
            );
        }
        v.Figure.Object.SetActive(!IsBeaten);
        // A stage without a hero id, or a hero missing from the table, gives an empty icon name
        // and no exception.
        v.Figure.Init(this, Table<Hero>.Get(beast.HeroId.ElementAtOrDefault(stage))?.Icon ?? "");
        v.TextReward.Value = beast.GetCurStageBossReward(mCurBossStage);
        Show(v.TextName0, v.TextHurt0, Festival.FirstDamgeTotal);
        Show(v.TextName1, v.TextHurt1, Festival.FirstDamgeOnce);
        v.TextMyHurt0.Value = TUtility.GetLargerNumStrLong(Festival.ChildWorldBossDamageAll);
        v.TextMyHurt1.Value = TUtility.GetLargerNumStr(Festival.ChildWorldBossDamageOnce);
        FreshTime();
    }

    /// <summary>
    /// Without a leader a placeholder takes the name's place and the damage is blanked, so no older
    /// entry stays visible.
    /// </summary>
    static void Show(Text name, Text hurt, WorldBossDamgeRankItem? leader) =>
        (name.Value, hurt.Value) = leader == null ? ("暂无人入榜", "") : (leader.PlayerName, TUtility.GetLargerNumStrLong(leader.Damge));

    // ---- time

    protected override void Step()
    {
        if (IsOpened && mCurSubFestivity != null && Clock.EachSecond)
            FreshTime();
    }

    void FreshTime()
    {
        var v = mViewObj;
        var beast = mCurSubFestivity!;
        var now = Now;
        // Times are in milliseconds and are divided by 1000 for the seconds that GetStringTime
        // gets. The start and end moments themselves count as running, as they do for the button
        // below.
        v.TextTime.Value =
            now < beast.StartTime ? $"距活动开始还有：{TUtility.GetStringTime((beast.StartTime - now) / 1000)}"
            : now > beast.EndTime ? "活动已结束"
            : $"活动剩余时间：{TUtility.GetStringTime((beast.EndTime - now) / 1000)}";
        v.BtnBattle.Enable(!IsBeaten && beast.StartTime <= now && now <= beast.EndTime);
        // Once the festival is over Waiting is empty, so the reward button and its text must
        // follow even if the window was open all the time.
        if (Festival.IsOver)
            FreshAccumulateReward();
    }

    // ---- rewards of the stages

    /// <summary>Those that are won and not taken. After the festival they come by mail.</summary>
    List<int> Waiting => Festival.IsOver ? [] : [.. mCurSubFestivity!.Reward.Take(mCurBossStage).Skip(Festival.BossRewardNum)];

    void FreshAccumulateReward()
    {
        // Rewards are taken in stage order, so skipping BossRewardNum leaves the uncollected ones:
        // with 3 stages won and 1 reward taken, those at index 1 and 2 remain.
        var waiting = Waiting;
        mViewObj.BtnGetReward.Enable(waiting.Count > 0);
        var goods = waiting.Count > 0 ? Loot.GetGoodsDropList(waiting).ConvertAll(drop => drop.GetString()) : ["当前无可领取奖励"];
        // Lines without goods are cleared, otherwise text from a longer list would remain.
        foreach (var (i, text) in mViewObj.TextGotReward.Index())
            text.Value = goods.ElementAtOrDefault(i) ?? "";
    }

    /// <summary>
    /// The list is worked out at the click, and the request is sent only from the callback that
    /// EnsureGetGoodsDrop is given.
    /// </summary>
    void BtnEvt_GetReward() => Loot.EnsureGetGoodsDrop(CallBack_GetAward, Waiting);

    void CallBack_GetAward() => Ask<S2C_GetChildWorldBossReward>(MessageBridge.Instance.C2S_GetChildWorldBossReward(), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "");
            FreshAccumulateReward();
        });
}
