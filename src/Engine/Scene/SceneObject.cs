namespace Engine;

/// <summary>A thing of the running scene: a name, a place and components. Everything of it is used on the main thread.</summary>
public sealed class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool ownActive = true;
    string layer = "UI";

    /// <summary>False while a layout or a copy is still being put together: its components wait for all fields and references.</summary>
    bool live;

    SceneObject(string name)
    {
        Name = name;
        Node = new(this);
    }

    public SceneObject(string name, SceneObject? parent)
        : this(name)
    {
        live = true;
        (parent ?? Stage.Current.Root).Attach(this);
    }

    internal static SceneObject Unfinished(string name, bool named = false) => new(name) { Named = named };

    internal static SceneObject NewRoot() =>
        new("Root")
        {
            live = true,
            Active = true,
            IsRoot = true,
        };

    public string Name { get; set; }

    /// <summary>Not "UI": stepped, but neither drawn nor hit, with all that hangs below it.</summary>
    public string Layer
    {
        get => layer;
        set => Stage.Show(ref layer, value);
    }
    public string Tag { get; set; } = "Untagged";
    public SceneNode Node { get; }
    public SceneObject? Parent { get; private set; }
    public bool Removed { get; private set; }

    /// <summary>Stays when another scene is loaded. Counts for objects that hang at the root.</summary>
    public bool Survives { get; set; }

    /// <summary>The layout names it, so it stands in the table of named controls.</summary>
    public bool Named { get; internal init; }
    internal bool IsRoot { get; private init; }
    internal Arranger? Arranger { get; set; }

    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    public bool OwnActive => ownActive;

    /// <summary>Its own flag and those of all its parents.</summary>
    public bool Active { get; private set; }

    public void SetActive(bool on)
    {
        if (ownActive == on || Removed || IsRoot)
            return;
        ownActive = on;
        Parent?.Arranger?.Mark();
        SpreadActivity();
    }

    void SpreadActivity()
    {
        var before = Active;
        var turned = new List<SceneObject>();
        Collect(this, !IsRoot && (Parent?.Active ?? false), turned);
        if (before != Active)
            Stage.Current.Touch();
        foreach (var o in turned)
        foreach (var c in o.components.ToArray())
        {
            if (!o.Active)
                c.StopAll();
            c.Refresh();
        }
    }

    // first all flags of the subtree are right, then its components hear of it
    static void Collect(SceneObject o, bool parentActive, List<SceneObject> turned)
    {
        var now = o.ownActive && parentActive;
        if (now == o.Active)
            return;
        o.Active = now;
        turned.Add(o);
        foreach (var child in o.children)
            Collect(child, now, turned);
    }

    internal void Attach(SceneObject child, int index = -1)
    {
        child.Parent?.children.Remove(child);
        child.Parent?.Arranger?.Mark();
        child.Parent = this;
        if (index < 0 || index >= children.Count)
            children.Add(child);
        else
            children.Insert(index, child);
        Arranger?.Mark();
        Stage.Current.Touch();
        child.SpreadActivity();
    }

    /// <param name="keepPlace">keeps place, turn and size on the screen instead of the values relative to the parent</param>
    public void SetParent(SceneObject? parent, bool keepPlace = false)
    {
        parent ??= Stage.Current.Root;
        if (Removed || parent.Removed || parent == Parent)
            return;
        for (var p = parent; p != null; p = p.Parent)
            if (p == this)
            {
                Log.Error($"'{Name}' cannot hang below itself");
                return;
            }
        if (!keepPlace)
        {
            parent.Attach(this);
            return;
        }
        var world = Node.World;
        var size = Node.Size;
        parent.Attach(this);
        Node.KeepOnScreen(world, size);
    }

    /// <summary>Its place among its parent's children: later ones are drawn above earlier ones and hit first.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Removed || Parent is not { } p)
                return;
            value = Math.Clamp(value, 0, p.children.Count - 1);
            if (SiblingIndex == value)
                return;
            p.children.Remove(this);
            p.children.Insert(value, this);
            p.Arranger?.Mark();
            Stage.Current.Touch();
        }
    }

    public void MoveToLast()
    {
        if (Parent != null)
            SiblingIndex = Parent.children.Count - 1;
    }

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component c)
    {
        c.Object = this;
        if (Removed)
            return c;
        // these govern the graphics beside them too, whenever they come
        if (c is Canvas or Group)
            components.Insert(components is [Canvas, ..] ? 1 : 0, c);
        else
            components.Add(c);
        if (c is Arranger a)
            Arranger = a;
        if (live)
        {
            Stage.Current.Touch();
            c.Begin();
        }
        return c;
    }

    /// <summary>Everything stands: starts the components, parents first.</summary>
    internal void Begin()
    {
        live = true;
        foreach (var c in components.ToArray())
            c.Begin();
        foreach (var o in children.ToArray())
            o.Begin();
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var c in components)
            if (c is T t)
                return t;
        return null;
    }

    public Component? Get(Type type) => components.Find(type.IsInstanceOfType);

    public IEnumerable<T> GetAll<T>()
        where T : class => components.OfType<T>();

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    internal void Drop(Component c)
    {
        if (!components.Remove(c))
            return;
        if (Arranger == c)
            Arranger = Get<Arranger>();
        Stage.Current.Touch();
    }

    public SceneObject? Child(string name) => children.Find(o => o.Name == name);

    /// <summary>All objects below it, depth first.</summary>
    public IEnumerable<SceneObject> Below() => children.SelectMany(o => o.Below().Prepend(o));

    /// <summary>The first component of that kind on it or above it.</summary>
    public T? Above<T>()
        where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } t)
                return t;
        return null;
    }

    /// <summary>The first live object of that name.</summary>
    public static SceneObject? Find(string name) => Stage.Current.Root.Below().FirstOrDefault(o => o.Name == name);

    /// <summary>
    /// A copy with its subtree: references inside it point to the copies, assets are shared, handlers and routines stay
    /// behind.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Shape(this, twins);
        // arrangers first: they may have to work before all is copied
        foreach (var (from, to) in twins.OrderBy(t => t.Key is not Engine.Arranger))
            if (from is Component c)
                Authored.Copy(c, (Component)to, twins);
        NamedControls.Bind(copy);
        (parent ?? Stage.Current.Root).Attach(copy);
        copy.Begin();
        return copy;
    }

    static SceneObject Shape(SceneObject from, Dictionary<object, object> twins)
    {
        var to = new SceneObject(from.Name)
        {
            Named = from.Named,
            ownActive = from.ownActive,
            layer = from.layer,
            Tag = from.Tag,
        };
        to.Node.CopyFrom(from.Node);
        twins[from] = to;
        foreach (var o in from.children)
            to.Attach(Shape(o, twins));
        foreach (var c in from.components)
            twins[c] = to.Add(c.GetType());
        return to;
    }

    /// <summary>Goes at the end of the frame; until then it works as before.</summary>
    public void Remove()
    {
        if (!Removed && !IsRoot)
            Stage.Current.RemoveLater(this);
    }

    /// <summary>Goes at once, with its subtree.</summary>
    public void RemoveNow()
    {
        if (Removed)
            return;
        foreach (var o in children.ToArray())
            o.RemoveNow();
        foreach (var c in components.ToArray())
            c.Finish();
        Removed = true;
        Active = false;
        Parent?.children.Remove(this);
        Parent?.Arranger?.Mark();
        Stage.Current.Touch();
    }

    public override string ToString() => Name;
}

public static class Alive
{
    /// <summary>False for none and for what has been removed.</summary>
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? o) => o is { Removed: false };

    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? c) =>
        c is { Gone: false, Object.Removed: false };
}
