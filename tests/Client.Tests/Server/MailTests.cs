/*
 * Checks that letters with goods outlast absence and a full box, and that each new letter is
 * announced. Letters are written on the server through Mails.Write and then read, taken or awaited
 * over the player's line.
 */
using LocalServer;

namespace Client.Tests;

public class MailTests : ServerBench
{
    static readonly GoodsDrop jade = GoodsDrop.CreateWealth(GamePlayer.WealthType.Diamond, 1);

    static Mail[] Letters(RawPlayer player) => [.. player.Pull<S2C_SnapshotMail>(PullInfoType.MailList).MailList];

    [Fact]
    public void Goods_wait_for_somebody_who_is_away_longer_than_letters_last()
    {
        var player = RawPlayer.New(Server);
        player.Dispose();
        Server.Do(() => Mails.Write(Server.Find(player.Uid)!, "赏", "", "", jade));
        var life = GameConstUtils.num_mail_duetime;
        // Twice the life of a letter passes, yet the goods must still be there on return, with a
        // time limit that lies ahead of the present.
        Server.TurnTo(Server.Now + 2L * life);
        using var back = player.Again(Server);
        var letter = Assert.Single(Letters(back)); // the welcome has ended
        Assert.InRange(letter.LifeTime, Server.Now, Server.Now + life);
        back.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx });
        Assert.Empty(Letters(back));
    }

    [Fact]
    public void No_goods_are_lost_in_a_box_that_is_full()
    {
        const int many = 300;
        using var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            for (var i = 0; i < many; i++)
                Mails.Write(Server.Find(player.Uid)!, "", "", "", jade);
        });
        // A pull may show only part of the 300, so the list is taken empty and pulled again until
        // nothing comes.
        for (Mail[] letters; (letters = Letters(player)).Length > 0; )
            foreach (var letter in letters)
                player.Ask<S2C_ReceiveMail>(new C2S_ReceiveMail { MailIdx = letter.Idx });
        Assert.Equal(many, Server.Do(() => Server.Find(player.Uid)!.Has(GamePlayer.WealthType.Diamond)));
    }

    [Fact]
    public void Each_letter_is_announced_though_several_come_at_once()
    {
        using var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            Mails.Write(Server.Find(player.Uid)!, "", "", "");
            Mails.Write(Server.Find(player.Uid)!, "", "", "");
        });
        player.CatchUp();
        var told = player.All<S2C_SnapshotPlayerAttribute>().Where(told => told.Type == PlayerAttribute.NewMail);
        // A new player already has the welcome letter, so the two others are announced as 2 and 3,
        // not once with the final count.
        Assert.Equal([2, 3], told.Select(told => told.Attributes[0]));
    }
}
