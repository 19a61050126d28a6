namespace Client;

/// <summary>The wall with companions' tasks.</summary>
[NotBuilt] public sealed class Window_WorldCreatorCompanionEvent : WindowBase { public void OpenWindow(int pos, int building, Action? fresh) { } }
