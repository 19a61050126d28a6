/*
 * Draws the weekly contest: a bar for each sect, the entries left, a countdown and the button that
 * claims the sect reward. OpenWindow draws all of it; after that Step renews the countdown each
 * second and, once the contest has begun or ended, redraws the bars and pulls the sect points. The
 * hours are kept as milliseconds into the week and are static, so they can be asked for without
 * the window. isShownOpen holds the state that was last drawn, which Step compares with the
 * present one.
 */
using Engine;

namespace Client;

/// <summary>The weekly contest for the holy lands: how rich each sect is, when it goes on, and what the own sect has won.</summary>
public sealed class Window_PVPResMapInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_PVPResSectPoint;
        public SceneNode ItemRoot;
        public Text TextDesc;
        public Text TextEnterNum;
        public Text TextActivityTime;
        public TextButton TBtnReward;
    }

    const int Never = -1;
    const int Sects = 6;

    /// <summary>So many times what a sect begins with fills its bar.</summary>
    const float FullAt = 2;
    /// <summary>
    /// Added to the wait once this week's end has passed. With a start at hour 100, an end at hour
    /// 110 and the clock at hour 120, the wait is 100 - 120 + 168 = 148 hours.
    /// </summary>
    const long Week = 7 * 86_400_000L;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<NumScrollTool> mMapItemList = [];
    bool isShownOpen;
    static ActivityAccessor Contest => State.ActivityData;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.TextEnterNum.Value = LobbyDialogue.GetDescStr(
            "desc_pvp_res_map_enter_num",
            $"{GameConstUtils.num_pvp_res_map_enter - Contest.pvpResMapNum}"
        );
        mViewObj.TBtnReward.SetOnAduioClick(BtnEvt_Reward);
        Fresh();
        FreshTime();
    }

    void Fresh()
    {
        var v = mViewObj;
        isShownOpen = IsInActivityTime();
        TAppUtility.Instance.AddMonoInstantiate(mMapItemList, v.Part_PVPResSectPoint, v.ItemRoot, Sects);
        foreach (var (i, rock) in mMapItemList.Index())
        {
            // A sect that has no entry in the list yet counts as one point.
            var share = i < Contest.pvpResSectPoint.Count ? Contest.pvpResSectPoint[i] : 1;
            // With a start of 1000, a sect at 1500 has the ratio 1.5: the text reads 150.00% and
            // the bar stands at 0.75. A start of zero or less gives 0 instead of a division by
            // zero.
            var ratio = GameConstUtils.num_pvp_res_map_start_point is > 0 and var start ? share / (float)start : 0;
            rock.Fresh(ratio / FullAt, $"{ratio * 100:f2}%", Sect.GetSectName((Sect.SectType)(i + 1)));
        }
        v.TextDesc.Value = LobbyDialogue.GetDescStr(isShownOpen ? "desc_pvp_res_map_opening" : "desc_pvp_res_map_no_open");
        // Session 0 is tested first, since a reward session that is also 0 would otherwise match
        // it and read as claimed.
        v.TBtnReward.TextBtn!.Value =
            Contest.pvpResMapSession == 0 ? "未开启"
            : isShownOpen ? "无法领奖"
            : Contest.pvpResMapRewardSession == Contest.pvpResMapSession ? "已领取"
            : "领奖";
    }

    // ---- its hours

    static long InWeek => Now - TUtility.GetCurrWeekOfDay(Now, 1);

    /// <summary>
    /// Both bounds are exclusive, so at the exact millisecond of the start or the end the contest
    /// counts as closed.
    /// </summary>
    public static bool IsInActivityTime() =>
        GameConstUtils.time_pvp_res_map_start != Never
        && GameConstUtils.time_pvp_res_map_start < InWeek
        && InWeek < GameConstUtils.time_pvp_res_map_end;

    /// <summary>Milliseconds until it ends, or begins.</summary>
    public static long GetActivityNextTime() =>
        IsInActivityTime()
            ? GameConstUtils.time_pvp_res_map_end - InWeek
            : GameConstUtils.time_pvp_res_map_start - InWeek + (InWeek >= GameConstUtils.time_pvp_res_map_end ? Week : 0);

    protected override void Step()
    {
        if (!IsOpened || !Clock.EachSecond)
            return;
        FreshTime();
        // While something loads the change is only put off: isShownOpen keeps the old value, so
        // the next second finds the difference again.
        if (isShownOpen == IsInActivityTime() || Root.IsLoading)
            return;
        // it has begun or ended: the server has a new number for it, or the last points
        Fresh();
        // The redraw just before has set isShownOpen, so the next second does not pull again.
        // Fresh is handed on to draw what the pull brings.
        Pull(PullInfoType.PVPResMapSectPoint, 0, Fresh);
    }

    void FreshTime()
    {
        var isOpen = IsInActivityTime();
        mViewObj.TextEnterNum.Object.SetActive(isOpen);
        // GetActivityNextTime does not look at Never itself, so a contest that is not planned must
        // be caught here.
        mViewObj.TextActivityTime.Value =
            GameConstUtils.time_pvp_res_map_start == Never
                ? ""
                : $"{(isOpen ? "离活动结束还剩" : "离下次活动开始还剩")}{TUtility.GetStringTime(GetActivityNextTime() / 1000)}";
    }

    void BtnEvt_Reward()
    {
        // Fresh leaves the button enabled in every state, so the click goes through the same cases
        // as its caption, in the same order.
        if (Contest.pvpResMapSession == 0 && Refuse("活动尚未开启"))
            return;
        if (IsInActivityTime() && Refuse("活动尚未结束，请结束后再来领取奖励"))
            return;
        if (Contest.pvpResMapRewardSession == Contest.pvpResMapSession && Refuse("你已经领取过奖励"))
            return;
        Ask<S2C_PVPResMapSectReward>(MessageBridge.Instance.C2S_PVPResMapSectReward(), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "你获得了圣地争夺战门派奖励");
            Fresh();
        });
    }
}
