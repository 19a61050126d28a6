namespace Client;

/// <summary>The battles of a challenge that the server has fought, shown one after the other.</summary>
public sealed class Window_SimpleBattleAni : WindowBase
{
    Duel duel => field ??= mViewBase.Bind<Duel>();

    public void OpenWindow(SimpleBattleData msg, Action? onCloseWindow)
    {
        OpenWin();
        duel.Show(msg, () =>
        {
            CloseWindow();
            onCloseWindow?.Invoke();
        });
    }
}
