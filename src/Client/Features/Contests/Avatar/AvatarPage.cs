namespace Client;

/// <summary>A window of the avatar race. Each stage has its own, and which one opens follows from the calendar.</summary>
public abstract class AvatarPage : WindowBase
{
    protected static AvatarAccessor Avatar => State.AvatarAccessor;

    /// <summary>From here on the windows of the last eight take over.</summary>
    protected const int LastEight = 4;

    /// <summary>The last grade.</summary>
    protected const int Final = 6;

    /// <summary>Whether it belongs to the stage that runs, and makes way for the next one's.</summary>
    protected virtual bool IsStage => true;

    public override void FreshInfo()
    {
        base.FreshInfo();
        if (IsStage)
            FollowStage(
                () => (Avatar.RaceStage, Avatar.IsFresh(Now, State.AvatarDevelopAccessor)),
                () => Window_DailyActivity.EnterAvatarRace(this)
            );
    }

    public static void OpenStage(AvatarRaceStage stage)
    {
        switch (stage)
        {
            case AvatarRaceStage.Develop:
                Root.Open<Window_AvatarStageOne>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
            case AvatarRaceStage.DevelopEnd:
                Root.Open<Window_AvatarDetial>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
            case AvatarRaceStage.RacePoint or AvatarRaceStage.RacePointEnd:
                Root.Open<Window_AvatarRacePoint>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
            case AvatarRaceStage.RaceMatch when Avatar.RaceMatchGradeIndex < LastEight:
                Root.Open<Window_AvatarRaceMatch>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
            case AvatarRaceStage.RaceMatch:
                Root.Open<Window_AvatarRaceEight>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
            case AvatarRaceStage.RaceMatchEnd:
                Root.Open<Window_AvatarRaceReward>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
        }
    }

    /// <summary>Back to where the race was entered.</summary>
    protected void Leave()
    {
        CloseWindow();
        RacePage.BackToDailyActivity();
    }

    /// <summary>Until a battle that is fought at a fixed time.</summary>
    protected static string TimeLeft(long until) =>
        until - Now < 1 ? "剩余时间：比斗中" : $"剩余时间：{TUtility.GetStringTime((until - Now) / 1000)}";
}
