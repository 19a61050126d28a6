/*
 * Fills the reward window from the shared avatar state: the player's grade, the champion and four
 * reward rows. OpenWindow opens the window and runs Init, which writes the texts and sets the
 * buttons. Claiming a row sends its index to the server; the reply shows the gains and runs Init
 * again, so that the rows follow the state as it is then.
 */
using Engine;

namespace Client;

/// <summary>After the race: the champion, how far the own avatar has come, and what that pays.</summary>
public sealed class Window_AvatarRaceReward : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnTab0;
        public Text TextMyGrade;
        public Text TextChampionName;
        public SceneObject Panel_Bottom;
        public AwardItem Part_ItemAvatarRaceReward0;
        public AwardItem Part_ItemAvatarRaceReward1;
        public AwardItem Part_ItemAvatarRaceReward2;
        public AwardItem Part_ItemAvatarRaceReward3;
        /// <summary>
        /// The position in this array is the reward index: it picks the title and the amount, and
        /// is what the server is sent, so the order must stay.
        /// </summary>
        internal AwardItem[] awardItemList =>
            [Part_ItemAvatarRaceReward0, Part_ItemAvatarRaceReward1, Part_ItemAvatarRaceReward2, Part_ItemAvatarRaceReward3];
    }

    public sealed class AwardItem : SmallViewObj
    {
        public Text TextTitle;
        public Text TextDiamond;
        public TextButton BtnGetAward;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Init();
        mViewObj.Panel_Bottom.CheckAddComponent<Panel_AvatarBtn>().Init();
    }

    /// <summary>
    /// Knows neither a missing grade nor the champion; Init sorts those out before it asks here.
    /// </summary>
    static string GradeDesc(int grade) =>
        grade switch
        {
            < LastEight => "入围",
            <= Final => "八强",
            _ => "无",
        };

    static string AwardDesc(int index) =>
        index switch
        {
            0 => "培养奖励",
            1 => "入围奖励",
            2 => "八强奖励",
            3 => "冠军奖励",
            _ => "",
        };

    void Init()
    {
        var v = mViewObj;
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnTab0.TextBtn!.Value = AvatarAccessor.GetStageName(Avatar.RaceStage);
        v.BtnTab0.On = false;
        // The order counts: a negative grade means not entered and must be caught before
        // GradeDesc, whose first arm has no lower bound.
        var grade =
            Avatar.MyRaceGrade < 0 ? "未入围"
            : Avatar.IsSelfChampion ? "冠军"
            : GradeDesc(Avatar.MyRaceGrade);
        v.TextMyGrade.Value = $"我的成绩：{grade}";
        v.TextChampionName.Value = string.IsNullOrEmpty(Avatar.ChampionName)
            ? "获取冠军信息异常"
            : $"{Sect.GetSectName(Avatar.ChampionSect)}    {Avatar.ChampionName}";
        foreach (var (i, item) in v.awardItemList.Index())
        {
            item.TextTitle.Value = AwardDesc(i);
            // A row beyond the end of the reward array shows the default value instead of
            // throwing.
            item.TextDiamond.Value = $"{GameConstUtils.arry_avatar_race_reward.ElementAtOrDefault(i)}仙玉";
            var isGot = Avatar.IsGotReward(i);
            item.BtnGetAward.TextBtn!.Value = isGot ? "已领取" : "领取奖励";
            item.BtnGetAward.Enable(!isGot && Avatar.IsCanGetReward(i));
            item.BtnGetAward.SetOnAduioClick(() => BtnEvt_GetAward(i));
        }
    }

    void BtnEvt_GetAward(int index)
    {
        Ask<S2C_GetAvatarRaceReward>(MessageBridge.Instance.C2S_GetAvatarRaceReward(index), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "");
            // Whether a row counts as claimed is read from Avatar again; the reply gives only the
            // goods to show.
            Init();
        });
    }
}
