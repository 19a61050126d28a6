/*
 * Answers with a fixed package name, without asking the platform, so it works on any system.
 */
namespace Client;

public static partial class JavaHelper
{
    public static string GetPackageName() => "";
}
