/*
 * Requests here change how a hero appears and how far the guide has come, store it on the player
 * and report the change. Name checks length, letters and uniqueness before anything is taken or
 * set, Head accepts only icons that the player has, and Guide collects steps as bits of one
 * number. Card gathers what may be seen of anyone the server can find by id. Settle is a command
 * that skips the beginning for one player.
 */
using System.Text.RegularExpressions;

namespace LocalServer;

/// <summary>Name, head and guide of a hero, and what others see.</summary>
static partial class Roles
{
    const int LongestName = 6;
    const int LastGuideStep = 1000; // far beyond those that there are

    /// <summary>
    /// The plus refuses an empty name, and \z, unlike $, refuses a line break at the end.
    /// </summary>
    [GeneratedRegex(@"^[a-zA-Z0-9一-龥]+\z")]
    private static partial Regex Letters { get; }

    [Answers]
    static S2C_SetPlayerName Name(Player player, C2S_SetPlayerName request)
    {
        var name = request.Name;
        if (name.Length > LongestName)
            throw new Refusal(HERO_WARN_MING_ZI_GUO_CHANG);
        if (!Letters.IsMatch(name))
            throw new Refusal(HERO_WARN_MING_ZI_FEI_FA);
        // Players who haven't chosen a name yet don't block one. The asker's own present name
        // counts as taken too.
        if (player.Server.Players.Any(p => p.IsNamed && p.Name == name) || player.Server.People.Rows.Any(p => p.Name == name))
            throw new Refusal(HERO_WARN_MING_ZI_CHONG_FU);
        // Read before IsNamed is set below: the first name is free, later ones cost an item.
        var isFirst = !player.IsNamed;
        if (!isFirst)
            player.TakeItem(Table<Item>.Rows.Values.First(i => i.EffectType == Item.ItemEffectType.ChangeName).Idx, 1);
        player.Name = name;
        player.IsNamed = true;
        if (isFirst)
            Talk.Arrived(player);
        player.Changed(PlayerAttribute.IsSetName, 1);
        player.Send(new S2C_SnapshotPlayerName { Name = name });
        return new();
    }

    [Answers]
    static S2C_SetIcon Head(Player player, C2S_SetIcon request)
    {
        if (!player.Icons.Contains(request.HeadIconIdx))
            throw new Refusal(HERO_WARN_TOU_XIANG_BU_CUN_ZAI);
        player.HeadIcon = request.HeadIconIdx;
        player.Changed(PlayerAttribute.SetIcon, player.HeadIcon);
        return new();
    }

    [Answers]
    static S2C_SaveGuideStep Guide(Player player, C2S_SaveGuideStep request)
    {
        if (request.GuideStep is < 0 or > LastGuideStep)
            throw Refusal.Wrong;
        // Step 70 sets bit 6, the same as step 6 does: 70 % 64 is 6, and % binds before the shift.
        player.GuideSteps |= 1L << request.GuideStep % 64; // the client looks for them in the same way
        player.Changed(PlayerAttribute.GuideStep, player.GuideSteps);
        return new();
    }

    [Answers]
    static S2C_PullOtherRoleInfo Card(Player player, C2S_PullOtherRoleInfo request)
    {
        var other = player.Server.Who(request.PlayerID) ?? throw new Refusal(LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI);
        return new() { OtherRole = Card(player.Server, other) };
    }

    public static NetRankBotting.OtherRoleInfo Card(Server server, Somebody who) =>
        new()
        {
            UId = who.Uid,
            Name = who.Name,
            Sex = who.Sex,
            Sect = who.Sect,
            Level = who.Level,
            IconHead = who.ShownHead,
            Age = who.Age,
            Godhood = Gods.PositionOf(server, who), // only players know their own
            CurCampPrestige = who.HighestCampRank,
            SpellList = who.Worn.Spells,
            EquipList = who.Worn.Equips,
            PetList = who.Worn.Pets,
        };

    [Command("settle PLAYER   past the newcomer map and the guide, from the next login on")]
    static void Settle(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        player.HasLeftNewcomerMap = true;
        player.InMap = 0;
        // -1 has all 64 bits set, so each step that Guide can store counts as taken.
        player.GuideSteps = -1; // all done
    }
}
