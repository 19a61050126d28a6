using Engine;

namespace Client;

/// <summary>
/// Two who meet, and who of them has won; bound to the layout of that name, whose counts bear other names from window
/// to window.
/// </summary>
public abstract class Versus : SmallViewObj
{
    public Text TextName0;
    public Text TextSect0;
    public Text TextName1;
    public Text TextSect1;
    public Image MarkBreakOut;
    protected abstract (Text, Text) Counts { get; }

    /// <summary>Where the winner's mark stands.</summary>
    const int Left = -96;
    const int Right = 765;

    /// <param name="winner">0 or 1; neither while it is open</param>
    public void Show(BreakoutPlayer left, int leftWins, BreakoutPlayer right, int rightWins, int winner = -1)
    {
        TextName0.Value = left.Name;
        TextSect0.Value = Sect.GetSectName(left.Sect);
        Counts.Item1.Value = $"{leftWins}胜";
        TextName1.Value = right.Name;
        TextSect1.Value = Sect.GetSectName(right.Sect);
        Counts.Item2.Value = $"{rightWins}胜";
        MarkBreakOut.Object.SetActive(winner >= 0);
        MarkBreakOut.Node.Position = new(winner == 0 ? Left : Right, 0, 0);
    }
}
