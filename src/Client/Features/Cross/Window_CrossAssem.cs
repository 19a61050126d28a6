namespace Client;

/// <summary>What that fighter wears.</summary>
[NotBuilt] public sealed class Window_CrossAssem : WindowBase { public void OpenWindow() { } }
