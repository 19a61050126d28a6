/*
 * Numbers the tabs of the pet window.
 */
namespace Client;

public partial class Window_AssemPet
{
    /// <summary>
    /// Animal is 0, so values can serve as indices; None lies below them and Max, 3, is their
    /// count.
    /// </summary>
    public enum ChildTab { None = -1, Animal, Puppet, Ghost, Max }
}
