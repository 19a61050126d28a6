namespace Client;

/// <summary>The tower that children climb.</summary>
[NotBuilt] public sealed class Window_ChildTower : WindowBase;
