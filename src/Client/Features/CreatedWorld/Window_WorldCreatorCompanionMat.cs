/*
 * Shows a building that yields an item by the hour and lets the player collect what has gathered.
 * Init reads the site's row and keeps its item and hourly yield in two fields, which
 * FreshCurSource and FreshTime then draw from, so Init has to come first. The waiting amount is
 * not counted up here: FreshTime works it out anew from the clock and the last reward time.
 * Collecting goes through the server, and its reply redraws the window and the map.
 */
using Engine;

namespace Client;

/// <summary>A building in which people make something by the hour, until there is no more room.</summary>
public sealed class Window_WorldCreatorCompanionMat : SiteWindow
{
    public sealed class ViewObj(UIViewBase view) : SiteObj(view)
    {
        public Button BtnQA;
        public Text TextTitle;
        public Text TextDesc;
        public Text TextMatName;
        public Text TextMatDesc;
        public Text TextMatNum;
        public Text TextMatGetNum;
        public Text TextSourcePerHour;
        public Text TextTime;
        public TextButton BtnDestory;
        public TextButton BtnGetReward;
        public Image IconLand;
        public Image IconBuilding;
        public Image IconMat;
        public ProgressScrollFilled Store;
    }

    /// <summary>
    /// In milliseconds, the unit in which Now and the reward times are compared here.
    /// </summary>
    const long Hour = 3_600_000;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override SiteObj Page => mViewObj;
    int mSourceRatio;
    int mItemIdx;

    public void OpenWindow(int pos, Action? del) => OpenSite(pos, del);

    protected override void Init()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_companion_source"));
        v.BtnDestory.SetOnAduioClick(BtnEvt_Destory);
        if (Row is not { } row)
            return;
        mItemIdx = row.ItemId;
        mSourceRatio = YieldOf(row, Site.BuildingLevel);
        v.TextTitle.Value = row.Name;
        v.TextDesc.Value = row.Desc;
        v.TextSourcePerHour.Value = $"产出效率：{mSourceRatio}/小时";
        var item = Table<Item>.Get(mItemIdx);
        v.TextMatName.Value = item?.Name ?? "";
        v.TextMatDesc.Value = item?.Desc ?? "";
        v.IconMat.ShowGoods(new GoodsDrop(mItemIdx, 1, Loot.LootType.Item));
        ShowPlace(v.IconLand, v.IconBuilding);
        v.BtnGetReward.SetOnAduioClick(() => BtnEvt_GetCompanionMat(row.Idx));
        InitBuildingLevel();
        FreshCurSource();
    }

    void FreshCurSource()
    {
        mViewObj.TextMatNum.Value = $"已拥有数量：{State.GetItemNum(mItemIdx)}";
        FreshTime();
    }

    protected override void FreshTime()
    {
        var v = mViewObj;
        var start = State.CompanionAccessor.GetLastCompanionRewardTime(Site.Building);
        var full = GameConstUtils.sage_reward_max_time;
        // A start of 0 stands for no running collection, so the time stays 0 and the button below
        // is disabled. Otherwise the time stops growing at the maximum.
        var time = start == 0 ? 0 : Math.Min(Now - start, full);
        // Only whole hours count. With a yield of 5 per hour, 2 h 59 min give 5 × 2 = 10.
        var waiting = mSourceRatio * (time / Hour);
        var room = mSourceRatio * (full / Hour);
        v.TextTime.Value = $"累计时间：{TUtility.TimeSecondsToDayStr_LCD((int)(time / 1000))}";
        v.TextMatGetNum.Value = $"待收取数量：{waiting}/{room}";
        // A yield of 0 makes room 0 as well, and 0/0 would hand NaN to the bar.
        v.Store.Fresh(room == 0 ? 0 : (float)waiting / room, "");
        v.BtnGetReward.Enable(start != 0 && time >= GameConstUtils.sage_reward_min_time);
    }

    void BtnEvt_GetCompanionMat(int idx) => Ask<S2C_CompanionResReward>(MessageBridge.Instance.C2S_CompanionResReward(idx), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
            FreshCurSource();
            FreshMap();
        });
}
