namespace LocalServer;

/// <summary>Letters, and the goods that come with them.</summary>
public static class Mails
{
    [KeptAs("Mails.Box")]
    sealed class Box
    {
        public int Last;
        public List<Mail> Letters = [];
    }

    const int Page = 20;
    const int MostLetters = 250; // their number is sent as a byte; those with goods are kept beyond it
    const int MostGoods = 5; // the bag needs room for all of a letter's goods at once

    /// <summary>Goods that a player has earned, in as many letters as they need; none for nothing.</summary>
    public static void SendGoods(Player to, string title, string text, string sender, params IEnumerable<GoodsDrop> goods)
    {
        foreach (var some in goods.Joined().Chunk(MostGoods))
            Write(to, title, text, sender, some);
    }

    /// <summary>A letter to a player, who is told of it when online.</summary>
    public static void Write(Player to, string title, string text, string sender, params GoodsDrop[] goods)
    {
        var box = to.Of<Box>();
        box.Letters.Add(
            new()
            {
                Idx = ++box.Last,
                Name = title,
                Context = text,
                Sender = sender,
                GoodsList = goods,
                GoodsListLength = goods.Length,
                LifeTime = EndFromNow(to.Server),
            }
        );
        if (box.Letters.Count > MostLetters && box.Letters.Find(m => m.GoodsList.Length == 0) is { } empty)
            box.Letters.Remove(empty);
        to.Changed(PlayerAttribute.NewMail, box.Last);
    }

    /// <summary>The newest first. Reading must not change the order: the client asks for the rest by how many it has.</summary>
    [Pulls(PullInfoType.MailList)]
    static void List(Player player, int from)
    {
        var letters = Letters(player);
        player.Send(
            new S2C_SnapshotMail
            {
                IsInit = true,
                MailAmount = Math.Min(MostLetters, letters.Count),
                MailList = [.. letters.OrderByDescending(m => m.Idx).Skip(from).Take(Page)],
            }
        );
    }

    static long EndFromNow(Server server) => server.Now + GameConstUtils.num_mail_duetime;

    /// <summary>Without those that have ended. One with goods never does: its time begins anew, for a player who was away.</summary>
    static List<Mail> Letters(Player player)
    {
        var letters = player.Of<Box>().Letters;
        letters.RemoveAll(m => HasEnded(m) && m.GoodsList.Length == 0);
        foreach (var kept in letters.Where(HasEnded))
            (kept.LifeTime, kept.IsOpened) = (EndFromNow(player.Server), false);
        return letters;

        bool HasEnded(Mail mail) => mail.LifeTime < player.Server.Now;
    }

    [Answers]
    static S2C_FreshNewMail News(Player player, C2S_FreshNewMail request)
    {
        var letters = Letters(player);
        var news = letters.FindAll(m => request.NewMailList.Contains(m.Idx));
        player.Send(new S2C_SnapshotMail { MailAmount = Math.Min(MostLetters, letters.Count), MailList = news });
        return new() { MyMail = news.LastOrDefault() ?? new() };
    }

    [Answers]
    static S2C_MailDetail Open(Player player, C2S_MailDetail request)
    {
        var mail = Find(player, request.MailIdx);
        mail.IsOpened = true;
        return new() { DetailMail = mail };
    }

    /// <summary>The goods are the player's, and the letter is gone.</summary>
    [Answers]
    static S2C_ReceiveMail Take(Player player, C2S_ReceiveMail request)
    {
        var mail = Find(player, request.MailIdx);
        if (mail.GoodsList.Any(g => !player.HasRoom(g.MyType, g.GoodsIdx)))
            throw new Refusal(LOBBY_WARN_BEI_BAO_YI_MAN);
        player.Of<Box>().Letters.Remove(mail);
        var goods = player.Give(mail.GoodsList);
        player.Send(new S2C_SnapshotMail { RemoveMail = mail.Idx });
        return new() { GoodsList = goods };
    }

    static Mail Find(Player player, int idx) =>
        Letters(player).Find(m => m.Idx == idx) ?? throw new Refusal(LOBBY_WARN_LING_QU_YOU_JIAN_SHI_BAI);

    [Fills]
    static void News(Player player, S2C_SnapshotEnterBotting end) => end.IsHaveNewMail = Letters(player).Exists(m => !m.IsOpened);

    [At(Moment.Birth)]
    static void Welcome(Player player) =>
        Write(
            player,
            "柜上的伞",
            "你登记的时候，落了一把伞在柜上。伞是干的，外头那天也没有下雨。\n　　先替你收着，想起来了再来取。"
                + "\n　　别人走到这里，册上都是这样写的：沿溪走着，回洞府坐着，修为满了就关起门来，出来时换一个境界。字不好看，路是对的。",
            "许迟"
        );

    [Command("mail PLAYER TITLE TEXT")]
    static void Write(Server server, string[] words) => Write(server.Named(words[0]), words[1], string.Join(' ', words[2..]), "");
}
