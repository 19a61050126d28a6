using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Engine;

namespace Client;

/// <summary>The named controls of a layout: its own object and all below it that bear a name, down to the next table's root.</summary>
public class UIViewBase : Component, INamedControls
{
    readonly Dictionary<string, SceneObject> controls = [];

    /// <summary>Pictures by name, written "Name=picture".</summary>
    public List<string> Assets { get; set; } = [];

    void INamedControls.Bind(IReadOnlyList<SceneObject> list)
    {
        controls.Clear();
        foreach (var o in list)
            if (!controls.TryAdd(o.Name, o))
                Log.Error($"ViewObj有重复的Name:{o.Name}");
    }

    public IReadOnlyDictionary<string, SceneObject> Controls => controls;

    /// <summary>
    /// A control by its name: its object, its node, one of its components or a part with controls of its own; as a text,
    /// the named picture.
    /// </summary>
    public object? GetCommon(Type kind, string name)
    {
        if (kind == typeof(string) && Assets.Find(a => a.StartsWith(name + "=", StringComparison.Ordinal)) is { } asset)
            return asset[(name.Length + 1)..];
        if (!controls.TryGetValue(name, out var o))
        {
            Log.Error($"没有绑定此物体:[{name}]");
            return null;
        }
        return kind == typeof(SceneObject) ? o
            : kind == typeof(SceneNode) ? o.Node
            : kind.IsSubclassOf(typeof(SmallViewObj)) ? o.Get<UIViewBase>()?.Bind(kind)
            : o.Get(kind);
    }

    public T? GetCommon<T>(string name)
        where T : class => (T?)GetCommon(typeof(T), name);

    public T Bind<T>()
        where T : SmallViewObj, new() => (T)Bind(typeof(T));

    SmallViewObj Bind(Type kind)
    {
        var part = (SmallViewObj)Activator.CreateInstance(kind)!;
        part.Init(this);
        return part;
    }
}

/// <summary>Tuning values of a widget, written "Name=value" in its layout.</summary>
public sealed class ValueViewBase : Component
{
    public List<string> Values { get; set; } = [];

    public string Getstring(string name)
    {
        if (Values.Find(v => v.StartsWith(name + "=", StringComparison.Ordinal)) is { } found)
            return found[(name.Length + 1)..];
        Log.Error($"没有绑定此物体:[{name}]");
        return "";
    }

    public int Getint(string name) => int.TryParse(Getstring(name), CultureInfo.InvariantCulture, out var v) ? v : 0;

    public float Getfloat(string name) => float.TryParse(Getstring(name), CultureInfo.InvariantCulture, out var v) ? v : 0;

    public bool Getbool(string name) => Getstring(name) is "true" or "1";
}

/// <summary>
/// Controls of a window or a row: each public field takes the control of its name.
/// A name that the layout lacks is logged and leaves its field empty.
/// </summary>
public abstract class BoundControls
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = new();

    protected BoundControls() { }

    protected BoundControls(UIViewBase view) => Bind(view);

    protected void Bind(UIViewBase view)
    {
        foreach (var f in Of(GetType()))
            if (f.GetValue(this) == null)
                f.SetValue(this, view.GetCommon(f.FieldType, f.Name));
    }

    /// <summary>The fields that are bound: those of controls, also of base classes; others are the row's own data.</summary>
    public static FieldInfo[] Of(Type type) =>
        fields.GetOrAdd(type, static t =>
            [
                .. t.GetFields(BindingFlags.Public | BindingFlags.Instance)
                    .Where(f =>
                        !f.IsInitOnly
                        && f.Name != nameof(SmallViewObj.View)
                        && (
                            f.FieldType == typeof(SceneObject)
                            || f.FieldType == typeof(SceneNode)
                            || typeof(Component).IsAssignableFrom(f.FieldType)
                            || f.FieldType.IsSubclassOf(typeof(SmallViewObj))
                        )
                    ),
            ]
        );
}

/// <summary>A part with controls of its own: a row that a window makes from a template, or a field of another class of controls.</summary>
public abstract class SmallViewObj : BoundControls
{
    public UIViewBase View = null!;

    public virtual void Init(UIViewBase view)
    {
        View = view;
        Bind(view);
    }
}
