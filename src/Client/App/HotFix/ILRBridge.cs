/*
 * Gets a logic assembly through LoadDllHelper, loads it into a domain and calls
 * GameLauncher.AddGameLauncher in there. Init either gets the bytes at once or leaves InitILR as
 * the callback of a load that runs over several frames. When no bytes come, Launch starts the
 * built-in logic instead. The domain and the flag are static, so a later Init on a new object goes
 * straight to Launch.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>Runs loaded logic in a domain of its own. Once per run: a return to the login starts the same logic again.</summary>
public sealed class ILRBridge : Component
{
    /// <summary>
    /// Stays null when no assembly was handed over; Launch takes that as the sign for the built-in
    /// logic.
    /// </summary>
    static ILogicDomain? appdomain;
    static bool mInited;

    /// <summary>The stored logic is scrambled; off for a plain one that a developer has packaged.</summary>
    public bool isEncrypt = true;

    public void Init()
    {
        if (mInited)
        {
            Launch();
            return;
        }
        Object.Survives = true;
        var loader = Object.GetOrAdd<LoadDllHelper>();
        if (isEncrypt)
            loader.LoadDll(InitILR);
        else
            InitILR(loader.LoadPlain());
    }

    void InitILR(byte[]? dll)
    {
        if (dll != null)
        {
            appdomain = new RuntimeDomain();
            // LoadDllHelper checks the signature against the bytes as stored, so they are
            // unscrambled after that, here.
            appdomain.Load(isEncrypt ? TUtilityBase.EncryptDll(dll) : dll);
            // Has to be done before Launch, which already runs code of the logic.
            InitializeILRuntime(appdomain);
        }
        mInited = true;
        Launch();
    }

    static void Launch()
    {
        if (appdomain == null)
            MainLauncher.ReflectionGameLauncher();
        else
            appdomain.Invoke(nameof(GameLauncher), nameof(GameLauncher.AddGameLauncher), MainLauncher.GetGameLauncherObj());
    }

    /// <summary>
    /// RuntimeDomain keeps the interface's empty registration methods, so these calls have an
    /// effect just in a domain that implements them.
    /// </summary>
    static void InitializeILRuntime(ILogicDomain domain)
    {
        foreach (var host in (Type[])[typeof(Component), typeof(IEnumerator), typeof(IStoreListener)])
            domain.RegisterAdaptor(host);
        foreach (var value in (Type[])[typeof(Vector3), typeof(Quaternion), typeof(Vector2)])
            domain.RegisterBinder(value);
        // Looks up the overload with one type parameter and no arguments; the type parameter
        // arrives as a Type.
        domain.RegisterRedirection(typeof(SceneObject).GetMethod(nameof(SceneObject.Add), 1, [])!, (SceneObject o, Type type) =>
            o.Add(type)
        );
        // Compares the exact type, so a component of a derived type is not found.
        domain.RegisterRedirection(typeof(SceneObject).GetMethod(nameof(SceneObject.Get), 1, [])!, (SceneObject o, Type type) =>
            o.Components.FirstOrDefault(c => c.GetType() == type)
        );
        domain.RegisterRedirection(typeof(Enum).GetMethod(nameof(Enum.Parse), [typeof(Type), typeof(string)])!, (Type type, string name) =>
            Enum.Parse(type, name)
        );
        // A delegate shape that logic newly hands to the host belongs in this list.
        Type[] shapes =
        [
            typeof(Action),
            typeof(Action<int>),
            typeof(Action<long>),
            typeof(Action<float>),
            typeof(Action<bool>),
            typeof(Action<string>),
            typeof(Action<object>),
            typeof(Action<string, string>),
            typeof(Action<AdsStatus, string>),
            typeof(Action<LogEntry>),
            typeof(Func<int, string>),
            typeof(Predicate<int>),
            typeof(Predicate<Component>),
            typeof(Comparison<object>),
            typeof(AsyncCallback),
            typeof(ThreadStart),
        ];
        foreach (var shape in shapes)
            domain.RegisterDelegate(shape);
    }
}
