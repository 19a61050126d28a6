namespace Client;

/// <summary>Six children climb a tower.</summary>
[NotBuilt] public sealed class Window_CrossChildExpedition : WindowBase { public void OpenWindow() { } }
