using System.Globalization;
using System.Reflection;

// Runs the benches whose names are given, or all: each is a static class with a method Run that prints one line for each figure.
// The client comes first, since its start is measured from that of the program.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
foreach (
    var bench in Assembly
        .GetExecutingAssembly()
        .GetTypes()
        .Where(t => t.Name.EndsWith("Bench"))
        .OrderBy(t => t.Name != "ClientBench")
        .ThenBy(t => t.Name)
)
    if (args.Length == 0 || args.Any(name => bench.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
        bench.GetMethod("Run")!.Invoke(null, null);
