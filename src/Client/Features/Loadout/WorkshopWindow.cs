/*
 * Gives workshop windows their shared handling of skill proficiency and of running work. A
 * subclass draws through FreshProficiency and FreshTime, which also attach the click handlers;
 * these send the requests and come back through Risen or Finished. Both end in the subclass's
 * FreshWork unless Risen is overridden, so FreshWork must be able to run repeatedly.
 */
using Engine;
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace Client;

/// <summary>What the list of workshops and a single one have in common: the skill's level, and work that runs or is done.</summary>
public abstract class WorkshopWindow : WindowBase
{
    /// <summary>Shows the work and the skills as they are now.</summary>
    protected abstract void FreshWork();

    /// <summary>A skill has reached its next level.</summary>
    protected virtual void Risen() => FreshWork();

    // ---- the skill

    protected void FreshProficiency(AuxSkillLevel skill, Text name, ProgressScrollFilled bar, Button rise)
    {
        name.Value = skill.Name;
        // A requirement of 0 counts as full, which also keeps the division below from meeting a
        // zero.
        var isFull = skill.CurProficiency >= skill.Proficiency;
        var canRise = isFull && skill.Level < GameConstUtils.max_auxskill_level && Player.Level >= skill.State;
        rise.On = canRise;
        rise.SetOnAduioClick(() => Ask<S2C_AuxSkillLevelUp>(MessageBridge.Instance.C2S_AuxSkillLevelUp((int)skill.Type), _ => Risen()));
        // The order matters: a full skill at the top level must read as maxed before the player's
        // level is considered.
        var words =
            !isFull ? $"{skill.CurProficiency}/{skill.Proficiency}"
            : skill.Level >= GameConstUtils.max_auxskill_level ? "满  级"
            : canRise ? "点击升级"
            : $"{HeroLevelUp.GetStateName(skill.State)}可升级";
        // The cast avoids integer division: 30 of 120 gives 0.25. Surplus proficiency is shown as
        // 1.
        bar.Fresh(isFull ? 1 : (float)skill.CurProficiency / skill.Proficiency, words);
    }

    // ---- its work

    static bool HasRoom(SkillType type)
    {
        var full = FullPage(type);
        if (full != null)
            Tell($"纳戒{full}已满，请清理后操作");
        return full == null;
    }

    /// <summary>The page of the bag that has no room for what this workshop makes, or null.</summary>
    static string? FullPage(SkillType type)
    {
        if (type == SkillType.Forge)
            return State.GetEquipCanObtain() ? null : "法宝";
        // Workshops other than the forge need room on both pages; when both are full, this one is
        // named.
        if (!State.GetItemCanObtain(ItemInventoryType.Sundry))
            return "杂物";
        return State.GetItemCanObtain(ItemInventoryType.Stuff) ? null : "材料";
    }

    /// <summary>
    /// Milliseconds, never negative, so finished work shows zero time and not a minus.
    /// </summary>
    static long LeftOf(ProduceItem work) => Math.Max(0, work.FinishTime - Now);

    /// <summary>The time left; the button ends the work sooner, or takes what is done.</summary>
    protected void FreshTime(ProduceItem work, Text time, TextButton button)
    {
        time.Value = TUtility.TimeSecondsToDayStr_LCD((int)(LeftOf(work) / 1000));
        button.TextBtn!.Value = work.IsFinish(Now) ? "领  取" : "加  速";
        button.SetOnAduioClick(() =>
        {
            // Tested again at the click, since the label may date from before the work ended.
            if (work.IsFinish(Now))
                BtnEvt_FinishProduce(work);
            else
                BtnEvt_Accelerate(work);
        });
    }

    void BtnEvt_FinishProduce(ProduceItem work)
    {
        if (HasRoom((SkillType)work.MyRecipeType))
            Ask<S2C_FinishProduce>(MessageBridge.Instance.C2S_FinishProduce(false, work.RecipeID), Finished);
    }

    void BtnEvt_Accelerate(ProduceItem work)
    {
        if (!HasRoom((SkillType)work.MyRecipeType))
            return;
        // The price is fixed when the question is asked, from the time left at that moment.
        var cost = GameUtils.GetAccelerateCost(LeftOf(work));
        Root.MessageBox.ShowInfo_HaveCancel($"是否消耗{cost}仙玉立即完成？", () =>
        {
            // The work may end while the question is open; confirming then sends nothing, so no
            // payment is made for finished work.
            if (CanPay(WealthType.Diamond, cost) && !work.IsFinish(Now))
                Ask<S2C_FinishProduce>(MessageBridge.Instance.C2S_FinishProduce(true, work.RecipeID), Finished);
        });
    }

    void Finished(S2C_FinishProduce reply)
    {
        var lobby = LobbySceneMainUIMgr.Instance;
        lobby?.ShowDropInfo(reply.TranslateList, "");
        var total = 0;
        foreach (var (id, number) in reply.AutoSellRune)
        {
            // A rune without a table row gets no message and adds nothing to the total.
            if (Table<Rune>.Get(id) is not { } rune)
                continue;
            var name = TUtility.GetTextByQuality(rune.Name, rune.Quality);
            Note($"拥有{name}已达上限,自动出售{name}×{number}");
            // 3 runes at a price of 200 and 2 at 150 add up to 900, reported in one message after
            // the loop.
            total += rune.SellPrice * number;
        }
        if (total > 0)
            Note($"获得 灵石×{total}");
        Note($"获得 {reply.Prociency}点熟练度");
        FreshWork();
        Root.FreshBadgeInOpenWindow();

        // Without a lobby the messages are skipped, but the window and badges are still refreshed.
        void Note(string text) => lobby?.ShowSystemMsg(text, LobbyUIMsgType.Loot, false);
    }
}
