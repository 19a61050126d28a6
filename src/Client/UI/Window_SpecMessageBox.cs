namespace Client;

/// <summary>Tells the player in the lobby what the server asks to tell, one code after the other.</summary>
public sealed class Window_SpecMessageBox : WindowBase
{
    MessageBoxView? mViewObj;

    public void OpenWindow(int codeStatus)
    {
        mViewObj ??= new(mViewBase, CloseWindow);
        OpenWin();
        mViewObj.Reset();
        mViewObj.ShowInfo(MessageBoxView.StatusText(codeStatus), null, null, hasOk: true, hasCancel: false);
    }

    protected override void Step() => mViewObj?.TakeEnter();

    public override void CloseWindow(CloseActionType actionType)
    {
        base.CloseWindow(actionType);
        mViewObj?.Reset();
    }
}
