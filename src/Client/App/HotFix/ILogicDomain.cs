using System.Reflection;

namespace Client;

/// <summary>Runs a logic assembly. One that does not share the runtime's types has to be told how logic and host meet.</summary>
public interface ILogicDomain
{
    void Load(byte[] assembly);

    /// <param name="type">its name without a namespace</param>
    object? Invoke(string type, string method, params object?[] arguments);

    /// <summary>Logic derives from this type of the host.</summary>
    void RegisterAdaptor(Type host) { }

    /// <summary>Calls of the host's method by the logic go elsewhere.</summary>
    void RegisterRedirection(MethodInfo method, Delegate instead) { }

    /// <summary>Logic holds such values without boxing.</summary>
    void RegisterBinder(Type value) { }

    /// <summary>Logic hands such delegates to the host.</summary>
    void RegisterDelegate(Type shape) { }
}

/// <summary>The runtime's own loader. Logic and host are of one kind there, so nothing needs to be registered.</summary>
public sealed class RuntimeDomain : ILogicDomain
{
    Assembly logic = typeof(RuntimeDomain).Assembly;

    public void Load(byte[] assembly) => logic = Assembly.Load(assembly);

    public object? Invoke(string type, string method, params object?[] arguments) =>
        (logic.GetTypes().FirstOrDefault(t => t.Name == type)?.GetMethod(method) ?? throw new MissingMethodException(type, method)).Invoke(
            null,
            BindingFlags.DoNotWrapExceptions,
            null,
            arguments,
            null
        );
}
