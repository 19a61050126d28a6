/*
 * Follows one player through the climb of the children in the fourth week and into the fifth. She
 * sets six children in their places, climbs until they fall for good, and is then compared with
 * the other climbers as the days pass. The steps depend on each other and on the clock, which At
 * moves forward through the week. A restart before the next Monday shows that the team is kept,
 * while floors and revivals begin anew.
 */
using LocalServer;
using Phase = Shared.CrossChildAccessor.CrossChildStage;
using Status = Shared.CrossChildAccessor.CrossChildStatus;

namespace Client.Tests;

public class ChildClimbTests : ServerBench
{
    /// <summary>Where children of that level fall for the last time, give or take a few.</summary>
    const int Floors = 17;
    /// <summary>
    /// Given to the player and her children alike; the floors expected above hold for this level.
    /// </summary>
    const int Level = 121;

    /// <param name="hour">of the fourth week</param>
    void At(double hour) => Server.TurnTo(Server.Monday(4), hour);

    [Fact]
    public void Six_children_climb_as_high_as_their_level_leads_them_and_stay_in_their_places_for_the_next_week()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"level {player.Uid} {Level}");
        // Six for the places and a seventh as a substitute.
        var children = Table<Child>.Rows.Keys.Take(7).ToList();
        foreach (var child in children)
            Server.Command($"child {player.Uid} {child} {Level}");
        At(9);
        // On Monday at nine the war has not begun; at twelve it has.
        player.Refused<S2C_PullCrossChild>(new C2S_PullCrossChild());
        At(12);
        player.Ask<S2C_PullCrossChild>(new C2S_PullCrossChild());
        Assert.Equal(Phase.Expedition, player.Got<S2C_SnapshotCrossChild>().CurStage);

        C2S_CrossChildChange Put(int place, int child) => new() { Pos = place, ChildIdx = children[child] };
        for (var i = 0; i < 5; i++)
            player.Ask<S2C_CrossChildChange>(Put(i, i));
        player.Refused<S2C_CrossChildStart>(new C2S_CrossChildStart()); // five are too few
        player.Refused<S2C_CrossChildChange>(Put(5, 0)); // nobody goes twice
        player.Refused<S2C_CrossChildChange>(Put(6, 5)); // the last place is 5
        player.Ask<S2C_CrossChildChange>(Put(5, 5));
        // Fighting is refused until the climb has been started, even with all six places filled.
        player.Refused<S2C_CrossChildEnterPVE>(new C2S_CrossChildEnterPVE());
        player.Ask<S2C_CrossChildStart>(new C2S_CrossChildStart());
        // Once the climb has started, the team is fixed.
        player.Refused<S2C_CrossChildChange>(Put(5, 6));
        // Nobody has fallen yet, so there is nobody to revive.
        player.Refused<S2C_CrossChildStart>(new C2S_CrossChildStart { isRevive = true });

        // Fights on until a snapshot reports the children dead, and returns that snapshot with the
        // floors reached and the revivals used.
        S2C_SnapshotCrossChildExpedition Fall()
        {
            while (true)
            {
                player.Ask<S2C_CrossChildEnterPVE>(new C2S_CrossChildEnterPVE());
                if (player.Got<S2C_SnapshotCrossChildExpedition>() is { ChildStatus: Status.Dead } fallen)
                    return fallen;
            }
        }
        var climb = Fall();
        // Revives after each fall until the allowed number is used up. With two allowed there
        // would be three falls, and the revival after the third is refused.
        for (; climb.ChildReviveNum < GameConstUtils.cross_child_can_revive_num; climb = Fall())
            player.Ask<S2C_CrossChildStart>(new C2S_CrossChildStart { isRevive = true });
        player.Refused<S2C_CrossChildStart>(new C2S_CrossChildStart { isRevive = true });
        Assert.InRange(climb.ChildExpeditionTower, Floors - 5, Floors + 5);
        // Each floor earns three points: 17 floors would give 51.
        Assert.Equal(3 * climb.ChildExpeditionTower, Server.Do(() => Server.War().Earned(Server.Find(player.Uid)!)));

        // first on Monday, overtaken by Friday; on Saturday it stands
        S2C_SnapshotCrossChildRank Ranking()
        {
            player.Ask<S2C_PullCrossChildRank>(new C2S_PullCrossChildRank());
            return player.Got<S2C_SnapshotCrossChildRank>();
        }
        var ranking = Ranking();
        // Ranks count from 0, so the player leads on Monday.
        Assert.Equal(
            (0, player.Uid, climb.ChildExpeditionTower),
            (ranking.SelfRank, ranking.PlayerItems[0].PlayerUid, ranking.PlayerItems[0].Num)
        );
        // Friday, six minutes before midnight: 4 * 24 + 23.9.
        At(119.9);
        Assert.True(Ranking().SelfRank > 0);
        // One o'clock on Saturday. The list taken here is compared with that of Sunday at 16:00,
        // which is hour 160, to show that it no longer moves.
        At(121);
        var last = Server.Do(() => Server.War().Climbers());
        Assert.True(last.Count >= GameConstUtils.max_cross_child_knockout_num && last.All(climber => climber.Children.Length == 6));
        At(160);
        Assert.Equal(
            last.Select(climber => (climber.Who.Uid, climber.Floors)),
            Server.Do(() => Server.War().Climbers()).Select(climber => (climber.Who.Uid, climber.Floors))
        );
        player.Refused<S2C_CrossChildEnterPVE>(new C2S_CrossChildEnterPVE());
        player.Ask<S2C_CrossChildChange>(Put(5, 6)); // those who meet may be changed again

        Restart();
        using var back = player.Again(Server);
        // Eleven o'clock on the next Monday, when the new war can be pulled.
        At(7 * 24 + 11);
        back.Ask<S2C_PullCrossChild>(new C2S_PullCrossChild());
        climb = back.Got<S2C_SnapshotCrossChildExpedition>();
        // Floors, revivals and status are back at their beginnings, but the sixth place still
        // holds the child put there on the weekend.
        Assert.Equal(
            (0, 0, Status.NoStart, children[6]),
            (climb.ChildExpeditionTower, climb.ChildReviveNum, climb.ChildStatus, climb.ChildTeamDic[5].Id)
        );
        Assert.All(climb.ChildTeamDic.Values, child => Assert.Equal(Fighter.Rested, child.Hp));
    }
}
