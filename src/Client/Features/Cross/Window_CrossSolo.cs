namespace Client;

/// <summary>The ring of single fighters.</summary>
[NotBuilt] public sealed class Window_CrossSolo : WindowBase { public void OpenWindow() { } }
