/*
 * Sorts lobby messages by kind; values run from None, 0, to DungenonMap, 3.
 */
namespace Client;

public enum LobbyUIMsgType { None, System, Loot, DungenonMap }
