using Engine;

namespace Client;

/// <summary>Runs loaded logic with the runtime's own loader. Once per run, like <see cref="ILRBridge"/>.</summary>
public sealed class ReflectBridge : Component
{
    static RuntimeDomain? logic;

    public void Init()
    {
        if (logic != null)
            Launch();
        else
            Object.GetOrAdd<LoadDllHelper>().LoadDll(InitAssembly);
    }

    static void InitAssembly(byte[]? dll)
    {
        logic = new();
        if (dll != null)
            logic.Load(TUtilityBase.EncryptDll(dll));
        Launch();
    }

    static void Launch() => logic!.Invoke(nameof(GameLauncher), nameof(GameLauncher.AddGameLauncher), new SceneObject("AppLauncher", null));
}
