namespace Shared;

/// <summary>The mark in front of a line of the lobby's log.</summary>
public enum LobbyUIMsgType
{
    None,
    System,
    Loot,
    DungenonMap,
}
