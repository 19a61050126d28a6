/*
 * Takes a player's message to the world or the sect, checks level, sect, length and waiting time,
 * and passes it on to those online. Say does the checks, charges for world messages through
 * PayWords and sets the next allowed times in Breath; Tell then builds the message and picks who
 * hears it. Tell makes none of these checks, so other code can speak through it for any Somebody.
 */
namespace LocalServer;

/// <summary>What players say to all, or to their sect.</summary>
static class Chat
{
    const int Longest = 200;

    /// <summary>When each channel may be used again.</summary>
    [KeptAs("Chat.Breath")]
    sealed class Breath
    {
        /// <summary>
        /// Points in time, not durations: a channel is closed while its value is later than now.
        /// </summary>
        public long World;
        public long Sect;
    }

    [Answers]
    static S2C_SendPublicChat Say(Player player, C2S_SendPublicChat request)
    {
        var toSect = request.ChannelType == ChannelType.Sect;
        var now = player.Server.Now;
        var breath = player.Of<Breath>();
        player.NeedsLevel(GameConstUtils.module_chat);
        if (toSect && player.Sect == SectType.None)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        if (request.Content.Length is 0 or > Longest)
            throw Refusal.Wrong;
        if ((toSect ? breath.Sect : breath.World) > now)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
        // Comes after the checks above, so a message they refuse costs nothing, and before the
        // waits are set, so a refusal while paying leaves those unchanged.
        if (!toSect)
            PayWords(player);
        // A world message holds up the sect channel too, but a sect message leaves World alone.
        // Max keeps a longer wait from being cut: if Sect is 160 and a world message at 130 adds
        // 10, 160 stays.
        breath.Sect = Math.Max(
            breath.Sect,
            now + (toSect && !LeadsRace(player) ? GameConstUtils.time_sect_chat_cd : GameConstUtils.time_common_chat_cd)
        );
        if (!toSect)
            breath.World = now + GameConstUtils.time_common_chat_cd;

        Tell(
            player.Server,
            toSect ? player.Sect : SectType.None,
            player,
            string.Concat(request.Content.Select(c => char.IsControl(c) ? ' ' : c))
        );
        return new();
    }

    /// <param name="to">a sect; none for the whole world</param>
    public static void Tell(Server server, SectType to, Somebody speaker, string text)
    {
        var toSect = to != SectType.None;
        var said = new S2C_PublicChat
        {
            ChatMsg = new()
            {
                ChannelType = toSect ? ChannelType.Sect : ChannelType.World,
                PlayerName = speaker.Name,
                Sect = speaker.Sect,
                TitleId = Title(server, speaker),
                Content = text,
            },
        };
        // World speakers hear themselves even when their own MayTell is false.
        foreach (var other in server.Online)
            if (toSect ? other.Sect == to : other == speaker || other.MayTell())
                other.Send(said);
    }

    /// <summary>Some words a day are free, further ones take a charm each.</summary>
    static void PayWords(Player player)
    {
        var today = player.Today<DayCounts>();
        // With a ChatNumber of 3, counts 0, 1 and 2 are free and the fourth message is paid. Paid
        // ones do not raise the count, and the number reported below is words used, not words
        // left.
        if (today.WorldChats >= Table<HeroLevelUp>.Get(player.Level)!.ChatNumber)
        {
            player.Pay(WealthType.GoodsChat, 1);
            return;
        }
        player.Changed(PlayerAttribute.FreeChatNum, ++today.WorldChats);
    }

    [At(Moment.Day)]
    static void NewDay(Player player) => player.Changed(PlayerAttribute.FreeChatNum, 0);

    /// <summary>The leaders of the sect's race speak as often as everybody does to the world.</summary>
    static bool LeadsRace(Player player) =>
        player.Bears(GameConstUtils.id_race_sect_rank_title) || player.Bears(GameConstUtils.id_race_sect_first_title);

    /// <summary>The highest title that is still borne.</summary>
    static int Title(Server server, Somebody speaker) =>
        speaker is Player player
            ? player.Titles.Keys.Where(player.Bears).DefaultIfEmpty().MaxBy(id => Table<Title>.Rows.GetValueOrDefault(id)?.Priority ?? 0)
        : EliteRace.Last(server)?.Champion?.Uid == speaker.Uid ? GameConstUtils.id_race_champion_title
        : 0;

    /// <summary>
    /// Bypasses Say and Tell, so neither length, waits nor MayTell limit it.
    /// </summary>
    [Command("banner TEXT")]
    static void Banner(Server server, string[] words)
    {
        foreach (var player in server.Online)
            player.Send(new S2C_SnapshotBanner { RepeatNum = 1, Context = string.Join(' ', words) });
    }
}
