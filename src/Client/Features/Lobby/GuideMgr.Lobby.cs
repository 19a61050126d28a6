/*
 * Decides whether a lobby button carries a badge and keeps that badge up to date. Fresh hides the
 * old badge, stops at a locked module, asks Waits about the present state and then registers
 * listeners that light the badge when an event comes later. Waits joins a button's stored mark
 * with live player state, so a badge can show without any mark. Events only light a badge; putting
 * it out takes another call of Fresh.
 */
using Engine;

namespace Client;

// the badges of the lobby's buttons
public sealed partial class GuideMgr
{
    /// <summary>Draws the badge of a lobby button, now and when one of its events comes.</summary>
    /// <returns>whether the button's module is open</returns>
    public BadgeStatus Fresh(GuidePointUI pointTy, SceneNode pointTrans)
    {
        BadgeTips.SetBadgeViewFalse(pointTrans);
        ModuleType? module = pointTy switch
        {
            GuidePointUI.Lobby_CaveBtn => ModuleType.module_cave,
            GuidePointUI.Lobby_RankBtn => ModuleType.module_rank,
            GuidePointUI.Lobby_ShopBtn => ModuleType.module_shop,
            GuidePointUI.Lobby_ActivityBtn => ModuleType.module_activity,
            GuidePointUI.Lobby_InventoryBtn => ModuleType.module_inventory,
            _ => null,
        };
        // A point without a module gives null and skips this check. A locked button leaves with
        // its badge hidden and no listener registered, so Fresh has to run again after the module
        // has opened.
        if (module is { } needed && CheckIsModuleLock(needed))
            return BadgeStatus.NoOpen;

        if (Waits(pointTy))
            Show();
        switch (pointTy)
        {
            case GuidePointUI.Lobby_WorldBtn:
                On(EvtType.MapEventCanReward, EvtListenerType.MapEventCanReward);
                On(EvtType.TravelNewSite, EvtListenerType.TravelNewSite);
                On(EvtType.TravelNewEvent, EvtListenerType.TravelNewEvent);
                break;
            case GuidePointUI.Lobby_CaveBtn:
                On(EvtType.ProductFinish, EvtListenerType.ProductFinish);
                // Unlike On, this listener asks again when the event comes, because a gained level
                // does not by itself mean that a retreat is possible.
                AppEvtMgr.Instance.Register(
                    new(EvtType.LevelUp),
                    EvtListenerType.CanRetreat,
                    _ =>
                    {
                        if (Player.CanRetreat())
                            Show();
                    },
                    true
                );
                break;
            case GuidePointUI.Lobby_ActivityBtn:
                On(EvtType.PrestigeTaskFinish, EvtListenerType.FreshBadge);
                break;
        }
        return BadgeStatus.Normal;

        void Show()
        {
            // The listeners hold on to the node, and an event may come after it has been
            // destroyed.
            if (pointTrans.Object.IsAlive())
                BadgeTips.SetBadgeView(pointTrans, -15, -25);
        }
        void On(EvtType evt, EvtListenerType slot) => AppEvtMgr.Instance.Register(new(evt), slot, _ => Show(), true);
    }

    /// <summary>Something waits for the player behind this button.</summary>
    bool Waits(GuidePointUI point)
    {
        var marked = GetUIStatus(point) == BadgeStatus.ShowBadge;
        // The cave, head, VIP and sect buttons ignore the stored mark: setting their point to
        // Normal does not put the badge out, only a change of the live state does.
        return point switch
        {
            GuidePointUI.Lobby_WorldBtn => marked || Player.HasInsight(inHeaven: true),
            GuidePointUI.Lobby_RoleInfoBtn => marked || State.FormatAccessor.IsRuleUnlockFinish(Now),
            GuidePointUI.Lobby_CaveBtn => State.GetCurSitStartTime() == 0
                || State.GetCaveCanLevelUp()
                || State.RetreatFinish()
                || State.GodhoodAccessor.IsGodChallenge
                || Player.CanRetreat(),
            GuidePointUI.Lobby_RankBtn => marked || State.CanGetAchieveReward(),
            GuidePointUI.Lobby_ActivityBtn => marked || State.CanGetPVPReward(),
            GuidePointUI.Lobby_ShopBtn or GuidePointUI.Lobby_InventoryBtn => marked,
            GuidePointUI.Lobby_HeadBtn => State.HaveMailNoOpened(),
            GuidePointUI.Lobby_VipBtn => Player.CanGetVipReward(),
            GuidePointUI.Lobby_SectBtn => Player.HasInsight(inHeaven: false) || WindowBig_Sect.HasChildNews,
            _ => false,
        };
    }
}
