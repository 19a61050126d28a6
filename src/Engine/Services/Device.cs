using System.Reflection;

namespace Engine;

/// <summary>
/// What a phone offers beyond what every machine has: the store's own activity, classes in the package, native
/// libraries.
/// </summary>
public interface IDeviceBridge
{
    /// <param name="target">a class or library by its name, or <see cref="Device.Activity"/></param>
    object? Call(string target, string method, params object[] arguments);
}

/// <summary>
/// The way to the device and back. Texts come back to methods that are marked for it, of objects that the caller has
/// named.
/// </summary>
public static class Device
{
    /// <summary>The running activity, which each store's build brings along.</summary>
    public const string Activity = "activity";

    /// <summary>None on a desktop.</summary>
    public static IDeviceBridge? Bridge { get; set; }

    public static object? Call(string target, string method, params object[] arguments) =>
        Bridge != null
            ? Bridge.Call(target, method, arguments)
            : throw new PlatformNotSupportedException($"there is no device that could answer {method}");

    /// <summary>A message from the device, at the start of the next frame.</summary>
    public static void Tell(string receiver, string method, string text) =>
        MainThread.Post(() =>
        {
            foreach (var component in Stage.Current.Root.Below().Where(o => o.Name == receiver).SelectMany(o => o.Components).ToList())
                if (component.GetType().GetMethod(method, [typeof(string)]) is { } taker && taker.IsDefined(typeof(FromDeviceAttribute)))
                {
                    taker.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [text], null);
                    return;
                }
            Log.Warn($"nobody takes {method} from the device at '{receiver}'");
        });
}

/// <summary>The device may call it: a public method that takes one text.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromDeviceAttribute : Attribute;
