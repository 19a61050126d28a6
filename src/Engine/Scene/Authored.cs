using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>State of a control that neither a layout sets nor a copy takes over.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>What a layout may set on a component: its public fields and settable properties. Copies take the same.</summary>
public static class Authored
{
    public sealed record Member(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set);

    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> types = new();

    public static Dictionary<string, Member> Of(Type type) => types.GetOrAdd(type, t =>
        {
            var all = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
            const BindingFlags open = BindingFlags.Public | BindingFlags.Instance;
            foreach (var p in t.GetProperties(open))
                if (p.SetMethod is { IsPublic: true } && p.GetIndexParameters().Length == 0 && Takes(p, p.PropertyType))
                    all.TryAdd(p.Name, new(p.Name, p.PropertyType, p.GetValue, p.SetValue));
            foreach (var f in t.GetFields(open))
                if (!f.IsInitOnly && Takes(f, f.FieldType))
                    all.TryAdd(f.Name, new(f.Name, f.FieldType, f.GetValue, f.SetValue));
            return all;
        });

    static bool Takes(MemberInfo m, Type type) =>
        m.GetCustomAttribute<NotAuthoredAttribute>() == null
        && !typeof(Delegate).IsAssignableFrom(type)
        && !(type.BaseType is { IsGenericType: true } b && b.GetGenericTypeDefinition() == typeof(Handlers<>));

    internal static void Copy(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (var m in Of(from.GetType()).Values)
            if (m.Get(from) is { } value)
                m.Set(to, Twin(value, twins));
    }

    static object? Twin(object value, Dictionary<object, object> twins)
    {
        if (value is SceneObject or Component)
            return twins.GetValueOrDefault(value, value);
        if (value is Array { Rank: 1 } array && NeedsTwins(array.GetType().GetElementType()!))
        {
            var copy = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(array.GetValue(i) is { } item ? Twin(item, twins) : null, i);
            return copy;
        }
        if (value is IList { IsFixedSize: false } list)
        {
            var copy = (IList)Activator.CreateInstance(list.GetType())!;
            foreach (var item in list)
                copy.Add(item != null ? Twin(item, twins) : null);
            return copy;
        }
        return value;
    }

    static bool NeedsTwins(Type t) => t == typeof(SceneObject) || typeof(Component).IsAssignableFrom(t);
}
