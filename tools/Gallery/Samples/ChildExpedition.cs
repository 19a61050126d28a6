/*
 * Sets up the children's climb in the realm war and opens the windows for it. Expedition calls
 * War, gives the player seven children and builds a team of the wanted size and condition. The
 * window methods choose size and status, change what their state needs and open the window last.
 */
using Client;
using Status = Shared.CrossChildAccessor.CrossChildStatus;

// six children who climb the tower of the war
public static partial class Samples
{
    static CrossChildAccessor Expedition(int places, Status status = Status.NoStart)
    {
        War();
        var state = PlayerPrefsBridge.Instance;
        // Levels fall from 91 to 31 and strength from 9000 to 4200. Seven are taken although the
        // samples send six at most, so somebody is left over.
        foreach (var (i, row) in Table<Child>.Rows.Values.Take(7).Index())
            state.ChildAccessor.ChildDic[row.Idx] = new(row) { Level = 91 - 10 * i, PromDic = { [PromType.Str] = 9000 - 800 * i } };
        var children = state.CrossChildAccessor;
        children.ChildStatus = status;
        children.ChildExpeditionTower = status == Status.NoStart ? 0 : 11;
        children.ChildReviveNum = status == Status.Dead ? 3 : 1;
        children.ChildTeamDic.Clear();
        // Before the start everyone has full health, and that case is tested first, so the child
        // at index 2 keeps it too. When all have fallen it is 0 for everyone. On the way, index 2
        // has fallen and the others lose 911 a place: 10,000, 9089, 0, 7267. Mana drops by 1234 a
        // place in every status.
        foreach (var (i, child) in state.ChildAccessor.ChildDic.Keys.Take(places).Index())
            children.ChildTeamDic[i] = new()
            {
                Id = child,
                Hp =
                    status == Status.NoStart ? 10_000
                    : status == Status.Dead || i == 2 ? 0
                    : 10_000 - 911 * i,
                Mp = 10_000 - 1234 * i,
            };
        return children;
    }

    [Shows("way", "fallen")]
    public static WindowBase? Window_CrossChildExpedition(string state = "")
    {
        Expedition(
            state == "" ? 4 : 6,
            state switch
            {
                "way" => Status.Doing,
                "fallen" => Status.Dead,
                _ => Status.NoStart,
            }
        );
        return Opened<Window_CrossChildExpedition>(window => window.OpenWindow(), CloseUIEvent.CloseAll);
    }

    [Shows("empty")]
    public static WindowBase? Window_CrossChildExpeditionList(string state = "")
    {
        Expedition(3);
        // Comes after Expedition, which would otherwise fill the list again.
        if (state == "empty")
            PlayerPrefsBridge.Instance.ChildAccessor.ChildDic.Clear();
        return Opened<Window_CrossChildExpeditionList>(window => window.OpenWindow(3));
    }

    [Shows("empty")]
    public static WindowBase? Window_CrossChildTowerRank(string state = "")
    {
        var children = Expedition(6, state == "" ? Status.Doing : Status.NoStart);
        children.SelfRank = 2;
        // Nine rows whose number falls by three, from 29 to 5, or none for the empty ranking.
        children.CrossChildRankList = state == "" ? [.. Enumerable.Range(0, 9).Select(i => Fighter(i, 29 - 3 * i))] : [];
        return Opened<Window_CrossChildTowerRank>(window => window.OpenWindow());
    }
}
