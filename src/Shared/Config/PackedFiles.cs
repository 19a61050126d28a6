namespace Shared;

/// <summary>Files of the packed content that the server reads, too.</summary>
public static class PackedFiles
{
    public const string Settings = "AppSetting.cfg";
}
