using Engine;

namespace Client;

/// <summary>The makers' own classes in the package of a phone. Elsewhere there is nothing to ask.</summary>
public static class JavaHelper
{
    const string Plugins = "com.brackhold.nativeplugins.";
    const string Assets = Plugins + "AssetsBundleHelpr";
    const string Restart = Plugins + "Restart";
    const string PackagedMark = "!/assets/";

    static IDeviceBridge? begun;
    static bool IsAndroid => PlatformUtils.EnviormentTy == EnviormentType.Android;

    /// <summary>Starts the classes once.</summary>
    static void CheckInit()
    {
        if (begun == Device.Bridge)
            return;
        begun = Device.Bridge;
        Device.Call(Assets, "init", Device.Activity);
    }

    /// <summary>The package's own name, which differs where one channel has several stores; empty elsewhere.</summary>
    public static string GetPackageName()
    {
        if (!IsAndroid)
            return "";
        CheckInit();
        return Device.Call(Assets, "getPackageName") as string ?? "";
    }

    /// <summary>A file from inside the package; none when it is not there.</summary>
    public static byte[]? GetStreamAssets(string path)
    {
        CheckInit();
        return Device.Call(Assets, "getBytes", path.Split(PackagedMark, 2)[^1]) as byte[];
    }

    public static void AndroidRestart()
    {
        if (!IsAndroid)
        {
            TDebug.LogError("非安卓，不能调用安卓重启");
            return;
        }
        try
        {
            Device.Call(Restart, "getInstance", "");
            Device.Call(Restart, "restartApplication");
        }
        catch (Exception e)
        {
            TDebug.LogErrorFormat("AndroidRestart错误：{0}", e.Message);
        }
    }
}
