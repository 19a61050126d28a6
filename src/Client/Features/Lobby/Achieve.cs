/*
 * Turns achievement rows into one display entry per level, with name, points, sort order and a
 * progress text such as "(3/10)". GetAchievementsByCopy walks the rows of a group and builds the
 * entries; the Achieve constructor asks GetProgress for the text when it is given none.
 * GetProgress formats the special kinds itself and takes the other counts from Reached, which
 * reads the player's present state. An entry is a snapshot and does not follow later changes.
 */
using ConType = Shared.Achievement.ConType;

namespace Client;

/// <summary>One level of an achievement, as lists and tips show it.</summary>
public sealed class Achieve
{
    public string Name;
    public string Desc;
    public int Point;
    public int Order;
    public bool IsGot;

    /// <summary>An unfinished level shows the given progress behind its description, or else the player's own.</summary>
    public Achieve(Achievement row, int level, bool isGot, string progress = "")
    {
        // Columns shorter than the level yield an empty text, or 0 for the points, instead of
        // throwing.
        Name = row.Names.ElementAtOrDefault(level) ?? "";
        Desc = row.Desc.ElementAtOrDefault(level) ?? "";
        if (!isGot)
            Desc += progress != "" ? progress : GetProgress(row, level, isGot);
        Point = row.Point.ElementAtOrDefault(level);
        IsGot = isGot;
        // Sorts by row first and by level within it: level 2 of a row with order 3 gets 302. This
        // holds as long as a row has no more than 100 levels.
        Order = level + row.Order * 100;
    }

    public static string GetProgress(Achievement row, int index, bool isGot)
    {
        var target = row.ConValue.ElementAtOrDefault(index);
        var counts = State.AchievementAccessor;
        // Attribute goals give no text here because they need a hero; GetAchievementsByCopy
        // supplies theirs. Meditation is turned from seconds into hours and gold into units of 万,
        // both rounded down: 5400 of 7200 seconds reads (1/2), and 25000 of 100000 gold reads
        // (2万/10万). A formation level is met or not, so it shows 0 or 1 of 1.
        return row.MyConType switch
        {
            ConType.None or ConType.Prom or >= ConType.Max => "",
            ConType.JoinSect or ConType.FinishTravelEvent or ConType.FinishPlotEvent => isGot ? "" : "(0/1)",
            ConType.ZazenTime => $"({counts.ZazenTime / 3600}/{target / 3600})",
            ConType.ObtainGold => $"({counts.AddGold / 10000}万/{target / 10000}万)",
            ConType.UseGold => $"({counts.ConsumeGold / 10000}万/{target / 10000}万)",
            ConType.FormationLevel => $"({(FormationLevel() >= target ? 1 : 0)}/1)",
            _ => $"({Reached(row.MyConType, row.ConProm)}/{target})",
        };
    }

    /// <summary>
    /// 0 when the current formation has no table row.
    /// </summary>
    static int FormationLevel() => Table<Formation>.Get(State.FormatAccessor.FormatId)?.ForLevel ?? 0;

    /// <summary>How far the player is, never cut at the target.</summary>
    static int Reached(ConType counted, int parameter)
    {
        var state = PlayerPrefsBridge.Instance;
        var player = state.PlayerData;
        var counts = state.AchievementAccessor;
        // What the parameter means depends on the kind: an enum value, a position in a list or a
        // level. For equipment and prestige tasks it is the lowest quality that counts, so counts
        // of 5, 3, 2, 1 with parameter 2 give 2 + 1 = 3. Kinds without a case of their own fall
        // back to the general counters, where an unknown one is 0.
        return counted switch
        {
            ConType.Level => player.Level,
            ConType.CaveLevel => player.CaveLevel,
            ConType.UseDiamond => counts.ConsumeDiamond,
            ConType.AdvertNum => counts.AdvertNum,
            ConType.MarketPurchase => counts.MarketPurchase,
            ConType.PrestigeLevel => player.GetPrestigeLevel((PrestigeLevel.PrestigeType)parameter),
            ConType.SpellNum => state.GetSpellNumByLevel(parameter),
            ConType.AuxSkillLevel => player.AuxSkillList.ElementAtOrDefault(parameter)?.Level ?? 0,
            ConType.AuxSkillToolLevel => player.PropLevelList.ElementAtOrDefault(parameter)?.Level ?? 0,
            ConType.RecipeNum => state.GetRecipeNumByType((Recipe.RecipeType)parameter),
            ConType.ProduceEquipNum => counts.ProduceEquip.Skip(parameter).Sum(),
            ConType.ProduceDrugNum => counts.ProduceDrug,
            ConType.ProduceMine => counts.GetMine,
            ConType.GatherHerb => counts.GetHerb,
            ConType.ObtainPet => state.GetPetNumByType(Pet.PetTypeEnum.Animal, parameter),
            ConType.ObtainPuppet => state.GetPetNumByType(Pet.PetTypeEnum.Puppet, parameter),
            ConType.ObtainGhost => state.GetPetNumByType(Pet.PetTypeEnum.Ghost, parameter),
            ConType.UpLevelPet => counts.LevelUpPet,
            ConType.EvolvePet => counts.EvolvePet,
            ConType.TowerFloor => state.ActivityData.TowerFloorIndex,
            ConType.PrestigeTaskNum => counts.FinishPrestigeTask.Skip(parameter).Sum(),
            ConType.PartnerScore => state.GetPartnerFullScoreNum(),
            ConType.VisitPartnerNum => counts.VisitPartner,
            ConType.Soul => state.FormatAccessor.SoulDic.GetValueOrDefault((Soul.SoulType)parameter),
            _ => counts.GetAchievementCount(counted),
        };
    }
}

/// <summary>
/// The extension block makes the method callable as a static member of Achievement itself.
/// </summary>
public static class AchieveLists
{
    extension(Achievement)
    {
        /// <summary>
        /// Every level of the given achievements of one group, or null. Attributes are read from the hero with all
        /// bonuses.
        /// </summary>
        public static List<Achieve>? GetAchievementsByCopy(List<Achievement> rows, Achievement.AchieveSubType subType, Hero hero)
        {
            var levels = new List<Achieve>();
            foreach (var row in rows.Where(row => row.SubType == subType))
            {
                // The number of levels reached, so with 2 of 4 the levels 0 and 1 are got, and 2
                // and 3 show progress.
                var finished = State.GetAchievementInof(row.Idx);
                for (var i = 0; i < row.Names.Length; i++)
                {
                    // In the attribute group, ConValue needs an entry for every name, as it is
                    // indexed directly. The empty text of other groups makes the constructor work
                    // out the progress itself.
                    var progress =
                        subType == Achievement.AchieveSubType.Prom ? $"({hero.GetProm((PromType)row.ConProm)}/{row.ConValue[i]})" : "";
                    levels.Add(new(row, i, i < finished, progress));
                }
            }
            // Callers get null, not an empty list, when the group has no levels.
            return levels.Count > 0 ? levels : null;
        }
    }
}
