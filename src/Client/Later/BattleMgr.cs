namespace Client;

public partial class BattleMgr
{
    public static void ClearBattle() { }
}
