namespace Client;

/// <summary>Who has no fighter for the realm war yet makes one here.</summary>
[NotBuilt] public sealed class Window_CrossPrepare : WindowBase { public void OpenWindow() { } }
