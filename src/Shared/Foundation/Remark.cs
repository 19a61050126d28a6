namespace Shared;

/// <summary>What the rules remark for developers. The client's log listens; a server leaves it unsaid.</summary>
public static class Remark
{
    public static Action<string>? Info { get; set; }
    public static Action<string>? Warning { get; set; }
}
