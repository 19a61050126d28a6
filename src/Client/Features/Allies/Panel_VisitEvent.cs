/*
 * Shows a partner's visit request and sends the player's answer to the server. Init looks up the
 * event and the partner by the ids in the accessor and keeps them in fields which the button
 * handlers read later, so it has to find both before a button is of use. The left button ends the
 * visit the default way, while the right one starts a fight or hands in what is asked. After a
 * fight Init runs again, and once the battle counts as won the same right button finishes the
 * task.
 */
using Engine;
using EventType = Shared.PartnerEvent.PartnerEventType;

namespace Client;

/// <summary>At a friend's door: one does what is asked, or has a cup of tea and goes.</summary>
public sealed class Panel_VisitEvent : Component
{
    /// <summary>
    /// The value goes to the server as a number, Default as 1 and Normal as 2, so a change of order
    /// here changes the message.
    /// </summary>
    public enum FinishWay
    {
        None,

        /// <summary>A cup of tea, which costs nothing.</summary>
        Default,

        /// <summary>What the friend asks for.</summary>
        Normal,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Text TextFriendliness;
        public Text TextAddNormal;
        public Text TextContent;
        public Text TextAddSpecial;
        public Text TextWon;
        public Text TextBtnR;
        public Text TextBtnL;
        public Button BtnL;
        public Button BtnR;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    PartnerEvent CurPartnerEvent = null!;
    Partner CurPartner = null!;
    Window_Partner FatherWindow = null!;

    public void Init(Window_Partner fatherWindow, PartnerAccessor partnerAcessor)
    {
        FatherWindow = fatherWindow;
        if (
            Table<PartnerEvent>.Get(partnerAcessor.CurVisitEvent) is not { } wish
            || Table<Partner>.Get(partnerAcessor.CurVisitNpc) is not { } partner
        )
            return;
        CurPartnerEvent = wish;
        CurPartner = partner;
        var v = mViewObj;
        v.TextName.Value = partner.Name;
        v.TextFriendliness.Value = $"友情: {partnerAcessor.GetNpcScore(partner.Idx)}/{GameConstUtils.max_partner_score}";
        v.TextContent.Value = wish.Desc;
        v.TextBtnL.Value = LobbyDialogue.GetDescStr("desc_partner_btnName");
        v.TextAddNormal.Value = $"友情度增加{GameConstUtils.num_default_score_visit}点";
        v.TextAddSpecial.Value = $"友情度增加{wish.Score}点";
        v.BtnL.SetOnAduioClick(() => BtnEvt_FinishPartnerTask(FinishWay.Default));
        // somebody has to be beaten first
        var isBattle = wish.Type == EventType.ToBattle;
        var isWon = partnerAcessor.isBattleEventFinished;
        // One button serves two stages of a ToBattle event: before the win it reads 切磋 and starts
        // the fight, after it the event's own caption and the Normal finish take over. Other types
        // are in the second stage from the start.
        var fights = isBattle && !isWon;
        v.TextWon.Object.SetActive(isBattle && isWon);
        v.TextBtnR.Value = fights ? "切磋" : wish.BtnName;
        v.BtnR.SetOnAduioClick(fights ? Fight : () => BtnEvt_FinishPartnerTask(FinishWay.Normal));
    }

    /// <summary>
    /// Misc names the opponent when it is above 0, otherwise the partner is fought: with Misc 0 and
    /// partner 7 the opponent is 7.
    /// </summary>
    void Fight() =>
        BattleMgr.Instance.EnterPVE(
            BattleType.My_Auto_Fight,
            CurPartnerEvent.Misc > 0 ? CurPartnerEvent.Misc : CurPartner.Idx,
            PVESceneType.Travel,
            CurPartnerEvent.Idx,
            _ =>
            {
                // The battle's end may come after the panel is gone or the window closed, so both
                // are tested before the controls are touched.
                if (this.IsAlive() && FatherWindow.IsOpened)
                    Init(FatherWindow, State.PartnerAccessor);
            }
        );

    void BtnEvt_FinishPartnerTask(FinishWay finishType)
    {
        if (finishType == FinishWay.Normal && !HasWhatItTakes())
            return;
        FatherWindow.Ask<S2C_FinishVisitTask>(MessageBridge.Instance.C2S_FinishVisitTask((int)finishType), reply =>
        {
            // The points told come from the reply, not from the amounts announced on the panel.
            LobbySceneMainUIMgr.Instance?.ShowSystemMsg($"你与{CurPartner.Name}的友情度增加了{reply.Score}点", LobbyUIMsgType.Loot, false);
            FatherWindow.CloseEventPanel();
        });
    }

    bool HasWhatItTakes()
    {
        var misc = CurPartnerEvent.Misc;
        var number = CurPartnerEvent.Num;
        // Misc is an item id for ToItem and a WealthType for ToMoney. Refuse is reached only when
        // too little is held: with Num 3, holding 3 passes the first test, while holding 2 calls
        // it.
        return CurPartnerEvent.Type switch
        {
            EventType.ToItem => State.GetItemNum(misc) >= number || !Refuse(ServerStatusCode.GLOBAL_WARN_CODE_DAO_JU_BU_ZU),
            EventType.ToMoney => CanPay((WealthType)misc, number),
            _ => true,
        };
    }
}
