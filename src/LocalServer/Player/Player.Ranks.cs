namespace LocalServer;

/// <summary>How far something has come. Points are counted from the first level on.</summary>
public sealed class Rank
{
    public int Level = 1;
    public int Points;
}

// factions, camps, workshops: whoever raises them tells the client here
public sealed partial class Player
{
    public int CaveLevel = 1;

    // factions by their PrestigeType, skills and tools by the workshop
    public Rank[] Factions = [.. Enumerable.Range(0, (int)PrestigeLevel.PrestigeType.Max).Select(_ => new Rank())];
    public Rank[] Skills = [.. Enumerable.Range(0, 5).Select(_ => new Rank())];
    public int[] Tools = [1, 1, 1, 1, 1];

    /// <summary>For each camp the row of the rank, and the points.</summary>
    public Dictionary<Camp.CampType, (int Row, int Points)> Camps = [];

    public override int HighestCampRank =>
        Camps.Values.Select(c => Table<CampLevel>.Get(c.Row)).OfType<CampLevel>().MaxBy(l => l.Level)?.Idx ?? 0;

    /// <summary>A full rank takes no more points until the player rises.</summary>
    public void GainPrestige(PrestigeLevel.PrestigeType faction, int points)
    {
        var rank = Factions[(int)faction];
        var most = Table<PrestigeLevel>.Get(PrestigeLevel.getKey(rank.Level, faction))!.Demand;
        rank.Points = Math.Max(rank.Points, Math.Min(most, rank.Points + points)); // nobody loses any if the table asks for fewer now
        Changed(PlayerAttribute.Prestige, (int)faction, rank.Points);
    }

    public void RaiseFaction(PrestigeLevel.PrestigeType faction)
    {
        Changed(PlayerAttribute.PrestigeLevel, (int)faction, ++Factions[(int)faction].Level);
        this.Check(ConType.PrestigeLevel);
    }

    public void GainCamp(Camp.CampType camp, int points)
    {
        var first =
            camp == Camp.CampType.TianTing ? GameConstUtils.id_camp_level_origin_tian_ting : GameConstUtils.id_camp_level_origin_di_ge;
        var (row, before) = Camps.GetValueOrDefault(camp, (first, 0));
        Camps[camp] = (row, before + points);
        Changed(PlayerAttribute.CampPrestige, (int)camp, before + points);
    }

    public void RaiseCamp(Camp.CampType camp, int row)
    {
        Camps[camp] = (row, Camps[camp].Points);
        Changed(PlayerAttribute.CampPresitgeLevel, (int)camp, row);
    }

    public void GainSkill(AuxSkillLevel.SkillType skill, int proficiency)
    {
        Skills[(int)skill].Points += proficiency;
        SkillChanged(skill);
    }

    public void SkillChanged(AuxSkillLevel.SkillType skill)
    {
        var rank = Skills[(int)skill];
        Send(
            new S2C_SnapshotAuxSkill
            {
                Pos = (int)skill,
                Level = rank.Level,
                CurProficiency = rank.Points,
            }
        );
        this.Check(ConType.AuxSkillLevel);
    }

    public void RaiseTool(int tool)
    {
        Changed(PlayerAttribute.PropLevel, tool, ++Tools[tool]);
        this.Check(ConType.AuxSkillToolLevel);
    }

    public void RaiseCave()
    {
        Changed(PlayerAttribute.CaveLevel, ++CaveLevel);
        this.Check(ConType.CaveLevel);
    }
}
