using System.Xml.Linq;

namespace Engine;

/// <summary>A layout that objects are made from. The root gets the component that bears the template's name.</summary>
public sealed class Template(string name, XDocument layout)
{
    /// <summary>Finds a shared part by its element's name.</summary>
    public static Func<string, XDocument?> Part { get; set; } = _ => null;

    public string Name => name;

    /// <summary>None when the layout is damaged, which is logged.</summary>
    public SceneObject? Create(SceneObject? parent = null)
    {
        try
        {
            return new LayoutReader(ComponentTypes.Find, Part).Build(name + ".ui.xml", layout, parent, ComponentTypes.Find(name));
        }
        catch (LayoutException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }
}
