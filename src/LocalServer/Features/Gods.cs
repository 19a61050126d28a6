using Client;

namespace LocalServer;

/// <summary>God positions: ranked titles that are won from their guardians and holders, with one spell a round.</summary>
static class Gods
{
    [KeptAs("Gods.Own")] sealed class Own
    {
        /// <summary>Six spells in their order; none before the first saving.</summary>
        public int[] Order = [];
    }

    [Answers] static S2C_SavePlayerCopyData Save(Player player, C2S_SavePlayerCopyData request)
    {
        player.NeedsLevel(GameConstUtils.module_godhood);
        player.Of<Own>().Order = player.Checked(request.SpellArray);
        player.Send(new S2C_SnapshotGodhoodSpells { SpellArry = player.Of<Own>().Order });
        return new();
    }

    [Pulls(PullInfoType.GodHoodSpell)] static void Spells(Player player, int idx) => player.Send(new S2C_SnapshotGodhoodSpells { SpellArry = player.Of<Own>().Order });
}
