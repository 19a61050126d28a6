namespace Client;

/// <summary>The spells with which one of the last eight fights.</summary>
[NotBuilt] public sealed class Window_PrepareSpell : WindowBase { public void OpenWindow() { } }
