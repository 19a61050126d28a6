/*
 * Turns loot messages, attribute news and offline gains into text for the player. ShowSystemMsg is
 * the common way into the log: it shows a line, mirrors it to LogAbove and hands it to the chat
 * store. News worth more notice also goes into mShowTipList, from which PaceTips takes one entry
 * at a time while Step runs outside a battle. Rewards pass through ShowDropInfo, where Full
 * decides between a notice in the log and a gain that also rises as a tip.
 */
using Engine;

namespace Client;

// lines of the log, rising tips, and what rewards say in both
public sealed partial class LobbySceneMainUIMgr
{
    /// <summary>
    /// Compared with a sum of Clock.Delta, so it is in the same unit. The test is strict: at
    /// exactly .8 a tip still waits.
    /// </summary>
    const float mShowTipsDetla = .8f;
    const int OffLineColor = 3;
    readonly Queue<string> mShowTipList = [];
    readonly Queue<Achieve> mShowGetAchieveList = [];
    /// <summary>
    /// Step adds to it during a battle too, when PaceTips is not called, so after a long battle the
    /// first waiting tip rises at once.
    /// </summary>
    float mCurShowTipsTime;

    public void AppendLobbyTips(string tips) => mShowTipList.Enqueue(tips);

    /// <summary>What still waits was about whoever is leaving.</summary>
    public void ClearTips()
    {
        mShowTipList.Clear();
        mShowGetAchieveList.Clear();
    }

    public void AppendAchieveTips(Achieve achieve) => mShowGetAchieveList.Enqueue(achieve);

    /// <summary>Tips rise one after the other, and not over a battle.</summary>
    void PaceTips()
    {
        // The time is tested first, so a tip that is not yet due stays in the queue. The timer
        // restarts when a tip came out, not when the queue was empty.
        if (mCurShowTipsTime > mShowTipsDetla && mShowTipList.TryDequeue(out var tips))
        {
            mCurShowTipsTime = 0;
            Root.Window_UpTips.InitTips(tips, Color.Green, true);
        }
        // Achievements have no interval: one leaves per call, so three that wait are handed over
        // in three frames.
        if (mShowGetAchieveList.TryDequeue(out var achieve))
            Root.Window_UpTips.AddAchieveTips(achieve);
    }

    // ---- the log

    public void ShowSystemMsg(string str, LobbyUIMsgType msgType, bool isClear) => ShowSystemMsg(str, -1, msgType, isClear);

    /// <param name="color">a quality colour, -1 for none</param>
    /// <param name="isClear">callers mark the first line of a story with it; the log keeps what it has</param>
    public void ShowSystemMsg(string str, int color, LobbyUIMsgType msgType, bool isClear)
    {
        var msg = new ChatMsg
        {
            ChannelType = ChannelType.System,
            systemMsgType = msgType,
            Content = str,
            Color = color,
        };
        ShowChatMsg(msg, false);
        // The covering log gets the same text, colour and mark. The isClear of the caller goes no
        // further than this method; both logs are told false.
        if (LogAbove.IsAlive())
            Append(LogAbove, msg.Content, msg.Color, msg.systemMsgType, false);
        State.ChatMsgAccessor.CacahMsg(msg);
    }

    /// <summary>The log of a window that covers the lobby's: it shows the same lines.</summary>
    [NotAuthored]
    public TextScroller? LogAbove { get; set; }

    public void AppendTextNewLine(string str, LobbyUIMsgType msgType, bool isClear) => AppendTextNewLine(str, -1, msgType, isClear);

    /// <summary>
    /// Writes to the lobby's own scroller alone, without LogAbove or the chat store, and here the
    /// caller's isClear does reach the log.
    /// </summary>
    public void AppendTextNewLine(string str, int color, LobbyUIMsgType msgType, bool isClear) =>
        Append(mViewObj.TextScrollView, str, color, msgType, isClear);

