namespace Client;

/// <summary>The race for the throne.</summary>
[NotBuilt] public sealed class WindowBig_KingRace : WindowBase;
