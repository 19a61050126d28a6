using Engine;

namespace Client;

/// <summary>What the player has guessed about a contest, or still can; bound to the layout of that name.</summary>
public sealed class GuessLot : SmallViewObj
{
    public Text TextGroup;
    public Text TextName;
    public Text TextState;
    public TextButton BtnGetAward;

    /// <param name="Day">on which it is decided</param>
    /// <param name="Winner">null until then</param>
    /// <param name="CanGuess">as long as none of its battles has been fought</param>
    public readonly record struct Question(string About, int Day, BreakoutPlayer? Winner, RaceGuessInfo? Guess, bool CanGuess = true);

    static readonly Color guessed = Color.FromHex("CEB734");

    /// <param name="rounds">fought today</param>
    public void Show(Question q, int today, int rounds, Action guess, Action claim)
    {
        TextGroup.Value = q.About;
        (TextName.Value, TextName.Color) = q.Guess is { } made ? (made.GuessName, guessed) : ("未预测", Color.White);
        var state = q.Guess == null ? Open() : Outcome(q.Guess);
        BtnGetAward.Object.SetActive(state == null);
        TextState.Object.SetActive(state != null);
        TextState.Value = state ?? "";
        BtnGetAward.TextBtn!.Value = q.Guess == null ? "预 测" : "可领取";
        BtnGetAward.SetOnAduioClick(q.Guess == null ? guess : claim);

        // null: the button stands there instead
        string? Open() =>
            q.Day < today || q.Winner != null ? "未预测"
            : q.Day == today && rounds > 0 ? "比斗中"
            : q.CanGuess ? null
            : "未预测";
        string? Outcome(RaceGuessInfo made) =>
            made.IsRewarded ? "已领取"
            : q.Day > today || q.Day == today && q.Winner == null && rounds < 1 ? "未开始"
            : q.Day == today && q.Winner == null ? "比斗中"
            : q.Winner?.PlayerUid == made.GuessUid ? null
            : "未猜中";
    }
}
