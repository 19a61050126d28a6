using Engine;

namespace Client;

/// <summary>A building in which people make something by the hour, until there is no more room.</summary>
public sealed class Window_WorldCreatorCompanionMat : SiteWindow
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button Mask, BtnQA;
        public Text TextTitle, TextLevel, TextCondition, TextDesc, TextMatName, TextMatDesc, TextMatNum, TextMatGetNum, TextSourcePerHour, TextTime;
        public TextButton BtnLevelUp, BtnDestory, BtnGetReward;
        public Image IconLand, IconBuilding, IconMat;
        public ProgressScrollFilled Store;
    }

    const long Hour = 3_600_000;

    ViewObj mViewObj => field ??= new(mViewBase);
    int mSourceRatio, mItemIdx;

    public void OpenWindow(int pos, Action? del) => OpenSite(pos, del);

    protected override void Init()
    {
        var v = mViewObj;
        v.Mask.SetOnClick(CloseWindow);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_companion_source"));
        v.BtnDestory.SetOnAduioClick(BtnEvt_Destory);
        if (Row is not { } row) return;
        (mItemIdx, mSourceRatio) = (row.ItemId, YieldOf(row, Site.BuildingLevel));
        v.TextTitle.Value = row.Name;
        v.TextDesc.Value = row.Desc;
        v.TextSourcePerHour.Value = $"产出效率：{mSourceRatio}/小时";
        var item = Table<Item>.Get(mItemIdx);
        (v.TextMatName.Value, v.TextMatDesc.Value) = (item?.Name ?? "", item?.Desc ?? "");
        v.IconMat.ShowGoods(new GoodsDrop(mItemIdx, 1, Loot.LootType.Item));
        ShowPlace(v.IconLand, v.IconBuilding);
        v.BtnGetReward.SetOnAduioClick(() => BtnEvt_GetCompanionMat(row.Idx));
        InitBuildingLevel(v.TextLevel, v.TextCondition, v.BtnLevelUp);
        FreshCurSource();
    }

    void FreshCurSource()
    {
        mViewObj.TextMatNum.Value = $"已拥有数量：{State.GetItemNum(mItemIdx)}";
        FreshTime();
    }

    void FreshTime()
    {
        var (v, start, full) = (mViewObj, State.CompanionAccessor.GetLastCompanionRewardTime(Site.Building), GameConstUtils.sage_reward_max_time);
        var time = start == 0 ? 0 : Math.Min(Now - start, full);
        var (waiting, room) = (mSourceRatio * (time / Hour), mSourceRatio * (full / Hour));
        v.TextTime.Value = $"累计时间：{TUtility.TimeSecondsToDayStr_LCD((int)(time / 1000))}";
        v.TextMatGetNum.Value = $"待收取数量：{waiting}/{room}";
        v.Store.Fresh(room == 0 ? 0 : (float)waiting / room, "");
        v.BtnGetReward.Enable(start != 0 && time >= GameConstUtils.sage_reward_min_time);
    }

    protected override void Step() { if (IsOpened && Clock.Frame % 30 == 0) FreshTime(); }

    void BtnEvt_GetCompanionMat(int idx) => Ask<S2C_CompanionResReward>(MessageBridge.Instance.C2S_CompanionResReward(idx), reply =>
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
        FreshCurSource();
        FreshMap();
    });
}
