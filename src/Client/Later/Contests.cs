namespace Client;

// The contests that the list of daily activities leads to and that aren't built yet.

[NotBuilt] public sealed class WindowBig_Race : WindowBase;
[NotBuilt] public sealed class Window_AvatarStageOne : WindowBase;
[NotBuilt] public sealed class Window_ChildTower : WindowBase;
[NotBuilt] public sealed class WindowBig_CrossRace : WindowBase;
[NotBuilt] public sealed class WindowBig_KingRace : WindowBase;
