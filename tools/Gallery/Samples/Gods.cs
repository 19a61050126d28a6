/*
 * Prepares the player's godhood state and opens the godhood windows from it. Window_Godhood()
 * writes the data and is the root of the other samples, which call it first and then open their
 * own window or press a button to get there. State and Press belong to the same partial class.
 */
using Client;

public static partial class Samples
{
    const int Seated = 1406020003;
    const int Wanted = 1406020004;

    [Shows("first")]
    public static WindowBase? Window_Godhood(string? state = null)
    {
        var gods = State.GodhoodAccessor;
        State.PlayerData.Godhood = state == "first" ? 0 : Seated;
        gods.GodChallengeNum = 2;
        gods.GodhoodPrepareSpells = [1, 2, NoSpell.Blow, NoSpell.Idle, NoSpell.Idle, NoSpell.Idle];
        // The remainder gives counts from 0 to 3: Seated, ending in 03, gets 3 and Wanted, ending
        // in 04, gets 0.
        foreach (var god in Table<God>.Rows.Values)
            gods.GodhoodNums[god.Idx] = god.Idx % 4;
        gods.GodhoodInfos[Wanted] =
        [
            new()
            {
                uid = 1,
                name = "楚听雨",
                levelName = "元婴中期",
            },
            new() { uid = -1 }, // a guardian
            new()
            {
                uid = 2,
                name = "柳不迟",
                levelName = "化神初期",
            },
        ];
        var window = UIRootMgr.Instance!.Open<Window_Godhood>()!;
        window.OpenWindow();
        return window;
    }

    public static WindowBase? Window_GodhoodChallenge()
    {
        // Run first for GodhoodInfos[Wanted], the entry this window is opened on.
        Window_Godhood();
        var window = UIRootMgr.Instance!.Open<Window_GodhoodChallenge>(CloseUIEvent.None)!;
        window.OpenWindow(Wanted);
        return window;
    }

    public static WindowBase? Window_GodhoodList()
    {
        Press(Window_Godhood()!, "BtnGodList");
        return UIRootMgr.Instance!.GetOpenWindow<Window_GodhoodList>();
    }

    [Shows("spells")]
    public static WindowBase? Window_GodhoodSpell(string? state = null)
    {
        Press(Window_Godhood()!, "BtnPrepare");
        var window = UIRootMgr.Instance!.GetOpenWindow<Window_GodhoodSpell>()!;
        // Both windows have a button of this name; this press goes to the spell window.
        if (state == "spells")
            Press(window, "BtnPrepare");
        return window;
    }
}