    static void Append(TextScroller log, string str, int color, LobbyUIMsgType msgType, bool isClear)
    {
        var mark = msgType switch
        {
            LobbyUIMsgType.System => "【系统】",
            LobbyUIMsgType.Loot => "【奖励】",
            LobbyUIMsgType.DungenonMap => "【秘境】",
            _ => "",
        };
        // The mark stands outside the coloured text. Scrolling comes after the line is added, or
        // the newest line could end up below the view.
        log.AddNewTextLine(mark + TUtility.GetColorText(str, color), isClear);
        log.MoveBottom();
    }

    void Told((PlayerAttribute Kind, int Value) news)
    {
        // For CampPrestige the value is a camp, not an amount. The last arm takes whatever kind is
        // left, so a new kind of news needs its own arm or it is told as a change of sex.
        var (text, color) = news.Kind switch
        {
            PlayerAttribute.Level => ($"你的等级提升至{news.Value}级", 0),
            PlayerAttribute.CampPrestige => ($"{Camp.GetCampName((Camp.CampType)news.Value)}声望已满足晋升需求，请快去洞府晋升", -1),
            PlayerAttribute.God => ($"你的神位已跌至：{God.GetGodhoodName(news.Value)}", 3),
            _ => (LobbyDialogue.GetDescStr("desc_change_sex"), -1),
        };
        ShowSystemMsg(text, color, LobbyUIMsgType.System, false);
        if (news.Kind is PlayerAttribute.Level or PlayerAttribute.CampPrestige)
            AppendLobbyTips(text);
        // && binds before ||: a fall in godhood sounds even in battle, a new level does not.
        if (news.Kind == PlayerAttribute.God || news.Kind == PlayerAttribute.Level && !Window_Battle.IsBattleShowing)
            AudioMgr.Instance?.PlayeAudio(AudioName.Audio_LevelUp);
    }

    static void Announced(S2C_SnapshotBanner banner)
    {
        // The repeats are all handed over now, each with its own start time. With RepeatNum 3 and
        // MinOffsetTime 5 they start 0, 5000 and 10000 after Now; 1000L keeps the product from
        // overflowing an int.
        for (var i = 0; i < banner.RepeatNum; i++)
            Root.Window_UpTips.InitBannerTips(banner.Context, Now + i * 1000L * banner.MinOffsetTime, true);
    }

    // ---- rewards

    public void ShowDropInfo(string name, string num) => ShowGain($"获得 {name}×{num}");

    public void ShowAddWealth(WealthType wealthTy, int num, string dropReason) =>
        ShowDropInfo([GoodsDrop.CreateWealth(wealthTy, num)], dropReason);

    public void ShowDropInfo(IEnumerable<GoodsDrop?>? DropGoods, string dropReason)
    {
        // The reason is a heading above the goods and is logged even when the list is null or
        // empty.
        if (!string.IsNullOrEmpty(dropReason))
            ShowSystemMsg(dropReason, LobbyUIMsgType.System, false);
        foreach (var drop in DropGoods ?? [])
        {
            if (drop == null)
                continue;
            // A full notice goes to the log without a tip. For prestige it needs a known record:
            // held at 500 of 500 is full, while no record counts as room.
            if (Full(drop) is { } notice)
                ShowSystemMsg(notice, LobbyUIMsgType.System, false);
            else
                ShowGain($"获得 {drop.GetString()}");
        }
    }

    void ShowGain(string tips)
    {
        ShowSystemMsg(tips, LobbyUIMsgType.Loot, false);
        AppendLobbyTips(tips);
    }

    /// <summary>Why the player gets no more of it.</summary>
    static string? Full(GoodsDrop drop) =>
        (drop.MyType, (WealthType)drop.GoodsIdx) switch
        {
            (Loot.LootType.Prestige, _)
                when Player.GetPrestige((PrestigeLevel.PrestigeType)drop.GoodsIdx) is { } held && held.CurPrestige >= held.Demand =>
                "声望已满,无法继续获得",
            (Loot.LootType.Money, WealthType.Gold) when Player.IsFull(WealthType.Gold) => "灵石已满,无法继续获得",
            (Loot.LootType.Money, WealthType.Potentail) when Player.IsFull(WealthType.Potentail) => "潜能已满,无法继续获得",
            (Loot.LootType.Money, WealthType.Exp) when Player.IsFull(WealthType.Exp) => "经验已满，无法继续获得",
            _ => null,
        };

