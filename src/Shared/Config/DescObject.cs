namespace Shared;

/// <summary>A row of a table, and some records that bear an index and a name.</summary>
public class DescObject : IWired
{
    public int Idx;
    public string Name = "";

    /// <summary>The columns in wire order: described once, for the binary file and for the CSV that it is made from.</summary>
    public virtual void Body(Wire w) => w.I32(ref Idx).Str(ref Name);

    /// <summary>A copy whose arrays and lists are shared with this row.</summary>
    public DescObject Clone() => (DescObject)MemberwiseClone();
}
