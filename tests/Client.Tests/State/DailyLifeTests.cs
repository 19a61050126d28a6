/*
 * Sends snapshots to a TestPlayer and reads the merged result from game.State. Most tests send a
 * first message to set up a state and later ones that change part of it, so what a later message
 * leaves out matters as much as what it brings. Rows come from the shared static tables, either
 * picked by a property the test needs or, for the commodity, written by the test itself.
 */
namespace Client.Tests;

/// <summary>Mail, shops, journeys and workshops, friends and achievements, as the server's snapshots change them.</summary>
public class DailyLifeTests : IClassFixture<Tables.Restored>
{
    [Fact]
    public void Unread_letters_come_first_and_the_newest_of_them_on_top()
    {
        using var game = new TestPlayer();
        var state = game.State;
        game.Tell(
            new S2C_SnapshotMail
            {
                IsInit = true,
                MailAmount = 4,
                MailList = [Letter(3, true), Letter(1), Letter(2), Letter(4, true)],
            }
        );
        // Letter 4 goes, 5 is new, and 2 replaces the unread letter with the same Idx. That leaves
        // 5 and 1 unread, then 3 and 2 read, each group by falling Idx. This message gives no
        // amount, so the 4 held before drops to 3 with the removal.
        game.Tell(new S2C_SnapshotMail { RemoveMail = 4, MailList = [Letter(5), Letter(2, true)] });

        Assert.Equal([5, 1, 3, 2], state.MailData.MailList.Select(mail => mail.Idx));
        Assert.Equal(3, state.MailData.MailAmount);
        Assert.True(state.HaveMailNoOpened());
        state.OpenMailDetail(5);
        state.OpenMailDetail(1);
        Assert.False(state.HaveMailNoOpened());

        // An amount in the message replaces the one held, even though just five letters are here.
        game.Tell(new S2C_SnapshotMail { MailAmount = 9, MailList = [Letter(6)] });
        Assert.Equal(9, state.MailData.MailAmount); // the older ones can still be asked for

        static Mail Letter(int id, bool read = false) =>
            new()
            {
                Idx = id,
                Name = "云笺",
                IsOpened = read,
            };
    }

    /// <summary>
    /// Two are bought already under every limit, and a limit of 0 means there is none. With 9, 4
    /// and 0, what is left is 7 and 2, so the festival's limit is named. On a tie the limit for all
    /// time gives the words, and a limit already passed shows as a negative number.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, int.MaxValue, null)]
    [InlineData(5, 0, 5, 3, "限量:3")] // as many are left today as in all
    [InlineData(9, 4, 0, 2, "活动限量:2")]
    [InlineData(9, 9, 1, -1, "今日限量:-1")]
    public void The_closest_of_a_commoditys_limits_counts(int ever, int festival, int today, int left, string? words)
    {
        using var game = new TestPlayer();
        Table<Commodity>.Rows[7] = new()
        {
            Idx = 7,
            HisNumber = ever,
            ActivityNumber = festival,
            DayNumber = today,
        };
        game.Tell(
            new S2C_SnapshotBuyShopInfo
            {
                CommodityId = 7,
                HisNum = 2,
                FesNum = 2,
                DayNum = 2,
            }
        );
        Assert.Equal((left, words), (game.State.GetShopInfoLimiteNum(7), game.State.GetShopInfoLimiteNumString(7)));
    }

    [Fact]
    public void A_journeys_event_goes_on_step_by_step_until_it_is_done()
    {
        using var game = new TestPlayer();
        var state = game.State;
        Assert.Equal(long.MaxValue, state.NextEventTime);
        // A row with several steps is needed so that index 1 still points at a step.
        var row = Table<TravelEvent>.Rows.Values.First(row => row.EventList.Length > 1);
        game.Tell(new S2C_SnapshotTravelBotting { TravelIdx = 6, NextFreshTime = 70 });
        Assert.Null(state.GetTravelEventsCopy());

        game.Tell(new S2C_SnapshotTravelEventRefresh { EnvetIdx = row.Idx, NextFreshTime = 80 });
        // TravelIdx holds the event's id here, not the journey's; the journey 6 is remembered from
        // the first message.
        game.Tell(new S2C_SnapshotTravelEvent { TravelIdx = row.Idx, SmallEventIndex = 1 });
        Assert.Equal(
            (80, 6, row.EventList[1]),
            (state.NextEventTime, state.GetNewEventTravelId(), state.GetTravelSmallEvent(row.Idx)!.Idx)
        );

        // An index equal to the number of steps lies one past the last and ends the event.
        game.Tell(new S2C_SnapshotTravelEvent { TravelIdx = row.Idx, SmallEventIndex = row.EventList.Length });
        Assert.Equal((0, null), (state.GetNewEventTravelId(), state.GetTravelSmallEvent(row.Idx)));
    }

