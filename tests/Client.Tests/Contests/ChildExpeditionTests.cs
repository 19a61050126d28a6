/*
 * Plays the children's contest through the game's own windows against a local server and compares
 * what they show with the client's accessor. Each test builds its own LobbyGame with a prepared
 * hero, turns the clock and only then calls EnterTower, because the day and hour decide whether
 * the climb or the knockout opens. From there taps go to windows by path, and Until waits for the
 * answer to arrive before the next step relies on it. The later tests keep a window open while the
 * clock moves on, so they cover its following the contest by itself.
 */
using Engine;
using LocalServer;
using Status = Shared.CrossChildAccessor.CrossChildStatus;

namespace Client.Tests;

/// <summary>From the lobby's button up the tower of the war.</summary>
public sealed class ChildExpeditionTests
{
    /// <summary>
    /// The trailing space parts the window from the control, so a control's name can be appended
    /// directly; a check on the window itself spells the name out without it.
    /// </summary>
    const string Window = "Window_CrossChildExpedition ";
    const string Knockout = "Window_CrossChildKnockout ";
    /// <summary>
    /// Evaluated on each use, so conditions inside Until see the current state and not one taken at
    /// the start.
    /// </summary>
    static CrossChildAccessor Climb => LobbyGame.State.CrossChildAccessor;

    /// <summary>
    /// The clock must already stand at the wanted hour, since this only walks from the daily
    /// activities over the map to whatever is open then.
    /// </summary>
    static void EnterTower(LobbyGame game)
    {
        game.Enter(Window_DailyActivity.ActivityItem.CrossRace);
        // The button's number is the place of the contest in the first map row's Type list, so a
        // reordered table doesn't break the path. An absent entry would give -1 and a path to no
        // button.
        var site = Table<CrossMap>.Rows.Values.First().Type.IndexOf(CrossMap.CrossCityEnum.CrossChild);
        game.Press($"Window_CrossMap Part_CrossMapBtnItem#{site} IconImage");
    }

