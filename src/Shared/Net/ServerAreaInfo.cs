namespace Shared;

/// <summary>An area, as it tells whether one can enter.</summary>
public static class ServerAreaInfo
{
    public enum EnterStatus
    {
        NoOpen,
        CanEnter,
        Full,
        Maintenance,
    }
}
