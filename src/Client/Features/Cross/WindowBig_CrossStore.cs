namespace Client;

/// <summary>What war merit buys.</summary>
[NotBuilt] public sealed class WindowBig_CrossStore : WindowBase { public void OpenWindow() { } }
