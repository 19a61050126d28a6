using System.Reflection;

namespace Engine;

/// <summary>Component types by their bare names, as layouts write them.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> types = [];

    static ComponentTypes() => Add(typeof(Component).Assembly);

    /// <summary>The types of an assembly that was loaded again take the place of its earlier ones.</summary>
    public static void Add(Assembly assembly)
    {
        foreach (var t in assembly.GetTypes().Where(t => !t.IsAbstract && !t.IsNested && typeof(Component).IsAssignableFrom(t)))
            if (!types.TryGetValue(t.Name, out var known) || known.Assembly.GetName().Name == assembly.GetName().Name)
                types[t.Name] = t;
    }

    public static Type? Find(string name) => types.GetValueOrDefault(name);
}