    void S2C_GetLoot(Wire reader)
    {
        var loot = MessageBridge.Instance.S2C_GetLoot(reader);
        DescObject? Npc() => Table<Hero>.Get(loot.ObjId);
        // A name missing from the tables gives an empty reason, which ShowDropInfo then leaves
        // out.
        static string Of(string key, string? name) => name == null ? "" : LobbyDialogue.GetDescStr(key, name);

        if (loot.ActionType == Loot.LootActionType.NpcLootIsNone)
        {
            ShowSystemMsg(Of("npc_loot_none", Npc()?.Name), LobbyUIMsgType.System, false);
            return;
        }
        // ActionType decides what ObjId refers to: a hero, a tower, a sub-festivity or a floor
        // counted from 0, so 0 is shown as rank 1. An empty reason means no heading, null an
        // unhandled type, whose goods are still shown.
        var reason = loot.ActionType switch
        {
            Loot.LootActionType.Recipe => "",
            Loot.LootActionType.NpcLoot => Of(loot.GoodsList.Length == 0 ? "npc_loot_id_none" : "npc_loot_some", Npc()?.Name),
            Loot.LootActionType.NpcLootNoTrigger => Of("npc_loot_no_trigger", Npc()?.Name),
            Loot.LootActionType.Tower => Of("pass_tower", Table<Tower>.Get(loot.ObjId)?.Name),
            Loot.LootActionType.ChildWorldBoss => Of("child_world_boss_sub_reward", Table<SubFestivity>.Get(loot.ObjId)?.Name),
            Loot.LootActionType.ChildTower => Of("pass_tower", $"第{TUtility.GetRankNumStrLower(loot.ObjId + 1)}关"),
            _ => null,
        };
        if (reason == null)
            TDebug.LogErrorFormat("未处理的掉落类型:{0}", loot.ActionType);
        ShowDropInfo(loot.GoodsList, reason ?? "");
    }

    // ---- gains while the player was away

    /// <param name="type">read by nobody</param>
    public void ShowOffLineMsg(byte type)
    {
        var rest = State.ExerciseAccessor;
        if (rest.ExpOffLine > 0 || rest.PotentialOffLine > 0)
        {
            foreach (var kind in (ReadOnlySpan<WealthType>)[WealthType.Exp, WealthType.Potentail, WealthType.Gold])
                if (Player.IsFull(kind))
                    TellOffLine($"{kind.GetDesc()}已满，无法继续获取");
            TellGains("打坐", (WealthType.Exp, rest.ExpOffLine), (WealthType.Potentail, rest.PotentialOffLine));
            // FreshPlayer calls this method at each change of the player, so gains must be cleared
            // once told or they would be told again. They are cleared even if TellGains left all
            // of them out.
            State.ClearExrciseOffLineInfo();
        }

        var travel = State.TravelAccessor;
        if (travel.ExpOffLine > 0 || travel.PotentialOffLine > 0 || travel.GoldOffLine > 0)
        {
            TellGains(
                "游历",
                (WealthType.Exp, travel.ExpOffLine),
                (WealthType.Potentail, travel.PotentialOffLine),
                (WealthType.Gold, travel.GoldOffLine)
            );
            State.ClearTravelOffLineInfo();
        }
    }

    /// <summary>Leaves out what the player has no room for.</summary>
    void TellGains(string doing, params ReadOnlySpan<(WealthType Kind, int Amount)> gains)
    {
        List<string> kept = [];
        foreach (var (kind, amount) in gains)
            if (!Player.IsFull(kind))
                kept.Add($"{amount}{kind.GetDesc()}");
        // With 120 experience and 30 potential but potential full, the line names the 120 alone;
        // with both full there is no line.
        if (kept.Count > 0)
            TellOffLine($"离线期间{doing}获得{string.Join("、", kept)}");
    }

    void TellOffLine(string text) => ShowSystemMsg(text, OffLineColor, LobbyUIMsgType.System, false);
}
