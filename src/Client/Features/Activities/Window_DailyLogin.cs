/*
 * Lists the rewards of the daily sign-in, the next one first, and claims it. Show binds the
 * buttons and calls FreshItem, which fills mLoot for FreshScrollItem to draw, while FreshTime sets
 * the countdown and the claim button. Rows, button and claim all read the count Taken, so Answered
 * redraws both halves after a claim.
 */
using Engine;

namespace Client;

/// <summary>The sign-in of a festival: each day one takes the next reward.</summary>
public sealed class Window_DailyLogin : FestivityPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemLoginReward;
        public SceneNode ItemRoot;
        public TextButton BtnGetReward;
        public Text TextFestivalEndTime;
        public Text TextTitle;
        public Button BtnQA;
        public UIScroller Scroller;
    }

    public sealed class Part_ItemLoginRewardObj : ItemIndexObj
    {
        public Text TextDay;
        public Text TextReward;
        public Image Bg;
        public Image Icon;
        public Image ImgTip;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>The next one first, those taken last.</summary>
    List<Loot> mLoot = [];

    protected override SubFestivity.SubFestivityType Kind => SubFestivity.SubFestivityType.DailyLogin;
    static int Taken => Festival.DailyLoginRewardNum;

    public void OpenWindow()
    {
        OpenPage();
    }

    protected override void Show(SubFestivity activity)
    {
        var v = mViewObj;
        v.TextTitle.Value = activity.Name;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_festivity_daily_login"));
        v.BtnGetReward.SetOnAduioClick(() => BtnEvt_DailySign(activity));
        FreshItem(activity);
    }

    void FreshItem(SubFestivity activity)
    {
        var days = activity.Reward.Length;
        // Turns the list by Taken so that the next reward lands on index 0: with 7 days and Taken
        // 2, index 0 reads Reward[2] and index 6 reads Reward[1]. An empty Reward never reaches
        // the modulo.
        mLoot = [.. Enumerable.Range(0, days).Select(i => Table<Loot>.Get(activity.Reward[(i + Taken) % days])).OfType<Loot>()];
        mViewObj.Scroller.Init(FreshScrollItem, mLoot.Count);
        mViewObj.Scroller.ResetPostion();
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<Part_ItemLoginRewardObj>(mViewObj.ItemRoot, mViewObj.Part_ItemLoginReward, index);
        // Turns the index back into a day counted from 1: with 7 rows and Taken 2, index 0 is day
        // 3 and index 5 is day 1, already taken.
        var day = (index + Taken) % mLoot.Count + 1;
        var goods = Loot.GetGoodsDropList([mLoot[index].Idx]);
        var isTaken = day <= Taken;
        row.TextDay.Value = $"第{TUtility.GetRankNumStrLower(day)}天";
        row.Bg.Sprite = day == Taken + 1 ? "day-on" : "day";
        row.Icon.Sprite = goods.FirstOrDefault() is { } first ? TUtility.GetLootGoodsPicture(first).Icon : null;
        row.Icon.Opacity = isTaken ? .4f : 1;
        row.TextReward.Value = string.Join('\n', goods.Select(drop => drop.GetString()));
        row.ImgTip.Object.SetActive(isTaken);
    }

    protected override void FreshTime(SubFestivity activity)
    {
        mViewObj.TextFestivalEndTime.Value = TimeLeft(activity);
        // The first match wins, so the dates outrank the count. mLoot has to be filled before
        // this, as an empty list reads as all taken.
        var (words, open) =
            Now < activity.StartTime ? ("未开启", false)
            : Now > activity.EndTime ? ("已结束", false)
            : Taken >= mLoot.Count ? ("已领完", false)
            : Festival.IsDailyLoginGetReward ? ("已签到", false)
            : ("签到", true);
        mViewObj.BtnGetReward.TextBtn!.Value = words;
        mViewObj.BtnGetReward.Enable(open);
    }

    void BtnEvt_DailySign(SubFestivity activity)
    {
        // Taken doubles as the index of the next reward, so this keeps the lookup below in range.
        if (Taken < activity.Reward.Length)
            Loot.EnsureGetGoodsDrop(
                () => Ask<S2C_GetDailyLoginReward>(MessageBridge.Instance.C2S_GetDailyLoginReward(), Answered),
                [activity.Reward[Taken]]
            );
    }

    void Answered(S2C_GetDailyLoginReward reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "签到成功");
        // The gain is shown before this check, so it appears even with no activity left to redraw.
        if (Activity == null)
            return;
        FreshItem(Activity);
        FreshTime(Activity);
    }
}
