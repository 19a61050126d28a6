namespace Client;

/// <summary>The race of second fighters, from its first stage on.</summary>
[NotBuilt] public sealed class Window_AvatarStageOne : WindowBase;
