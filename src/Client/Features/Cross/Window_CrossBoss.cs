/*
 * Shows one boss of the realm war, either the kind to attack or the kind to hold out against.
 * OpenWindow stores the two flags first, since what is drawn afterwards picks its data by them.
 * While the boss exists there is a player ranking and a challenge button; otherwise the realms'
 * points are listed. Step renews the countdown each second, and FreshMyInfo renews the player's
 * own result when a battle ends.
 */
using Engine;

namespace Client;

/// <summary>A beast that bars the way: everybody may try, and the realms are ranked by what that did.</summary>
public sealed class Window_CrossBoss : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextBossTitle;
        public Text TextType;
        public Text TextTime;
        public Text TextTitle;
        public Text TextDamage;
        public Text TextRank;
        public Text TextPoint;
        public Text TextChallengeNum;
        public SceneObject Panel_Challenge;
        public SceneObject Panel_ServerRank;
        public SceneObject Part_ItemCrossBossRank;
        public SceneObject Part_CrossBossSeverRank;
        public SceneObject TextNull;
        public SceneNode GridRank;
        public SceneNode GridServer;
        public TextButton BtnChallenge;
        public Button BtnMask;
        public Button BtnQA;
        public Image Boss;
    }

    public sealed class PlayerRank : SmallViewObj
    {
        public Text TextName;
        public Text TextRank;
        public Text TextNum;
        public Text TextServer;
    }

    public sealed class ServerRank : SmallViewObj
    {
        public Text TextNum;
        public Text TextServer;
        public Image Flag;
    }

    static readonly Color Red = new(216 / 255f, 0, 0);

    /// <summary>Ranks count from 0.</summary>
    const int LastToldRank = 1000;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<PlayerRank> mPlayerRankList = [];
    readonly List<ServerRank> mServerRankList = [];
    /// <summary>
    /// Chooses between the attack and defence halves of CrossBossInfo throughout. It changes only
    /// in OpenWindow, as does mIsBossExist, so a boss that comes or goes meanwhile does not switch
    /// the panels.
    /// </summary>
    bool mIsAtkBoss;
    bool mIsBossExist;

    static CrossBossInfo Info => State.CrossAccessor.CrossBossInfo;

    /// <param name="isBossExist">else the realms' points are shown</param>
    public void OpenWindow(bool isAtkBoss, bool isBossExist)
    {
        OpenWin();
        mIsAtkBoss = isAtkBoss;
        mIsBossExist = isBossExist;
        var v = mViewObj;
        v.BtnMask.SetOnClick(CloseWindow);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_boss"));
        v.BtnChallenge.SetOnAduioClick(BtnEvt_Challenge);
        // Lets a new ranking redraw the list while the window stands open.
        Follow(PrefsSnapShotEventType.SnapshotCrossBossRank, FreshPlayerRank);

        v.TextType.Value = $"类型：{(isAtkBoss ? "进攻型" : "防守型")}";
        v.TextBossTitle.Value = isAtkBoss ? "魔物讨伐战" : "魔物抵御战";
        v.Boss.Sprite = isAtkBoss ? "fig-boss-guardian" : "fig-boss-dragon";
        v.Boss.Opacity = isBossExist ? 1 : .35f;
        v.Panel_Challenge.SetActive(isBossExist);
        v.Panel_ServerRank.SetActive(!isBossExist);
        // Only the list on the visible panel is filled; the other panel has just been hidden.
        if (isBossExist)
            FreshPlayerRank();
        else
            InitServerRank();
        FreshTime();
        FreshMyInfo();
    }

    void FreshPlayerRank()
    {
        var players = mIsAtkBoss ? Info.AtkBossPlayerRank : Info.DefBossPlayerRank;
        // The two kinds are measured differently: attacks by damage, defence by rounds endured.
        // TextDamage follows the same split.
        mViewObj.TextTitle.Value = mIsAtkBoss ? "伤害" : "回合";
        mViewObj.TextNull.SetActive(players.Count == 0);
        // The rows keep the order of the ranking received, and the place is the index plus one;
        // nothing is sorted here.
        Fill(mPlayerRankList, mViewObj.Part_ItemCrossBossRank, mViewObj.GridRank, [.. players.Index()], (row, player) =>
        {
            row.TextName.Value = player.Item.PlayerName;
            row.TextRank.Value = $"{player.Index + 1}";
            row.TextNum.Value = TUtility.GetLargerNumStr(player.Item.Num);
            row.TextServer.Value = ServerSetting.GetServerName(player.Item.ServerIdx);
        });
    }

    void InitServerRank() =>
        Fill(
            mServerRankList,
            mViewObj.Part_CrossBossSeverRank,
            mViewObj.GridServer,
            [.. mIsAtkBoss ? Info.AtkServerScoreDic : Info.DefServerScoreDic],
            (row, server) =>
            {
                // The key is the server and the value its points. The flag takes its tint from the
                // city window, so a realm has the same colour in both.
                row.TextServer.Value = ServerSetting.GetServerName(server.Key);
                row.TextNum.Value = TUtility.GetLargerNumStr(server.Value);
                row.Flag.Tint = WindowBig_CrossCity.Colour(server.Key);
            }
        );

    void FreshTime()
    {
        // An existing boss counts down to its end, an absent one to its next coming, each with
        // separate times for attack and defence.
        var until = (mIsBossExist, mIsAtkBoss) switch
        {
            (true, true) => Info.AtkBossEndTime,
            (true, false) => Info.DefBossEndTime,
            (false, true) => Info.NextAtkBossFreshTime,
            (false, false) => Info.NextDefBossFreshTime,
        };
        // Times are in milliseconds: 90,500 left is passed on as 90 seconds, and anything below 1
        // reads as zero instead of going negative.
        var left = until - Now < 1 ? "0秒" : TUtility.GetStringTime((until - Now) / 1000);
        // The end of the boss's returns matters only while it is absent, and then it replaces the
        // countdown.
        mViewObj.TextTime.Value = mIsBossExist
            ? $"剩余存在时间：{left}"
            : $"剩余刷新时间：{(Info.IsBossFreshEnd(mIsAtkBoss) ? "已结束" : left)}";
    }

    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            FreshTime();
    }

    // ---- the player

    void FreshMyInfo()
    {
        var v = mViewObj;
        v.TextDamage.Value = mIsAtkBoss ? $"我的伤害：{TUtility.GetLargerNumStr(Info.AtkBossDamage)}" : $"我的回合：{Info.DefBossRound}";
        // A negative rank means not listed; a rank of 0 is shown as 1.
        var rank = mIsAtkBoss ? Info.DamageRank : Info.DefendRank;
        var place =
            rank < 0 ? "暂未入榜"
            : rank > LastToldRank ? "999+"
            : $"{rank + 1}";
        v.TextRank.Value = $"当前排行：{place}";
        v.TextPoint.Value = $"本周个人战功：{Info.CrossBossPoint}";

        // who bears a title fights for the cities
        var left = GameConstUtils.num_cross_boss_challenge - (mIsAtkBoss ? Info.AtkBossBattleNum : Info.DefBossBattleNum);
        // A title bars the player from this battle. The cases below run from the strongest reason
        // down, so a titled player with no tries left is told about the title, not the tries.
        var isTitled = Player.isCanEnterCrossCity();
        (v.TextChallengeNum.Value, v.TextChallengeNum.Color) =
            !mIsBossExist ? ("", Color.Black)
            : isTitled ? ("普通称号玩家可挑战", Red)
            : left < 1 ? ("次数已用完", Red)
            : ($"剩余次数：{left}", Color.Black);
        // Must agree with the text above: the button works only in the last case, with a boss
        // present, no title and a try left.
        v.BtnChallenge.Enable(mIsBossExist && !isTitled && left > 0);
    }

    /// <summary>The server answers with the battle itself.</summary>
    void BtnEvt_Challenge()
    {
        // Set before the request, because the answer starts the battle and the callback has to be
        // waiting when it ends. The window may be closed by then, hence the test.
        BattleMgr.Instance.SetPveEndCallback(_ =>
        {
            if (IsOpened)
                FreshMyInfo();
        });
        GameClient.Instance.Ask(MessageBridge.Instance.C2S_EnterCrossBossPVE(mIsAtkBoss));
    }
}
