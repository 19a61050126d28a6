namespace Client;

/// <summary>The battles of a challenge that the server has fought, shown one after the other.</summary>
public sealed class Window_SimpleBattleAni : WindowBase
{
    readonly Duel duel = new();

    public void OpenWindow(SimpleBattleData msg, Action? onCloseWindow)
    {
        if (duel.View == null)
            duel.Init(mViewBase);
        OpenWin();
        duel.Show(msg, () =>
        {
            CloseWindow();
            onCloseWindow?.Invoke();
        });
    }
}
