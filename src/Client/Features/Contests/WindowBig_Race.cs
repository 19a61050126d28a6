namespace Client;

/// <summary>The elite race of all sects.</summary>
[NotBuilt] public sealed class WindowBig_Race : WindowBase;
