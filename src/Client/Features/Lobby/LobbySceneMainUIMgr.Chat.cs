/*
 * Shows one of three chat channels in the lobby's log and sends what the player writes.
 * SelectChatWindow refills the log from the cache of ChatMsgAccessor, and Said shows a new message
 * and then caches it. While the log is dragged, players' messages wait in msgCachedOnDrag until
 * OnDragEnd shows them. BtnEvt_SendMsg sends, and its reply S2C_ChatSpeak starts the waits of both
 * channels. FreshWorldChatWindow and FreshSectChatWindow then draw the countdown on the shared
 * send button, one step per call, so they have to be called repeatedly.
 */
using Engine;

namespace Client;

// the log's three channels, and what the player says in two of them
public sealed partial class LobbySceneMainUIMgr
{
    /// <summary>
    /// The same number as the cache keeps for a player channel; beyond it the oldest held message
    /// is dropped.
    /// </summary>
    const int MaxHeld = 15;

    /// <summary>Messages that arrive while the player holds the log.</summary>
    readonly List<ChatMsg> msgCachedOnDrag = [];
    ChannelType mCurChannel;
    /// <summary>
    /// Set while the send button still has to follow this channel's wait; CountDown's result clears
    /// it when the wait is over.
    /// </summary>
    bool mCountSectChat;
    bool mCountWorldChat;
    bool mOnDrag;

    static ChatMsgAccessor Chat => State.ChatMsgAccessor;

    void InitChatWindow()
    {
        mViewObj.BtnSendChat.SetOnAduioClick(BtnEvt_SendMsg);
        mViewObj.ChatInput.Submitted.SetListener(mViewObj.BtnSendChat.Press);
        mViewObj.BtnChatSystem.SetOnClick(() => SelectChatWindow(ChannelType.System, true));
        mViewObj.BtnChatWorld.SetOnClick(() => SelectChatWindow(ChannelType.World, true));
        mViewObj.BtnChatSect.SetOnClick(() => SelectChatWindow(ChannelType.Sect, true));
        mViewObj.TextScrollView.SetDragAction(OnDragChat, OnDragEnd, true, false);
        // The system channel asks for neither level nor sect, so this first choice cannot be
        // refused.
        SelectChatWindow(ChannelType.System, false);
    }

