namespace Client;

/// <summary>The best of them meet.</summary>
[NotBuilt] public sealed class Window_CrossChildKnockout : WindowBase { public void OpenWindow() { } }
