/*
 * Tells others whether a battle is on screen; the answer is a constant false.
 */
namespace Client;

[NotBuilt]
public partial class Window_Battle : WindowBase
{
    public static bool IsBattleShowing => false;
}