    [Fact]
    public void A_child_can_be_raised_once_its_parents_are_close_friends_for_good()
    {
        using var game = new TestPlayer();
        var child = Table<Child>.Rows.Values.First(row => row.Condition.Length == 2);
        var mother = child.Condition[0];
        var father = child.Condition[1];
        var friends = new PartnerAccessor
        {
            PartnerInfos = new()
            {
                [mother] = new()
                {
                    NpcIdx = mother,
                    Score = 100,
                    MPartnerState = PartnerInfo.PartnerState.UnGot,
                },
            },
        };
        game.Tell(new S2C_SnapshotPartnerBotting { PartnerAccessor = friends });
        Attribute(PlayerAttribute.PartnerInfo, father, 100);
        Assert.DoesNotContain(child.Idx, game.State.PartnerAccessor.ChildInfos); // known, but not befriended

        // With the father active, the same score of 100 counts, and the child becomes available.
        game.Tell(new S2C_SnapshotPlayerAttributeLong { Type = PlayerAttribute.ActiveNPC, Attributes = [father, 3, 0] });
        Attribute(PlayerAttribute.PartnerInfo, father, 100);
        Assert.Contains(child.Idx, game.State.PartnerAccessor.ChildInfos);

        // A value one above the maximum is a mark, not a score: the state turns to Got and Score
        // stays at 100.
        Attribute(PlayerAttribute.PartnerInfo, father, GameConstUtils.max_partner_score + 1); // the reward was taken
        var friend = game.State.PartnerAccessor.PartnerInfos[father];
        Assert.Equal((PartnerInfo.PartnerState.Got, 100), (friend.MPartnerState, friend.Score));

        void Attribute(PlayerAttribute type, params int[] values) =>
            game.Tell(new S2C_SnapshotPlayerAttribute { Type = type, Attributes = values });
    }

    [Fact]
    public void New_levels_of_an_achievement_are_added_to_all_and_to_its_kind()
    {
        using var game = new TestPlayer();
        var row = Table<Achievement>.Rows.Values.First(row => row.Names.Length > 2);
        game.Tell(new S2C_SnapshotAchieve { AchieveMap = new() { [row.Idx] = 1 } });
        game.Tell(
            new S2C_SnapshotAchieveFinish
            {
                AchievePoint = 30,
                LastFinish = row.Idx,
                LastFinishPos = 3,
                FinishPosList = [1, 2],
            }
        );

        // One level was held and two positions are added, which makes 3. LastFinishPos counts from
        // one, so 3 stands for Names[2].
        Assert.Equal(3, game.State.GetAchievementInof(row.Idx));
        Assert.Equal(
            (3, 3),
            (game.State.GetAchievementProgess(Achievement.AchieveType.None), game.State.GetAchievementProgess(row.MyAchieveType))
        );
        Assert.Equal([row.Names[2]], game.State.GetAchievementLastFinish().Select(last => last.Name));
    }

    [Fact]
    public void Pulls_for_several_attributes_are_waited_for_until_the_last_is_answered()
    {
        using var game = new TestPlayer();
        var row = Table<Achievement>.Rows.Values.Last(row =>
            row.SubType == Achievement.AchieveSubType.Prom && row.ConProm == (int)PromType.Luk
        );
        // One point below the row's first value starts no pull. The two calls that return true
        // each wait for one answer, so the third S2C_PullInfo is reported as an error.
        Assert.False(game.State.PullPromAchieve(PromType.Luk, row.ConValue[0] - 1));
        Assert.True(game.State.PullPromAchieve(PromType.Luk, row.ConValue[0]));
        Assert.True(game.State.PullPromAchieve(PromType.Attack, int.MaxValue));

        game.Tell(new S2C_PullInfo());
        game.Tell(new S2C_PullInfo());
        Assert.Empty(game.TakeErrors());
        game.Tell(new S2C_PullInfo()); // nobody asked for it
        Assert.Single(game.TakeErrors());
    }
}
