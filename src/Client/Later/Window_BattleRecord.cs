/*
 * A window whose OpenWindow takes no arguments and returns at once, without choosing a record.
 */
namespace Client;

[NotBuilt]
public partial class Window_BattleRecord : WindowBase
{
    public void OpenWindow() { }
}
