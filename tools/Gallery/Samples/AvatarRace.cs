/*
 * Fills the player's state for the avatar race and opens the race's windows on it. Every window
 * method first calls Avatar, which writes a whole set of sample values for a stage, grade and
 * round, then changes what its own state needs, and only then opens the window. The state is
 * shared and outlives a window, so this order also replaces what the previous sample left. The
 * Shows attribute lists the further states a method accepts; an empty string is the plain one.
 */
using Client;

public static partial class Samples
{
    /// <param name="grade">of the matches, from 0 for 128 players</param>
    static AvatarAccessor Avatar(AvatarRaceStage stage, int grade = 0, int round = 0)
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        var avatar = state.AvatarAccessor;
        avatar.RaceStage = stage;
        avatar.IsStageInit = true;
        avatar.IsAvatarInit = true;
        avatar.IsChampionInit = true;
        // Times are in milliseconds around the present, so that the development span has begun and
        // not yet ended.
        avatar.DevelopStartTime = now - Day;
        avatar.DevelopBattleEndTime = now + Day;
        avatar.RacePointStartTime = now - Day;
        // Three different arguments to Cut, so that the player's avatar, the one in training and
        // the champion's do not all carry the same picks.
        avatar.AvatarData = Cut(0);
        state.AvatarDevelopAccessor.DevelopAvatarData = Cut(2);
        avatar.ChampionSpell = Cut(4).SpellList;
        avatar.ChampionPet = Cut(4).PetList;
        // Eight entries with ids 1 to 8. The remainders spread the variety: heroes alternate,
        // sects run 1 to 6 and then 1 and 2 again, and the entries at 0 and 5 are marked VIP. The
        // icon table must hold at least eight rows.
        avatar.ChampionItem =
        [
            .. Enumerable
                .Range(0, 8)
                .Select(i => new NetRankBotting.RankItem
                {
                    playerUid = i + 1,
                    playerName = names[i],
                    heroIdx = 1201000001 + i % 2,
                    sectType = (Sect.SectType)(i % 6 + 1),
                    playerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i),
                    isVIP = i % 5 == 0,
                }),
        ];
        avatar.Points = 18;
        avatar.PointRank = 12;
        avatar.ChallengeNum = 7;
        avatar.ResetNextPullRankTime();
        avatar.CurEnemy = new()
        {
            playerName = "楚听雨",
            heroIdx = 1201000002,
            num = 21,
            playerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(3),
            sectType = Sect.SectType.QingYun,
            weaponQuality = 2,
        };

        avatar.RaceMatchGradeIndex = grade;
        avatar.RaceMatchTodayBattleRound = round;
        avatar.RaceMatchNextBattleTime = now + 5 * 3_600_000;
        // Capped at 6, while the grade of the matches themselves goes up to 7 for a finished race.
        avatar.MyRaceGrade = Math.Min(grade, 6);
        // A default that Window_AvatarRaceMatch overwrites through the returned accessor.
        avatar.MyRaceGroupState = 2;
        avatar.MyRaceMatchBattleTime = avatar.RaceMatchNextBattleTime;
        avatar.MyRaceEnemyName = "江半盏";
        avatar.MyRaceEnemySect = Sect.SectType.YinYang;
        // One number for each of the eight, paired as neighbours: wins so far, or -1 once beaten.
        // Below grade 5 nothing is decided until round 2, when two of the four pairs are done. At
        // 5 all four are, leaving players 1, 4, 5 and 8; at 6 players 4 and 5 remain with 2 wins;
        // after that player 4 has 3, which agrees with the champion named names[3] below.
        int[] points = grade switch
        {
            < 5 when round < 2 => [0, 0, 0, 0, 0, 0, 0, 0],
            < 5 => [1, -1, -1, 1, 0, 0, 0, 0],
            5 => [1, -1, -1, 1, 1, -1, -1, 1],
            6 => [-1, -1, -1, 2, 2, -1, -1, -1],
            _ => [-1, -1, -1, 3, -1, -1, -1, -1],
        };
        // Multiplying by 5 before the remainder runs the sects in another order than above: 1, 6,
        // 5, 4, 3, 2, 1, 6.
        avatar.EightPlayerList =
        [
            .. points.Select(
                (point, i) =>
                    new BreakoutPlayer
                    {
                        PlayerUid = i + 1,
                        Name = names[i],
                        Sect = (Sect.SectType)(i * 5 % 6 + 1),
                        Point = point,
                    }
            ),
        ];
        // Seven matches under keys 0 to 6, the same for every grade. Matches 0 to 3 pair ids 1 and
        // 2, 3 and 4, 5 and 6, 7 and 8; from 4 on the pairs repeat. In each, battles 0 and 2 go to
        // the first player and battle 1 to the second, so the result is two to one.
        avatar.BattleHistory = new(
            Enumerable
                .Range(0, 7)
                .Select(i =>
                    KeyValuePair.Create(
                        i,
                        new RaceBreakoutGroup.BreakoutHistory
                        {
                            PlayerUid0 = 1 + i % 4 * 2,
                            PlayerUid1 = 2 + i % 4 * 2,
                            ResultList =
                            [
                                .. Enumerable
                                    .Range(0, 3)
                                    .Select(b => new RaceBreakoutGroup.BreakoutResultElement
                                    {
                                        BattleIdx = b,
                                        WinUid = 1 + i % 4 * 2 + b % 2,
                                    }),
                            ],
                        }
                    )
                )
        );
        avatar.ChampionName = names[3];
        avatar.ChampionSect = Sect.SectType.KunLun;
        avatar.CanGetRewardCode = 0b1110; // the first three, one of them taken
        avatar.GotRewardCode = 0b1000;
        // Returned so that a caller can still change single values before it opens a window.
        return avatar;
    }

    /// <summary>One that has taken other things with each number.</summary>
    static AvatarData Cut(int taken)
    {
        var avatar = new AvatarData();
        // Each trial gives one pick, put with the pets or the spells by its type. The remainder
        // keeps the index in range: taken 2 with order 3 and four picks gives index 1. Round must
        // not be empty.
        foreach (var trial in Table<AvatarResult>.Rows.Values)
        {
            (trial.Type == AvatarResult.AvatarResultType.Pet ? avatar.PetList : avatar.SpellList).Add(
                trial.Round[(taken + trial.Order) % trial.Round.Length]
            );
            // Uses the first four attributes only, so 0 and 4 choose the same one. If two trials
            // name the same attribute, the later value replaces the earlier.
            avatar.PromDic[(PromType)trial.Attribute[taken % 4]] = trial.Value[taken % 4];
        }
        return avatar;
    }

    /// <summary>
    /// The state sets how far the training is and whether there is something to choose from:
    /// "trial" and "choice" are both at step 4, but only "choice" has picks waiting. "attribute"
    /// starts like "choice" and then goes on to a reward once the window is open.
    /// </summary>
    [Shows("trial", "choice", "companion", "attribute", "end")]
    public static WindowBase? Window_AvatarStageOne(string state = "")
    {
        Avatar(AvatarRaceStage.Develop);
        var training = PlayerPrefsBridge.Instance.AvatarDevelopAccessor;
        training.CurStep = state switch
        {
            "" => 0,
            "companion" => 7,
            "end" => 10,
            _ => 4,
        };
        // Empty lists mean no open choice, as at the start, during a trial and at the end. The
        // other states offer the same three numbers in both lists.
        training.FirstRandomList = state is "" or "trial" or "end" ? [] : [0, 2, 3];
        training.SecondRandomList = training.FirstRandomList;
        var page = UIRootMgr.Instance!.Open<Window_AvatarStageOne>(CloseUIEvent.CloseAll);
        page?.OpenWindow();
        if (state == "attribute")
            page?.BtnEvt_ChoiceReward(1);
        return page;
    }

    /// <summary>
    /// Only the stage differs between the two states; the window reads the rest from the same
    /// sample values.
    /// </summary>
    [Shows("values")]
    public static WindowBase? Window_AvatarDetial(string state = "")
    {
        Avatar(state == "" ? AvatarRaceStage.RacePoint : AvatarRaceStage.DevelopEnd);
        return Opened<Window_AvatarDetial>(page => page.OpenWindow());
    }

    [Shows("end")]
    public static WindowBase? Window_AvatarRacePoint(string state = "")
    {
        Avatar(state == "" ? AvatarRaceStage.RacePoint : AvatarRaceStage.RacePointEnd);
        return Opened<Window_AvatarRacePoint>(page => page.OpenWindow());
    }

    [Shows("out", "through")]
    public static WindowBase? Window_AvatarRaceMatch(string state = "")
    {
        // Avatar always writes 2 here, so the group state must be replaced after that call and
        // before the window opens.
        Avatar(AvatarRaceStage.RaceMatch, 3).MyRaceGroupState = state switch
        {
            "out" => 0,
            "through" => 1,
            _ => 2,
        };
        return Opened<Window_AvatarRaceMatch>(page => page.OpenWindow());
    }

    /// <summary>
    /// Grades 4 to 7 choose the rows of points in Avatar. Round 2 is passed for grade 4 alone,
    /// since from 5 on the points do not depend on the round. "replays" shares grade 7 with "end"
    /// and then makes its inquiry on the open window.
    /// </summary>
    [Shows("semifinals", "final", "end", "replays")]
    public static WindowBase? Window_AvatarRaceEight(string state = "")
    {
        Avatar(
            AvatarRaceStage.RaceMatch,
            state switch
            {
                "" => 4,
                "semifinals" => 5,
                "final" => 6,
                _ => 7,
            },
            state == "" ? 2 : 0
        );
        var page = Opened<Window_AvatarRaceEight>(page => page.OpenWindow());
        if (state == "replays")
            page?.BtnEvt_Inquire();
        return page;
    }

    public static WindowBase? Window_AvatarRaceReward()
    {
        // The champion and the reward codes come from Avatar whatever the arguments, so just stage
        // and grade are chosen here.
        Avatar(AvatarRaceStage.RaceMatchEnd, 6);
        return Opened<Window_AvatarRaceReward>(page => page.OpenWindow());
    }

    [Shows("now")]
    public static WindowBase? Window_AvatarChampionWall(string state = "")
    {
        Avatar(AvatarRaceStage.RaceMatchEnd, 6);
        var page = Opened<Window_AvatarChampionWall>(page => page.OpenWindow());
        // The current champion is entered from the wall, so the wall has to be open first. Its
        // spells, pets and items were filled by Avatar.
        if (state == "now")
            page?.BtnEvt_EnterCurrentChampion();
        return page;
    }
}
