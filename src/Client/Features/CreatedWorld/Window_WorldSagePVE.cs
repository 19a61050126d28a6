/*
 * Shows the sages of the week with the life they have left, and takes the player's challenges,
 * purchases of further tries and reward. Init draws everything from the accessor's state and runs
 * again after a fight or a purchase. It splits the table into ordinary sages and the last one,
 * whose panel appears only when the others are down. Challenges and purchases first pass AreAway,
 * which checks the opening hours; the reward does not.
 */
using Engine;

namespace Client;

/// <summary>The week's sages, whom everybody asks for a lesson. The last one comes when the others are down.</summary>
public sealed class Window_WorldSagePVE : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemSageBossInfo;
        public SceneNode RootItem;
        public Text TextTask;
        public Text TextChallengeNum;
        public TextButton BtnGetReward;
        public TextButton BtnAddChallenge;
        public FinalBoss PanelFinalBoss;
        public Button BtnQA;
    }

    public sealed class BossObj : SmallViewObj
    {
        public Text TextName;
        public Text TextLevel;
        public Text TextHp;
        public Text TextFirstName;
        public TextButton BtnChallenge;
        public Image Figure;
        public Image Hp;
    }

    public sealed class FinalBoss : SmallViewObj
    {
        public Text TextTitle;
        public Text TextLevel;
        public Text TextPlayer;
        public ProgressScrollFilled HpScrollbar;
        public TextButton BtnChallenge;
    }

    static readonly string[] figures = ["fig-npc-elder", "fig-npc-scholar", "fig-npc-hermit", "fig-npc-sect-leader"];

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<BossObj> mBossObjs = [];
    static SageBossAccessor Sages => State.SageBossAccessor;

    /// <summary>
    /// BossIndex counts from zero and the level from one, so index 0 is level 1.
    /// </summary>
    static int Level => Sages.BossIndex + 1;

    /// <summary>What is left of its life, in per cent.</summary>
    static int Remains(SageBoss boss) => Sages.GetBossRemainHp(boss.Idx, boss.MaxHp);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        var challenges = Sages.GetSageBossMaxChallengeNum();
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_sage_pve"));
        v.TextTask.Value = $"击败{Level}级宙斯";
        v.BtnGetReward.SetOnAduioClick(BtnEvt_GetReward);
        v.BtnGetReward.Enable(Sages.CanGetReward());
        v.TextChallengeNum.Value = $"可挑战次数：{challenges}";
        // More tries can be bought only when none are left, and only as often as the price list
        // has entries: with three prices, the button is disabled after the third purchase.
        v.BtnAddChallenge.Enable(challenges < 1 && Sages.SageBossChallengeBuy < GameConstUtils.sage_boss_challenge_diamond.Length);
        v.BtnAddChallenge.SetOnAduioClick(BtnEvt_AddChallengeNum);

        var all = SageBoss.SageBossFetcher.GetSageBossAllNoCopy();
        var bosses = all.FindAll(boss => !boss.IsBoss);
        // Less than 1 per cent counts as beaten, here as on the buttons.
        var areDown = bosses.TrueForAll(boss => Remains(boss) < 1);
        ShowBosses(bosses);
        // The last sage is passed on only while it has life left itself. Null stands both for
        // others still standing and for a last one already beaten, and hides the panel.
        ShowLast(areDown ? all.Find(boss => boss.IsBoss && Remains(boss) > 0) : null, challenges >= 1);
    }

    void ShowBosses(List<SageBoss> bosses) =>
        Fill(mBossObjs, mViewObj.Part_ItemSageBossInfo, mViewObj.RootItem, [.. bosses.Index()], (row, entry) =>
        {
            var boss = entry.Item;
            var remains = Remains(boss);
            row.TextName.Value = boss.Name;
            // The level shown does not go past the entries in MaxHp: at level 12 with 10 entries
            // it reads 10.
            row.TextLevel.Value = $"{Math.Min(boss.MaxHp.Length, Level)}";
            row.TextHp.Value = $"{remains}%";
            row.TextFirstName.Value = Sages.GetMVPStr(boss.Idx);
            // The pictures repeat when there are more sages than figures: the one at position 5
            // gets 5 % 4 = 1.
            row.Figure.Sprite = figures[entry.Index % figures.Length];
            // The bar takes a share from 0 to 1, so 45 per cent become 0.45. Dividing by a float
            // keeps the fraction that whole numbers would lose.
            row.Hp.Fill = remains / 100f;
            row.BtnChallenge.TextBtn!.Value = remains < 1 ? "已击败" : "挑战";
            row.BtnChallenge.Enable(remains >= 1);
            row.BtnChallenge.SetOnAduioClick(() => BtnEvt_ChallengeBoss(boss.Idx));
        });

    /// <param name="last">none while others still stand</param>
    void ShowLast(SageBoss? last, bool canChallenge)
    {
        // Set before the return, so that a panel from an earlier call disappears when there is no
        // last sage to show.
        mViewObj.PanelFinalBoss.View.Object.SetActive(last != null);
        if (last == null)
            return;
        var p = mViewObj.PanelFinalBoss;
        p.TextTitle.Value = $"{last.Name}来袭";
        p.TextLevel.Value = $"当前等级：{Level}级";
        p.TextPlayer.Value = $"最强玩家：{Sages.GetMVPStr(last.Idx)}";
        p.HpScrollbar.Fresh(Remains(last) / 100f, $"{Remains(last)}%", "剩余血量");
        p.BtnChallenge.Enable(canChallenge);
        p.BtnChallenge.SetOnAduioClick(() => BtnEvt_ChallengeBoss(last.Idx));
    }

    /// <summary>Tells the player when the sages are not there.</summary>
    static bool AreAway()
    {
        // Both limits belong to the opening hours: at exactly StartTime or EndTime the method
        // returns false and the caller goes on. Otherwise the message is already out, and the
        // caller only has to stop.
        if (Now < Sages.StartTime)
            Refuse("异界周一12点开启");
        else if (Now > Sages.EndTime)
            Refuse("异界已关闭");
        else
            return false;
        return true;
    }

    void BtnEvt_ChallengeBoss(int idx)
    {
        if (AreAway())
            return;
        Ask<S2C_EnterCrossSagePVE>(MessageBridge.Instance.C2S_EnterCrossSagePVE(idx), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
            // A fight can change life, tries and reward at once, and may bring on the last sage,
            // so the whole window is redrawn.
            Init();
            SiteWindow.Note(CreatroSystemMsg.SageBossBattle, Table<SageBoss>.Get(idx)?.Name ?? "", $"{reply.Damage}");
        });
    }

    void BtnEvt_AddChallengeNum()
    {
        if (AreAway())
            return;
        var cost = Sages.GetBuyChallengeCostDiamond();
        // The price is checked before the question is put, and the request goes out only when the
        // player confirms.
        if (CanPay(WealthType.Diamond, cost))
            Root.MessageBox.ShowInfo_HaveCancel($"是否消耗{cost}仙玉增加挑战次数？", () =>
                Ask<S2C_CrossSageBuyChallenge>(MessageBridge.Instance.C2S_CrossSageBuyChallenge(), _ => Init())
            );
    }

    void BtnEvt_GetReward() => Ask<S2C_CrossSageReward>(MessageBridge.Instance.C2S_CrossSageReward(), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
            LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.SagePoint, reply.SagePoint, "");
            // Only the button is refreshed, since a reward changes neither the sages nor the tries
            // shown here.
            mViewObj.BtnGetReward.Enable(Sages.CanGetReward());
            SiteWindow.Note(reply.HaveMvp ? CreatroSystemMsg.SageBossEndMVP : CreatroSystemMsg.SageBossEnd, $"{reply.SagePoint}");
        });
}