    [Fact]
    public void Six_children_climb_the_tower_and_the_ranking_shows_the_player_among_the_others()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(121);
            hero.JoinWar();
            // Six children are exactly as many as the seats filled below; the later check that
            // nobody is left at home depends on it.
            foreach (var child in Table<Child>.Rows.Keys.Take(6))
                hero.Server.Command($"child {hero.Uid} {child} 121");
        });
        // Hours count on from the start of the Monday, so 36 is Tuesday noon, within the climb.
        game.TurnTo(game.Server.Monday(3), 36);
        EnterTower(game);
        game.Until(() => game.Shows(Window + "BtnStart"));

        // ---- rows of one, two and three seats; five children are too few
        (int Row, int Seat)[] places = [(0, 0), (1, 0), (1, 1), (2, 0), (2, 1), (2, 2)];
        foreach (var (place, (row, seat)) in places.Index())
        {
            // At place 5 the five seats before it are filled, so the start is refused here and the
            // sixth child then makes it possible. The message box must be confirmed before the
            // next tap.
            if (place == 5)
            {
                game.Tap(Window + "BtnStart");
                Assert.Equal("出战人数不足", LobbyGame.Box);
                game.Confirm();
            }
            game.Tap($"{Window}Part_ChildExpeditionState#{row} Part_ItemChildInfo#{seat} BtnSet");
            // The first entry serves every time, because whoever has been seated no longer stands
            // in the list.
            game.Tap("Window_CrossChildExpeditionList Scroller 0 BtnBattle");
            // Both conditions matter: the count shows that the choice was accepted (4 after place
            // 3), and the closed list leaves the next seat's button free to tap.
            game.Until(() => Climb.ChildTeamDic.Count == place + 1 && !game.Shows("Window_CrossChildExpeditionList"));
        }
        game.Tap(Window + "Part_ChildExpeditionState#0 BtnSet");
        game.Until(() => game.Shows("Window_CrossChildExpeditionList TextNull")); // nobody is left at home
        game.Tap("Window_CrossChildExpeditionList BtnBack");
        game.Tap(Window + "BtnStart");
        game.Confirm();
        game.Until(() => game.Shows(Window + "BtnBattle"));
        // Once the climb has started the team is fixed, so the buttons for seating must be gone.
        Assert.False(game.Shows(Window + "BtnSet"));

        // ---- up, until nobody stands; then all get up again
        game.Fight(Window + "BtnBattle");
        // The title names the second floor only after a victory, so this also proves that the
        // first battle was won.
        game.Until(() => game.Read(Window + "TextTitle") == "第2层");
        while (Climb.ChildStatus == Status.Doing)
        {
            // A battle can show its outcome in the floor or in the status alone, so the pair is
            // remembered and a change in either ends the wait. Without it the loop could press
            // again on the old state.
            var floor = (Climb.ChildExpeditionTower, Climb.ChildStatus);
            game.Fight(Window + "BtnBattle");
            game.Until(() => floor != (Climb.ChildExpeditionTower, Climb.ChildStatus));
        }
        game.Until(() => game.Shows(Window + "BtnRevive"));
        game.Tap(Window + "BtnRevive");
        game.Until(() => game.Shows(Window + "BtnBattle"));
        // One revival has been used, so the window must show the limit less one.
        Assert.Equal($"本届剩余复活次数：{GameConstUtils.cross_child_can_revive_num - 1}", game.Read(Window + "TextReviveNum"));

        // ---- among the others
        game.Tap(Window + "BtnRank");
        game.Until(() => game.Shows("Window_CrossChildTowerRank"));
        Assert.Equal(
            ("沈听松", $"{Climb.ChildExpeditionTower}"),
            (game.Read("Window_CrossChildTowerRank TextSelfName"), game.Read("Window_CrossChildTowerRank TextSelfPoint"))
        );
        // SelfRank is used directly as the row's number, so it has to count from zero as the rows
        // do. The row found that way must carry both the name and the mark.
        Assert.Equal(
            ("沈听松", true),
            (
                game.Read($"Window_CrossChildTowerRank Part_ItemCrossChildRank#{Climb.SelfRank} TextName"),
                game.Shows($"Window_CrossChildTowerRank Part_ItemCrossChildRank#{Climb.SelfRank} Mark")
            )
        );
        // More than one server index among the entries shows that the ranking isn't filled from a
        // single server.
        Assert.True(Climb.CrossChildRankList.Select(entry => entry.ServerIdx).Distinct().Count() > 1);
        game.Tap("Window_CrossChildTowerRank BtnMask");

        // ---- a ranking that the window can have in it leads to the players' cards and back
        var window = UIRootMgr.Instance!.GetOpenWindow<Window_CrossChildExpedition>()!;
        // Builds the panel from a small layout, since the test supplies it itself. It starts
        // inactive, and its name is what the paths below look for once it hangs under the window.
        var view = new LayoutReader(ComponentTypes.Find, Template.Part).Build(
            "Test",
            LayoutReader.Parse(
                """<Object at="fill"><panel_ExpeditionTowerRank name="PanelTowerRank" at="40 256 1000 1220" active="false" /></Object>"""
            )
        );
        view.SetParent(window.Object);
        // OfType drops the objects without a view, so the panel gets the first real one. The view
        // is attached to the window beforehand, so Init meets it in its final place.
        new panel_ExpeditionTowerRank(view.Below().Select(o => o.Get<UIViewBase>()).OfType<UIViewBase>().First()).Init(window);
        game.Until(() => !UIRootMgr.Instance.IsLoading);
        // The ranking is requested by hand; the first row waited for below appears only when the
        // answer has filled the panel.
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_PullRank((int)RankType.Tower));
        game.Until(() => game.Shows(Window + "PanelTowerRank Part_TowerItemRanking#0"));
        game.Tap(Window + "PanelTowerRank Part_TowerItemRanking#0 BtnBg");
        game.Tap(Window + "PanelTowerRank BtnRoleInfo");
        // The card replaces the expedition window, so leaving it must bring back both the window
        // and the panel opened inside it.
        game.Until(() => game.Shows("Window_OtherRoleInfo") && !game.Shows("Window_CrossChildExpedition"));
        game.Tap("Window_OtherRoleInfo BtnExit");
        game.Until(() => game.Shows(Window + "PanelTowerRank"));
    }

    [Fact]
    public void An_open_knockout_follows_its_battles()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_cross);
            hero.JoinWar();
        });
        var monday = game.Server.Monday(3);
        // Saturday's time as hours since Monday: At(19, 10) gives 120 + 19 + 10/60, about 139.17.
        // Dividing by 60.0 keeps the minutes, which whole numbers would cut to zero.
        void At(int hour, int minute) => game.TurnTo(monday, 5 * 24 + hour + minute / 60.0);
        // A minute before the first battles, so that the window is already open when they begin
        // and has to follow them.
        At(18, 59);
        EnterTower(game);
        game.Until(() => game.Shows(Knockout + "PanelVSTree"));

        // The first two steps share a title and differ only in the place that gets filled, so each
        // step checks both. The text 待定 marks a place still undecided.
        foreach (
            var (minute, place, title) in ((int, string, string)[])
                [(0, "Player4 TextName", "64强1组"), (10, "TextBreakOutPlayer", "64强1组"), (20, "Player4 TextName", "16强1组")]
        )
        {
            At(19, minute);
            game.Until(() =>
                game.Shows(Knockout + "PanelVSTree")
                && game.Read($"{Knockout}PanelVSTree {place}") != "待定"
                && game.Read(Knockout + "TextTeamNum") == title
            );
        }
        At(20, 0);
        game.Until(() => game.Read(Knockout + "TextTime") == "已结束");
    }

    [Fact]
    public void A_knockout_that_stays_open_shows_its_last_group_after_an_hour_away_and_on_Monday_the_next_climb()
    {
        using var game = new LobbyGame(hero =>
        {
            hero.BecomeKnown(GameConstUtils.module_cross);
            hero.JoinWar();
        });
        // The clock counts in milliseconds, so five days are added as 5 * 24 * 3,600,000; the
        // hours passed to TurnTo then count from Saturday's start.
        var saturday = game.Server.Monday(3) + 5 * 24 * 3_600_000L;
        game.TurnTo(saturday, 19.05);
        EnterTower(game);
        game.Until(() => game.Shows(Knockout + "PanelVSTree"));
        // Jumps from 19:03 straight to 20:00, past all the rounds between, and the open window
        // must still arrive at the final group.
        game.TurnTo(saturday, 20);
        game.Until(() => game.Read(Knockout + "TextTeamNum") == "冠军组");
        // EnterTower isn't called again: the window left open since Saturday has to give way to
        // the new climb.
        game.TurnTo(game.Server.Monday(4), 11);
        game.Until(() => game.Shows(Window + "BtnStart"));
    }
}
