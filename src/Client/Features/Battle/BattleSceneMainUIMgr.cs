namespace Client;

/// <summary>Main screen of the battle scene.</summary>
public sealed class BattleSceneMainUIMgr : BaseMainUIMgr
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Window_BattleMainUI MainUI;
    }

    protected override void Created() => new ViewObj(Object.Get<UIViewBase>()!).MainUI.Object.SetActive(false);

    public override void _Init() => init();
}
