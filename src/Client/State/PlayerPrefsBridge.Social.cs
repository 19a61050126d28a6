/*
 * Passes on mail, chat, banners and achievements from the server, and counts some achievements on
 * the client. Mail goes into MailData and achievements into AchievementAccessor, while chat and
 * banners are only raised as events. For attributes the client compares the hero's values with the
 * table and, where the next level is reached, asks through Pull; FreshPromAchieve does this for a
 * range of attributes, also at login.
 */
using Engine;

namespace Client;

/// <summary>Mail, chat and banners; achievements.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterSocial()
    {
        Register(NetCode_S.SnapshotMail, S2C_SnapshotMail);
        Register(NetCode_S.SnapshotBanner, S2C_SnapshotBanner);
        Register(NetCode_S.PublicChat, S2C_PublicChat);
        Register(NetCode_S.SnapshotAchieve, S2C_SnapshotAchieve);
        Register(NetCode_S.SnapshotAchieveFinish, S2C_SnapshotAchieveFinish);
    }

    public void S2C_SnapshotMail(Wire reader) => MailData.Merge(MessageBridge.Instance.S2C_SnapshotMail(reader));

    public void OpenMailDetail(int mailIdx)
    {
        MailData.MailList.FindAll(mail => mail.Idx == mailIdx).ForEach(mail => mail.IsOpened = true);
        // Any mail opened ends the wait for the first letter. The key is set to 0, not removed,
        // because a login below level 2 would write 1 again if it were missing.
        Prefs.Set(FirstMail, 0);
    }

    public bool HaveMailNoOpened() => MailData.HasUnread;

    // outside the lobby nobody hears of these, and nothing is kept
    public void S2C_SnapshotBanner(Wire reader) => Announced.Invoke(MessageBridge.Instance.S2C_SnapshotBanner(reader));

    public void S2C_PublicChat(Wire reader) => Said.Invoke(MessageBridge.Instance.S2C_PublicChat(reader).ChatMsg);

    public void S2C_SnapshotAchieve(Wire reader) => AchievementAccessor.InitAccessor(MessageBridge.Instance.S2C_SnapshotAchieve(reader));

    public void S2C_SnapshotAchieveFinish(Wire reader) =>
        AchievementAccessor.FreshAccessor(MessageBridge.Instance.S2C_SnapshotAchieveFinish(reader));

    /// <summary>How many levels of an achievement are reached, -1 for none yet.</summary>
    public int GetAchievementInof(int achievementId) => AchievementAccessor.AchievementInfo.GetValueOrDefault(achievementId, -1);

    public int GetAchievementProgess(Achievement.AchieveType type) => AchievementAccessor.AchieveProgress[(int)type];

    /// <summary>The last two that were reached, the latest at the end.</summary>
    public List<Achieve> GetAchievementLastFinish()
    {
        var last = new List<Achieve>();
        // An entry that fails the check in Add is left out, so the result may hold fewer than two.
        Add(AchievementAccessor.SecondLastFinish, AchievementAccessor.SecondLastFinishPos);
        Add(AchievementAccessor.LastFinish, AchievementAccessor.LastFinishPos);
        return last;

        void Add(int id, int levels)
        {
            // Levels count from 1 here and the arrays from 0: 3 levels reached means index 2. 0
            // and numbers beyond the table are skipped before the index is used.
            if (Table<Achievement>.Get(id) is not { } row || levels < 1 || levels > row.Names.Length)
                return;
            var progress =
                row.SubType == Achievement.AchieveSubType.Prom
                    ? $"({PlayerData.GetPromTypeNum((PromType)row.ConProm)}/{row.ConValue[levels - 1]})"
                    : "";
            last.Add(new(row, levels - 1, true, progress));
        }
    }

    /// <summary>Asks the server for the achievement of an attribute once the player has what its next level wants.</summary>
    public bool PullPromAchieve(PromType promType, int value)
    {
        // If several rows want the same attribute, the last one in the fetched list decides.
        var row = Achievement
            .AchievementFetcher.GetAchievementsByCopy(Achievement.AchieveSubType.Prom)
            .FindLast(achievement => achievement.ConProm == (int)promType);
        if (row == null)
            return false;
        // A missing entry counts as 0 here, not -1 as in GetAchievementInof, since the number
        // serves as an index.
        var reached = AchievementAccessor.AchievementInfo.GetValueOrDefault(row.Idx);
        // The count of levels reached is also the index of the next: after 2 levels ConValue[2],
        // the third demand, is compared. If that is 50, 49 stops here and 50 asks. The length is
        // checked first, so a finished row is not asked for a further level.
        if (reached >= row.Names.Length || value < row.ConValue[reached])
            return false;
        Pull(PullInfoType.PromAchieve, (int)promType);
        // True means only that the question was sent, not that the level was granted.
        return true;
    }

    public bool CanGetAchieveReward() =>
        AchieveReward
            .AchieveRewardFetcher.GetAchieveRewardAllByNoCopy()
            .Exists(reward =>
                reward.Point <= AchievementAccessor.AchievePoint && !AchievementAccessor.GotAchieveAwardList.Contains(reward.Idx)
            );

    /// <summary>Pulls the achievements that ask for an attribute which the player has reached.</summary>
    public void FreshPromAchieve()
    {
        var hero = GetHeroWithProperties();
        // Relies on the order of PromType: whatever lies from Str to Luk is checked.
        for (var type = PromType.Str; type <= PromType.Luk; type++)
            PullPromAchieve(type, hero.GetProm(type));
    }

    /// <summary>Counts what the server leaves to the client. Moves on the resource map and used rune waters count one each.</summary>
    public void FreshAchieveProgress(AchievementAccessor.ClientCountType type, int num)
    {
        var achievements = AchievementAccessor;
        // The first five kinds add to plain sums in the accessor, the rest go through Count; a
        // kind not listed changes nothing.
        switch (type)
        {
            case AchievementAccessor.ClientCountType.AddGold:
                achievements.AddGold += num;
                break;
            case AchievementAccessor.ClientCountType.ConsumeGold:
                achievements.ConsumeGold += num;
                break;
            case AchievementAccessor.ClientCountType.ConsumeDiamond:
                achievements.ConsumeDiamond += num;
                break;
            case AchievementAccessor.ClientCountType.LevelUpPet:
                achievements.LevelUpPet += num;
                break;
            case AchievementAccessor.ClientCountType.EvolvePet:
                achievements.EvolvePet += num;
                break;
            case AchievementAccessor.ClientCountType.PVEResMapMove:
                Count(Achievement.ConType.PVEResMapMove, 1);
                break;
            case AchievementAccessor.ClientCountType.PVPResMapWin:
                Count(Achievement.ConType.PVPResMapWin, num);
                break;
            case AchievementAccessor.ClientCountType.UseRuneWater:
                Count(Achievement.ConType.UseRuneWater, 1);
                break;
        }

        // Hands over the new total, not the step, with a missing count as 0: 4 held and 3 more
        // gives 7.
        void Count(Achievement.ConType condition, int more) =>
            achievements.FreshAchievementCount(condition, achievements.AchievementCountDic.GetValueOrDefault(condition) + more);
    }
}
