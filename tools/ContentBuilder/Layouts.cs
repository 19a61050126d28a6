/*
 * Reads the layouts below the sources, puts them into bundles and tells where a layout and the
 * classes that bind its controls do not fit. Run parses them first, because a layout can use
 * another as an element, and then builds those that are not shared. Build compares the tables of
 * names in a built layout with the ViewObj of their classes and keeps the tables; CheckRows goes
 * through what was kept, so it comes last. Mistakes go to error, and the checks go on.
 */
using System.Xml;
using System.Xml.Linq;
using Client;
using Engine;

/// <summary>Checks each layout by building it as the client will, and then whether it has every control that its class binds.</summary>
sealed class Layouts(string sources, Func<string, bool> isPicture, Action<string> error)
{
    readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);
    readonly Dictionary<string, XDocument> documents = [];
    readonly List<(string File, Type? Owner, UIViewBase Table)> tables = [];

    public void Run(Bundles bundles)
    {
        foreach (var file in Directory.GetFiles(sources, "*.ui.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = NameOf(file);
            // Files come in ordinal order of their paths, so the first keeps the name and later
            // ones are reported and left out.
            if (!files.TryAdd(name, file))
            {
                error($"{file}(1,1): error: a second layout of this name; the other is {files[name]}");
                continue;
            }
            try
            {
                using var s = File.OpenRead(file);
                documents[name] = LayoutReader.Parse(s);
            }
            catch (XmlException e)
            {
                error($"{file}({e.LineNumber},{e.LinePosition}): error: {e.Message}");
            }
        }

        _ = new Stage();
        foreach (var (name, file) in files)
        {
            // It could not be parsed, which is already reported.
            if (!documents.TryGetValue(name, out var document))
                continue;
            var bundle = BundleOf(name);
            bundles.Add(bundle, file);
            // An element named like a layout file stands for that layout, so its bundle is needed
            // as well.
            foreach (var used in document.Descendants().Select(e => e.Name.LocalName).Where(files.ContainsKey))
                bundles.Need(bundle, BundleOf(used));
            if (!IsShared(name))
                Build(name, file, document);
        }
        CheckRows();
    }

    static string NameOf(string file) => Path.GetFileName(file).Split('.')[0];

    /// <summary>Parts stand in other layouts and are checked there.</summary>
    static bool IsShared(string name) => BundleOf(name) == BundleType.BaseBundle.BundleDictName();

    /// <summary>
    /// The order matters: StartSceneMainUIMgr also ends in SceneMainUIMgr and would otherwise go to
    /// the main bundle. A name that starts with Window gets a bundle of its own, the common name
    /// followed by its own in lower case.
    /// </summary>
    static string BundleOf(string name) =>
        name switch
        {
            "InitRoot" => BundleType.InitRoot.BundleDictName(),
            "UIRoot" or nameof(StartSceneMainUIMgr) => BundleType.StartBundle.BundleDictName(),
            _ when name.EndsWith("SceneMainUIMgr", StringComparison.Ordinal) => BundleType.MainBundle.BundleDictName(),
            _ when name.StartsWith("Effect_", StringComparison.Ordinal) => BundleType.EffectBundle.BundleDictName(),
            _ when name.StartsWith("Window", StringComparison.Ordinal) => BundleType.WindowBundle.BundleDictName()
                + name.ToLowerInvariant(),
            _ => BundleType.BaseBundle.BundleDictName(),
        };

    void Build(string name, string file, XDocument document)
    {
        SceneObject root;
        try
        {
            root = new LayoutReader(ComponentTypes.Find, documents.GetValueOrDefault) { KnowsPicture = isPicture }.Build(file, document);
        }
        catch (LayoutException e)
        {
            error(e.Message);
            return;
        }
        var owner = ClassOf(name);
        if (owner?.IsSubclassOf(typeof(WindowBase)) == true && !Enum.TryParse<WinName>(name, out _))
            error($"{file}(1,1): error: {nameof(WinName)} has no member {name}");
        if (owner?.GetNestedType("ViewObj") != null && root.Get<UIViewBase>() == null)
            error($"{file}(1,1): error: the root needs a <WindowView/> or <UIViewBase/>, since {owner.Name}.ViewObj binds its controls");
        // The root counts too. A table is kept even if no class belongs to it, since CheckRows may
        // find that rows fit it.
        foreach (var table in root.Below().Prepend(root).Select(o => o.Get<UIViewBase>()).OfType<UIViewBase>())
        {
            tables.Add((file, owner, table));
            if (ClassOf(table.Object.Name) is { } type && type.GetNestedType("ViewObj") is { } controls)
                foreach (var missing in Missing(table, controls))
                    error($"{file}(1,1): error: no {missing}, which {type.Name}.ViewObj binds");
        }
    }

    /// <summary>The component that a layout, or a table of names inside one, is made for.</summary>
    static Type? ClassOf(string name) =>
        name switch
        {
            "UIRoot" => typeof(UIRootMgr),
            "InitRoot" => typeof(Window_LoadBar),
            "Window_Loading" => typeof(LoadingCircleCtrl),
            _ => ComponentTypes.Find(name) ?? ComponentTypes.Find("Panel_" + name),
        };

    static IEnumerable<string> Missing(UIViewBase view, Type controls) =>
        BoundControls.Of(controls).SelectMany(f => Missing(view, f.FieldType, f.Name));

    /// <summary>
    /// Looks up one control; a part that is found is searched in turn for its own controls. If a
    /// part 'Row' lacks a Text 'Name', the result is "Text is named 'Name' below 'Row'"; if the
    /// part itself is missing, that one message stands for its contents.
    /// </summary>
    static IEnumerable<string> Missing(UIViewBase view, Type kind, string name)
    {
        var isPart = kind.IsSubclassOf(typeof(SmallViewObj));
        var found = view.Controls.ContainsKey(name) ? view.GetCommon(isPart ? typeof(UIViewBase) : kind, name) : null;
        return found == null ? [$"{kind.Name} is named '{name}'"]
            : isPart ? Missing((UIViewBase)found, kind).Select(missing => $"{missing} below '{name}'")
            : [];
    }

    /// <summary>
    /// A class of rows says nothing of its template, so the one that fits best has to fit whole. Classes of windows
    /// without a layout wait.
    /// </summary>
    void CheckRows()
    {
        foreach (var row in typeof(SmallViewObj).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(SmallViewObj)) && !t.IsAbstract))
        {
            var fields = BoundControls.Of(row).Length;
            if (fields == 0 || row.DeclaringType is { } window && tables.All(t => t.Owner != window))
                continue;
            // Fewest misses win; on a tie the table from the layout of the class that declares the
            // row comes first, as false sorts before true.
            var best = tables
                .Select(t => (t.File, t.Table, t.Owner, Missing: Missing(t.Table, row).ToList()))
                .OrderBy(t => t.Missing.Count)
                .ThenBy(t => t.Owner != row.DeclaringType)
                .First();
            // If as much is missing as there are fields, no table resembles the row and nothing is
            // said. With 5 fields, 2 misses are reported and 5 are not.
            if (best.Missing.Count < fields)
                foreach (var missing in best.Missing)
                    error(
                        $"{best.File}(1,1): error: no {missing} below '{best.Table.Object.Name}', which {row.DeclaringType?.Name}.{row.Name} binds"
                    );
        }
    }
}
