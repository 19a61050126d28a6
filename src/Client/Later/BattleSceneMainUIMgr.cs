namespace Client;

public partial class BattleSceneMainUIMgr : BaseMainUIMgr;
