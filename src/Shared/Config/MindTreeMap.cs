namespace Shared;

/// <summary>The script of a map: a line for each node, indented by tabs.</summary>
public sealed class MindTreeMap : DescObject
{
    public static ConfigHelper MindTreeMapFetcher => ConfigHelper.Instance;
    public string Content = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.HiddenStr(ref Content);
    }
}
