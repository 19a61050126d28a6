namespace Client;

/// <summary>A building in which people make something.</summary>
[NotBuilt] public sealed class Window_WorldCreatorCompanionMat : WindowBase { public void OpenWindow(int pos, Action? fresh) { } }
