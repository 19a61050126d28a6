namespace Client;

/// <summary>The companions' tasks, which take from what the player has.</summary>
public static class CompanionTasks
{
    /// <summary>The tasks on offer at a building, and which of them the player can finish now.</summary>
    public static List<CompanionEvent> GetCompanionEvents(this CompanionAccessor companions, int building, out List<int> canFinishEvents)
    {
        var events = new List<CompanionEvent>();
        canFinishEvents = [];
        foreach (var id in companions.CompanionEventList)
        {
            if (Table<CompanionEvent>.Get(id) is not { } task || task.Building != building)
                continue;
            events.Add(task);
            if (Owned(task) >= task.Number)
                canFinishEvents.Add(id);
        }
        return events;
    }

    /// <summary>How much the player has of what a task asks for; none when nothing is paid with that, as with experience.</summary>
    static long? Owned(CompanionEvent task) =>
        (task.Type, (WealthType)task.Misc) switch
        {
            (CompanionEvent.EventType.Item, _) => State.GetItemNum(task.Misc),
            (CompanionEvent.EventType.Money, WealthType.Exp or WealthType.GoodsChat) => null,
            (CompanionEvent.EventType.Money, var wealth) => Player.Has(wealth),
            _ => null,
        };
}
