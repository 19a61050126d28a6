namespace Client;

/// <summary>Who held the rings in the end.</summary>
[NotBuilt] public sealed class Window_CrossSoloReward : WindowBase { public void OpenWindow() { } }
