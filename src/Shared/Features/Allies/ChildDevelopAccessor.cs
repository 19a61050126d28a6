namespace Shared;

/// <summary>The upbringing of the moment: turns with an event each, and what they have made of the child so far.</summary>
public sealed class ChildDevelopAccessor : IWired
{
    /// <summary>Spells learnt today.</summary>
    public int ObtainSpellNum;

    /// <summary>Upbringings started; their price rises with it.</summary>
    public int DevelopNum;
    public long NextRefreshTime;

    /// <summary>The child brought up, below 1 for none.</summary>
    public int ChildIdx;

    /// <summary>Turns completed.</summary>
    public int Step;

    // results that decided something about the child, below 1 while open
    public int BirthIdx;
    public int DispostionIdx;
    public int FateIdx;

    public int CurEventIdx;
    public OrderedDictionary<PromType, int> PromDic = [];
    public DevelopOverType OverType;

    // the completed turns: event, chosen result, and whether it succeeded
    public List<int> EventList = [];
    public List<int> ResultList = [];
    public List<bool> SuccessList = [];
    public bool IsInit;

    /// <summary>Also while a grown child waits for the player's decision.</summary>
    public bool IsRunning => ChildIdx > 0 && OverType is (DevelopOverType.None or DevelopOverType.WaitFinish);

    public void Body(Wire w)
    {
        w.I16(ref ObtainSpellNum)
            .I16(ref DevelopNum)
            .I64(ref NextRefreshTime)
            .U8(ref OverType)
            .U8(ref Step)
            .I32(ref ChildIdx)
            .I32(ref CurEventIdx)
            .I32(ref BirthIdx)
            .I32(ref FateIdx)
            .I32(ref DispostionIdx)
            .Proms(ref PromDic)
            .Ints(ref EventList)
            .Ints(ref ResultList)
            .List(ref SuccessList, (Wire w, ref bool succeeded) => w.Bool(ref succeeded));
        IsInit |= w.Reading;
    }

    public int GetPromValue(PromType promType) => GameConstUtils.num_child_prom_start + PromDic.GetValueOrDefault(promType);

    /// <summary>The six attributes of battle.</summary>
    public OrderedDictionary<PromType, int> getPomDic()
    {
        var values = new OrderedDictionary<PromType, int>();
        foreach (
            var kind in (ReadOnlySpan<PromType>)
                [PromType.Hit, PromType.Dodge, PromType.Crit, PromType.Resilience, PromType.Block, PromType.Broken]
        )
            values[kind] = GetPromValue(kind);
        return values;
    }

    /// <summary>One turn of an upbringing. Birth, disposition and fate are remembered apart.</summary>
    public void Take(S2C_SnapshotChildDevelopStep news)
    {
        Step = news.CurStep;
        EventList.Add(news.LastEvent);
        ResultList.Add(news.ResultIdx);
        SuccessList.Add(news.IsSucess);
        switch (Table<ChildResult>.Get(news.ResultIdx)?.Type)
        {
            case ChildResult.ResultType.Birth:
                BirthIdx = news.ResultIdx;
                break;
            case ChildResult.ResultType.Disposition:
                DispostionIdx = news.ResultIdx;
                break;
            case ChildResult.ResultType.Fate:
                FateIdx = news.ResultIdx;
                break;
        }
        OverType = news.OverType;
        PromDic.PutAll(news.PromChange);
        CurEventIdx = news.CurEvent;
    }
}
