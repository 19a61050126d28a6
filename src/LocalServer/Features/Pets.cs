/*
 * Feeding moves a pet on one step at a time. Feed compares the steps the held entry has taken with
 * LevelMax and has Take collect the item and gold. Below LevelMax the count goes up; at LevelMax
 * the entry becomes the next form, if there is one, and counts from 0 again.
 */
namespace LocalServer;

/// <summary>Pets are fed step by step; after the last step of a form they take the next one.</summary>
static class Pets
{
    [Answers]
    static S2C_PetLevelUp Feed(Player player, C2S_PetLevelUp request)
    {
        var at = request.inventoryPos;
        if (player.PetAt(at) is not { } pet)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        var held = player.Pets[at];
        // Counted before the step: with pet.Level 10 and 3 steps held this is 13, and row 13 names
        // the price.
        var reply = new S2C_PetLevelUp { OldPetIdx = pet.Idx, Level = pet.Level + held.Num };
        if (held.Num < pet.LevelMax)
        {
            var food = Table<PetLevelUp>.Get(reply.Level) ?? throw Refusal.Wrong;
            Take(player, food.Scinece, food.Number, food.CostGold);
            held.Num++;
            player.Count(ConType.UpLevelPet);
        }
        else
        {
            if (pet.NextState < 1 || pet.Result == 0)
                throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
            player.NeedsLevel(pet.NextState);
            Take(player, pet.Science, pet.ScienceNum, pet.CostGold);
            held.Id = pet.Result;
            held.Num = 0;
            player.Count(ConType.EvolvePet);
        }
        player.PetChanged(at);
        reply.NewPetIdx = held.Id;
        return reply;
    }

    static void Take(Player player, int item, int number, int gold)
    {
        // Gold is checked before the item goes, and paid only after it.
        player.Needs(WealthType.Gold, gold);
        if (item != 0)
            player.TakeItem(item, number);
        player.Pay(WealthType.Gold, gold);
    }
}
