namespace Client;

/// <summary>The player's fighter in the realm war.</summary>
[NotBuilt] public sealed class Window_CrossRoleInfo : WindowBase { public void OpenWindow() { } }
