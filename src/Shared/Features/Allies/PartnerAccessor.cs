namespace Shared;

/// <summary>The friendship with one character: Lock until they have met, Got once its reward has been taken.</summary>
public sealed class PartnerInfo : IWired
{
    public enum PartnerState
    {
        Lock,
        UnGot,
        Got,
    }

    public int Score;
    public int NpcIdx;
    public PartnerState MPartnerState;

    public void Body(Wire w) => w.U8(ref Score).U8(ref MPartnerState).I32(ref NpcIdx);

    public bool IsCloseFriend => MPartnerState != PartnerState.Lock && Score >= GameConstUtils.max_partner_score;
}

/// <summary>The characters that the player has befriended, and the visit that is under way.</summary>
public sealed class PartnerAccessor : IWired
{
    public OrderedDictionary<int, PartnerInfo> PartnerInfos = [];

    /// <summary>The children whose parents are all close friends. None is ever taken away.</summary>
    public List<int> ChildInfos = [];

    /// <summary>Visits left at that time; they recover from then on.</summary>
    public int VisitNum;
    public long VisitLastFreshTime;
    public int CurVisitNpc;
    public int CurVisitEvent;
    public bool isBattleEventFinished;
    public bool IsInit;

    public void Body(Wire w)
    {
        w.U8(ref VisitNum)
            .Bool(ref isBattleEventFinished)
            .I32(ref CurVisitNpc)
            .I32(ref CurVisitEvent)
            .I64(ref VisitLastFreshTime)
            .Map(ref PartnerInfos, (Wire w, ref int npc, ref PartnerInfo partner) =>
            {
                w.Record(ref partner);
                npc = partner.NpcIdx;
            });
        if (w.Reading)
            FreshChildDic();
    }

    public int GetNpcScore(int npcIdx) => PartnerInfos.GetValueOrDefault(npcIdx)?.Score ?? 0;

    public bool GetPartnerIsLock(int npcIdx) =>
        PartnerInfos.GetValueOrDefault(npcIdx) is null or { MPartnerState: PartnerInfo.PartnerState.Lock };

    public void SetNpcScore(int npcIdx, int score) => Partner(npcIdx).Score = score;

    PartnerInfo Partner(int npcIdx)
    {
        if (!PartnerInfos.TryGetValue(npcIdx, out var partner))
            PartnerInfos[npcIdx] = partner = new() { NpcIdx = npcIdx };
        return partner;
    }

    /// <summary>Visits recover up to a number; the server may grant more than that.</summary>
    public int GetVisitNum(long now)
    {
        var most = GameConstUtils.max_recover_visit_num;
        var period = GameConstUtils.num_visit_recover_time;
        if (VisitNum >= most)
            return VisitNum;
        var recovered = period == 0 ? 0 : Math.Max(0, (now - VisitLastFreshTime) / period);
        return (int)Math.Min(VisitNum + recovered, most);
    }

    public void FreshChildDic()
    {
        foreach (var child in Child.ChildFetcher.GetChildAllByCopy() ?? [])
            if (
                !ChildInfos.Contains(child.Idx)
                && child.Condition.All(npc => PartnerInfos.GetValueOrDefault(npc) is { IsCloseFriend: true })
            )
                ChildInfos.Add(child.Idx);
    }

    /// <summary>A character and its new score. A score above the highest says that the friendship's reward was taken.</summary>
    public void FreshPartnerInfo(S2C_SnapshotPlayerAttribute msg)
    {
        var npc = msg.Attributes[0];
        var score = msg.Attributes[1];
        if (score <= GameConstUtils.max_partner_score)
        {
            SetNpcScore(npc, score);
            if (score == GameConstUtils.max_partner_score)
                FreshChildDic();
        }
        else if (!PartnerInfos.TryGetValue(npc, out var partner))
            Log.Error($"服务器同步领取状态错误，没有友情值记录id:{npc}");
        else if (partner.MPartnerState == PartnerInfo.PartnerState.UnGot)
            partner.MPartnerState = PartnerInfo.PartnerState.Got;
        else
            Log.Error($"服务器同步领取状态错误，仙友状态错误，ID：{npc}，State：{partner.MPartnerState}");
    }

    /// <summary>The player has befriended a character, which cost a visit.</summary>
    public void ActiveNpc(S2C_SnapshotPlayerAttributeLong msg)
    {
        var npc = (int)msg.Attributes[0];
        Partner(npc).MPartnerState = PartnerInfo.PartnerState.UnGot;
        VisitNum = (int)msg.Attributes[1];
        VisitLastFreshTime = msg.Attributes[2];
        Remark.Info?.Invoke($"服务器同步NPC结交，ID：{npc}，visitNum：{VisitNum}，freshTime:{VisitLastFreshTime}");
    }

    public void SnapshotVisitInfo(S2C_SnapshotVisitInfo msg)
    {
        VisitNum = msg.VisitNum;
        VisitLastFreshTime = msg.LastFreshTime;
        CurVisitNpc = msg.CurVisitNpc;
        CurVisitEvent = msg.CurVisitEvent;
        isBattleEventFinished = false;
    }
}