    public void SelectChatWindow(ChannelType windowType, bool moveBottom)
    {
        // A refused channel leaves the current one as it was, with its log and its held messages.
        if (Bars(windowType) is { } reason)
        {
            Tell(reason);
            return;
        }

        // the log that was held is gone, and all that it kept back comes out of the cache
        mOnDrag = false;
        msgCachedOnDrag.Clear();
        // The channel's number serves as an index here and again for the parts of the empty-log
        // text below, so the enum, these buttons and that text must keep the same order.
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnChatSystem, mViewObj.BtnChatWorld, mViewObj.BtnChatSect], (int)windowType);
        mCurChannel = windowType;
        var speaks = windowType != ChannelType.System;
        mViewObj.ChatInputPanel.SetActive(speaks);
        // above the input the log is one line shorter
        if (speaks)
            mViewObj.ChatLog.PlaceFromTopLeft(48, 62, 920, 216);
        else
            mViewObj.ChatLog.PlaceFromTopLeft(48, 82, 920, 270);

        mViewObj.TextScrollView.AddNewTextLine("", true);
        mViewObj.TextNull.Value = LobbyDialogue.GetDescStr("desc_emptyLog").Split('|')[(int)windowType];
        // mCurChannel and mOnDrag must be set by now, because ShowChatMsg drops messages of other
        // channels and holds back those of players during a drag. The first message shown also
        // blanks the empty-log text, which therefore stays only for an empty cache.
        foreach (var msg in Chat.Cached(windowType))
            ShowChatMsg(msg, false);
        if (moveBottom)
            mViewObj.TextScrollView.DirectToBottom(true);

        // Taken off at each choice, so that choosing the world twice does not register the handler
        // twice and other channels do not have their placeholder overwritten.
        State.RemoveSnapShotHandler(PrefsSnapShotEventType.SnapshotGoodsChatNum, FreshGoodsChatNum);
        if (windowType == ChannelType.Sect)
        {
            mViewObj.TextPlaceholder.Value = "";
            // Raised even if no wait is left, so that the next countdown step redraws the button,
            // which may still show the other channel's state.
            mCountSectChat = true;
        }
        else if (windowType == ChannelType.World)
        {
            mCountWorldChat = true;
            FreshGoodsChatNum();
            State.RegisterSnapShotHandler(PrefsSnapShotEventType.SnapshotGoodsChatNum, FreshGoodsChatNum);
        }
    }

    /// <summary>What keeps the player out of a channel, or null.</summary>
    static string? Bars(ChannelType channel)
    {
        if (channel == ChannelType.System)
            return null;
        // The level comes before the sect, so a player who lacks both is told of the level.
        if (Player.Level < GameConstUtils.module_chat)
            return $"{(channel == ChannelType.World ? "世界" : "宗门")}聊天开放境界:{Player.NameAhead(GameConstUtils.module_chat)}";
        return channel == ChannelType.Sect && Player.MySect == Sect.SectType.None ? "尚未加入宗门" : null;
    }

    /// <summary>Shows a message of the channel that is on show; those of players wait while the log is held.</summary>
    public void ShowChatMsg(ChatMsg msg, bool needClear)
    {
        if (msg.ChannelType != mCurChannel)
            return;
        mViewObj.TextNull.Value = "";
        if (msg.ChannelType == ChannelType.System)
        {
            // System messages are added at once, even during a drag.
            AppendTextNewLine(msg.Content, msg.Color, msg.systemMsgType, needClear);
            return;
        }
        if (mOnDrag)
        {
            msgCachedOnDrag.Add(msg);
            if (msgCachedOnDrag.Count > MaxHeld)
                msgCachedOnDrag.RemoveAt(0);
            return;
        }
        // A TitleId below 1, or one that the table does not know, falls back to the sect's mark in
        // black.
        var title = msg.TitleId >= 1 ? Table<Title>.Get(msg.TitleId) : null;
        var (color, mark) = title != null ? (title.Color, title.ShortName) : ("000000", Sect.GetChatSectTitle(msg.Sect));
        mViewObj.TextScrollView.AddNewTextLine($"<color=#{color}>【{mark}】</color>{Plain(msg.PlayerName)}：{Plain(msg.Content)}", false);
        mViewObj.TextScrollView.MoveBottom();
    }

    void Said(ChatMsg msg)
    {
        ShowChatMsg(msg, false);
        // Messages of channels that are not on show are cached too, and SelectChatWindow finds
        // them there later. A held message is in both lists.
        Chat.CacahMsg(msg);
    }

    /// <summary>Players colour and size nothing in the log, which is one text.</summary>
    static string Plain(string said) => said.Replace('<', '＜');

    /// <summary>The log that the player sees, with its paper.</summary>
    public SceneNode GetTextScroll() =>
        LogAbove is { Object.Active: true } above ? above.Object.Parent!.Node : mViewObj.TextScrollView.Node;

    void OnDragChat() => mOnDrag = true;

    void OnDragEnd()
    {
        // This must come before the loop: with the flag still set, ShowChatMsg would add to the
        // very list being walked, and the enumeration would throw.
        mOnDrag = false;
        foreach (var msg in msgCachedOnDrag)
            ShowChatMsg(msg, false);
        msgCachedOnDrag.Clear();
    }

    void FreshGoodsChatNum() =>
        mViewObj.TextPlaceholder.Value = $"传音次数：免费{Chat.WorldFreeChatCount(Player.Level)}次；传音符{Player.GoodsChatNum}个";

    // ---- speaking

    void BtnEvt_SendMsg()
    {
        var said = mViewObj.ChatInput.Value;
        // A token is needed only in the world channel once the free messages are used up: with 5
        // free and 5 sent, the count is 0 and CanPay is asked. Otherwise CanPay is not called at
        // all.
        var usesToken = mCurChannel == ChannelType.World && Chat.WorldFreeChatCount(Player.Level) <= 0;
        if (said == "")
            Tell("请输入想要发送的内容");
        else if (mCurChannel == ChannelType.Sect && Chat.NextSectMsgCD > 0)
            Tell($"请休息{Chat.NextSectMsgCD / 1000}秒后再传音");
        else if (!usesToken || CanPay(WealthType.GoodsChat, 1))
            GameClient.Instance.Ask<S2C_SendPublicChat>(
                MessageBridge.Instance.C2S_SendPublicChat(TUtility.GetChatMsg(said), mCurChannel, usesToken),
                S2C_ChatSpeak
            );
    }

    /// <summary>
    /// The input is emptied only on the reply, so the text stays in place until then.
    /// </summary>
    void S2C_ChatSpeak(S2C_SendPublicChat _)
    {
        mViewObj.ChatInput.Value = "";
        if (mCurChannel == ChannelType.Sect)
        {
            mCountSectChat = true;
            // the leaders of the sect's race speak as often as everybody does to the world
            Chat.ResetSectMsgCD(
                !Player.GetTilteExist(GameConstUtils.id_race_sect_rank_title)
                    && !Player.GetTilteExist(GameConstUtils.id_race_sect_first_title)
            );
            // Speaking to the sect starts the world's wait as well.
            Chat.ResetWorldMsgCD();
        }
        else if (mCurChannel == ChannelType.World)
        {
            mCountWorldChat = true;
            Chat.ResetWorldMsgCD();
            // Lengthens the sect's wait to the common one but never shortens it: if the common
            // wait were 10000, 4000 left would become 10000 and 30000 would stay.
            if (Chat.NextSectMsgCD < GameConstUtils.time_common_chat_cd)
                Chat.ResetSectMsgCD(false);
            FreshGoodsChatNum();
        }
    }

    /// <summary>
    /// When the wait ends, CountDown draws the button ready one last time and the flag falls, so
    /// later calls do nothing.
    /// </summary>
    void FreshWorldChatWindow()
    {
        if (mCountWorldChat && mCurChannel == ChannelType.World)
            mCountWorldChat = CountDown(Chat.NextWorldMsgCD);
    }

    /// <summary>
    /// Both channels share one button, so only the one on show may draw its wait there.
    /// </summary>
    void FreshSectChatWindow()
    {
        if (mCountSectChat && mCurChannel == ChannelType.Sect)
            mCountSectChat = CountDown(Chat.NextSectMsgCD);
    }

    /// <summary>Shows the seconds until the player may speak again.</summary>
    /// <returns>whether it goes on</returns>
    bool CountDown(long left)
    {
        // The wait is in milliseconds and the seconds are cut off: 2500 shows 2, 999 shows 0 and
        // still blocks, and 0 or less frees the button.
        var waits = left >= 1;
        mViewObj.BtnSendChat.SetEnabled(!waits, waits ? TextButton.ColorText.Gray : TextButton.ColorText.White);
        mViewObj.TextBtnSendChat.Value = waits ? $"传音（{left / 1000}）" : "传  音";
        return waits;
    }
}
