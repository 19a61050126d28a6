namespace Client;

public sealed class MailAccessor
{
    /// <summary>The list has been pulled since the login.</summary>
    public bool Inited;

    /// <summary>At the login there was an unread letter.</summary>
    public bool IsHaveNewMail;

    /// <summary>How many letters the server holds.</summary>
    public int MailAmount;
    public List<Mail> MailList = [];

    /// <summary>Letters that were announced and are not in the list yet.</summary>
    public List<int> NewMailList = [];

    public bool HasUnread => !Inited && IsHaveNewMail || NewMailList.Count > 0 || MailList.Exists(mail => !mail.IsOpened);

    /// <summary>Forgets the letters that have run out. Those with goods begin anew.</summary>
    public void DropOld() => MailAmount -= MailList.RemoveAll(mail => mail.LifeTime < Now && mail.GoodsListLength == 0);

    public void Merge(S2C_SnapshotMail news)
    {
        if (news.IsInit)
        {
            MailAmount = news.MailAmount;
            Inited = true;
        }
        else
            MailAmount = Math.Max(MailAmount, news.MailAmount); // new letters bring the new number
        foreach (var mail in news.MailList)
        {
            var at = MailList.FindIndex(known => known.Idx == mail.Idx);
            if (at >= 0)
            {
                MailList[at] = mail;
                continue;
            }
            MailList.Add(mail);
            if (!mail.IsOpened)
                GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewMail, mail.Idx);
        }
        if (news.RemoveMail > 0 && MailList.Find(mail => mail.Idx == news.RemoveMail) is { } removed)
        {
            MailList.Remove(removed);
            MailAmount--;
        }
        MailList.Sort((a, b) => (a.IsOpened, b.Idx).CompareTo((b.IsOpened, a.Idx))); // unread ones first, then the newest
    }
}
