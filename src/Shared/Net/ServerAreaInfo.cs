namespace Shared;

/// <summary>What an area says about entering it.</summary>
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
