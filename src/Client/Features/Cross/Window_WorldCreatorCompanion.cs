namespace Client;

/// <summary>Where companions call.</summary>
[NotBuilt] public sealed class Window_WorldCreatorCompanion : WindowBase { public void OpenWindow(int pos, Action? fresh) { } }
