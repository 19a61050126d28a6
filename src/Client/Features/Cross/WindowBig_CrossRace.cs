namespace Client;

/// <summary>The season that servers play against each other.</summary>
[NotBuilt] public sealed class WindowBig_CrossRace : WindowBase;
