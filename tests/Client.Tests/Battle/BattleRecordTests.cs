/*
 * Checks that battle records survive the wire format and that their actions turn into the right
 * log text and damage numbers. Many tests build a record with Batch and Action, write it with
 * Bytes and get it back with Read. Both directions go through Body, so the record type given to
 * each must match. Others call the value codec or ToStr directly. Spells and dialogue rows come
 * from static tables, which the constructor loads before each test.
 */
using static Shared.BattleRecordStr;

namespace Client.Tests;

public class BattleRecordTests : IClassFixture<Tables.Restored>
{
    const int Me = ChallengerNameId;
    const int Enemy = 1;

    public BattleRecordTests() => Tables.Load();

    static byte[] Bytes(BattleRecordStr record, RecordType type)
    {
        var w = new WireWriter();
        record.Body(w, type);
        return w.ToArray();
    }

    static BattleRecordStr Read(ReadOnlyMemory<byte> bytes, RecordType type)
    {
        var record = new BattleRecordStr();
        record.Body(new WireReader(bytes), type);
        return record;
    }

    /// <summary>
    /// Values are positional, whole numbers or texts, so their order decides what they mean: for
    /// DmgCommon the target, the damage and the damage thrown back.
    /// </summary>
    static RecordActionStr Action(PVELoggerType type, params object[] values) =>
        new()
        {
            Data = new() { LoggerType = (int)type, ItemValue = [.. values] },
        };

    /// <summary>
    /// HP and MP stand on the batch and not on its actions. Two numbers probe the edges: 0 must
    /// come back as 0, and 70_000 does not fit in 16 bits.
    /// </summary>
    static BattleRecordStr Batch(params RecordActionStr[] actions) =>
        new()
        {
            BattleIdx = 77,
            CurMatchIndex = 2,
            ChallengerHp = 900,
            ChallengerMp = 40,
            DefierHp = 0,
            DefierMp = 70_000,
            ActionList = [.. actions],
        };

    /// <summary>A spell with that wording in the log.</summary>
    static int SpellTold(int manner) => Table<Spell>.Rows.Values.First(s => s.DescType == manner).Idx;

    [Theory]
    [InlineData("沈砚|1", "沈砚", true)]
    [InlineData("沈砚|0", "沈砚", false)]
    [InlineData("沈砚", "沈砚", false)]
    public void A_name_brings_the_mark_of_a_vip(string sent, string name, bool isVip)
    {
        // The challenger's mark is set as a flag and the defier's inside the text behind a bar, so
        // both ways of giving it must be read back. A 0 or a missing bar means no mark, and the
        // bar never stays in the name.
        var head = Read(
            Bytes(
                new()
                {
                    ChallengerName = "阿青",
                    ChallengerIsVip = true,
                    DefierName = sent,
                    DefierPets = new() { [7] = 5 },
                },
                RecordType.ConstainStart
            ),
            RecordType.ConstainStart
        );
        Assert.Equal(("阿青", true), (head.ChallengerName, head.ChallengerIsVip));
        Assert.Equal((name, isVip), (head.DefierName, head.DefierIsVip));
        Assert.Equal(5, head.DefierPets[7]);
    }

    [Fact]
    public void A_batch_says_what_both_sides_have_after_its_last_action()
    {
        var batch = Read(
            Bytes(Batch(Action(PVELoggerType.RoundStart, 1), Action(PVELoggerType.DmgCommon, Enemy, 300, 0)), RecordType.OnlyAction),
            RecordType.OnlyAction
        );
        Assert.Equal((77, 2), (batch.BattleIdx, batch.CurMatchIndex));
        var first = batch.ActionList[0];
        var last = batch.ActionList[1];
        // The batch carries one set of numbers for its end, so an earlier action has none to show
        // and must say so through HasValue.
        Assert.False(
            first.ChallengerHp.HasValue() || first.ChallengerMp.HasValue() || first.DefierHp.HasValue() || first.DefierMp.HasValue()
        );
        Assert.Equal((900, 40, 0, 70_000), (last.ChallengerHp, last.ChallengerMp, last.DefierHp, last.DefierMp));
        Assert.Equal(300, last.GetValueTryInt(BattleDescType.dmg));
    }

    [Fact]
    public void Values_have_the_width_that_they_need_and_an_unknown_mark_has_none()
    {
        // -1 fits in one signed byte, 200 needs two because a signed byte ends at 127, and -70,000
        // needs four: 0xFFFEEE90, lowest byte first. The text takes six bytes, three for each
        // character.
        object[] values = [-1, 200, -70_000, "阿青"];
        var w = new WireWriter();
        Action(PVELoggerType.DoIdle, values).Data.Body(w);
        // what happens and how many values; then each behind its width, a text behind 0xFF and its length
        Assert.Equal([14, 4, 1, 0xFF, 2, 200, 0, 4, 0x90, 0xEE, 0xFE, 0xFF, 0xFF, 6, 0, 0, 0, .. "阿青"u8], w.ToArray());
        Assert.Equal(values, new WireReader(w.ToArray()).Read<RecordActionStrData>().ItemValue);
        // Type 2 announces three values: width 1 gives 5, the unknown mark 0x7F adds nothing, and
        // width 4 gives 9. If the mark took a byte with it, the 4 would be lost and the rest
        // misread.
        Assert.Equal([5, 9], new WireReader(new byte[] { 2, 3, 1, 5, 0x7F, 4, 9, 0, 0, 0 }).Read<RecordActionStrData>().ItemValue);
    }

    [Fact]
    public void The_same_state_on_the_same_role_is_told_in_full_only_once()
    {
        int poison = SpellTold(6);
        int ice = SpellTold(4);
        RecordActionStr State(int spell, int aim) => Action(PVELoggerType.DoStateSubSpell, Me, aim, spell, 3);
        var batch = Batch(State(poison, Enemy), State(poison, Enemy), State(poison, Enemy), State(poison, Me), State(ice, Me));
        var told = Read(Bytes(batch, RecordType.OnlyAction), RecordType.OnlyAction).ActionList;
        const PVELoggerType Full = PVELoggerType.DoStateSubSpell;
        const PVELoggerType Short = PVELoggerType.DoStateSubSpell_Short;
        // The second and third poison on the enemy repeat a known pair of spell and target, so
        // they are short. Poison on Me and ice on Me are new pairs and are told in full again.
        Assert.Equal([Full, Short, Short, Full, Full], told.Select(a => a.Type));
        // Type and wording must agree with the dialogue row that Idx points to, so a shortened
        // action cannot keep the row of the full one.
        Assert.All(told, a =>
            Assert.Equal((a.Type, a.DescType), (Table<PVEDialogue>.Rows[a.Idx].Type, Table<PVEDialogue>.Rows[a.Idx].DescType))
        );
    }

    [Fact]
    public void A_batch_that_breaks_off_keeps_what_was_read()
    {
        var bytes = Bytes(
            Batch(Action(PVELoggerType.RoundStart, 1), Action(PVELoggerType.DoIdle, Me), Action(PVELoggerType.DoIdle, Enemy)),
            RecordType.OnlyAction
        );
        // One missing byte costs the whole third action, but reading does not throw and the first
        // two stay usable.
        var batch = Read(bytes.AsMemory(0, bytes.Length - 1), RecordType.OnlyAction);
        Assert.Equal([PVELoggerType.RoundStart, PVELoggerType.DoIdle], batch.ActionList.Select(a => a.Type));
    }

    /// <summary>
    /// {0}, {1} and {2} are self, aim and spell, in the order of ItemDescList. An id becomes a
    /// fighter's name, a text stays as it is, and an aim equal to self becomes 自己. {3} has no
    /// value, so the template and the count 3 are shown instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("{0}使出{2}，看准了{1}，", Me, Enemy, "\r\n沈砚使出剑气，看准了黑熊，")]
    [InlineData("{0}使出{2}，看准了{1}，", Enemy, Enemy, "\r\n黑熊使出剑气，看准了自己，")]
    [InlineData("{0}使出{2}，看准了{1}，", "路人", Me, "\r\n路人使出剑气，看准了沈砚，")]
    [InlineData("{0}的{2}追着{1}的衣角，", Me, "牵马的", "\r\n沈砚的剑气追着牵马的衣角，")]
    [InlineData("{3}", Me, Enemy, "\r\n参数错误:{3} |[数量:3]\r\n")]
    public void An_action_is_told_with_names(string template, object self, object aim, string told)
    {
        Table<Spell>.Rows[930_010] = new() { Idx = 930_010, Name = "剑气" };
        var action = Action(PVELoggerType.DoAttackSpell, self, aim, 930_010);
        action.Data.ChallengerName = "沈砚";
        action.Data.DefierName = "黑熊";
        // This action was never read from bytes, so the test sets by hand what the telling relies
        // on.
        action.Type = PVELoggerType.DoAttackSpell;
        action.IsInited = true;
        action.DialogueDesc = template;
        action.ItemDescList = [BattleDescType.self, BattleDescType.aim, BattleDescType.spell];
        Assert.Equal(told, action.ToStr());
    }

    /// <summary>A report has no lengths: each record must know where it ends, and give back its bytes.</summary>
    [Fact]
    public void Records_follow_one_another_in_a_report()
    {
        var head = Bytes(
            new()
            {
                BattleIdx = 77,
                ChallengerName = "沈砚",
                DefierName = "黑熊",
                ChallengerPets = new() { [7] = 5, [8] = 1 },
            },
            RecordType.ConstainStart
        );
        var batch = Bytes(Batch(Action(PVELoggerType.EndDead, Enemy, Me)), RecordType.OnlyAction);
        var result = Bytes(new() { BattleIdx = 77, Winner = true }, RecordType.ContainEnd);
        // One reader runs through the three records laid end to end, so a record that takes a byte
        // too many or too few spoils the next.
        var report = new WireReader((byte[])[.. head, .. batch, .. result]);
        foreach (
            var (type, bytes) in new[] { (RecordType.ConstainStart, head), (RecordType.OnlyAction, batch), (RecordType.ContainEnd, result) }
        )
        {
            var record = new BattleRecordStr();
            record.Body(report, type);
            Assert.Equal(bytes, record.Bytes.ToArray());
            Assert.Equal((77, type == RecordType.ContainEnd), (record.BattleIdx, record.HasWinner && record.Winner));
        }
        Assert.False(report.More);
    }

    [Theory]
    [InlineData(PVELoggerType.DmgCrit, DmgResultType.HpDmgCrit, 300, 20)]
    [InlineData(PVELoggerType.DmgBlockDead, DmgResultType.HpDmgBlock, 300, 20)]
    [InlineData(PVELoggerType.DmgMiss, DmgResultType.HpDmgMiss, 0, 0)]
    public void A_blow_hurts_its_target_and_sometimes_the_one_who_strikes(PVELoggerType type, DmgResultType result, int dmg, int back)
    {
        var blow = Read(Bytes(Batch(Action(type, Enemy, dmg, back)), RecordType.OnlyAction), RecordType.OnlyAction).ActionList[0];
        // False asks for the harm to the target, true for what comes back to the striker. Of 300
        // and 20, the 20 counts as a normal hit even when the blow was critical. With nothing
        // thrown back, null and a Num of 0 both pass.
        var hit = DmgInfo.GetByRecord(blow, false)!;
        Assert.Equal((result, dmg), (hit.ResultType, hit.Num));
        var reflected = DmgInfo.GetByRecord(blow, true);
        Assert.Equal(back, reflected?.Num ?? 0);
        Assert.True(reflected is null or { ResultType: DmgResultType.HpDmgNormal });
    }

    [Fact]
    public void A_healing_gives_life_and_hurts_nobody()
    {
        // For a healing the amount is the fourth value, 250, behind self, aim and spell.
        var healing = Read(
            Bytes(Batch(Action(PVELoggerType.DoHealSpell, Me, Me, SpellTold(6), 250)), RecordType.OnlyAction),
            RecordType.OnlyAction
        ).ActionList[0];
        Assert.Equal(
            (DmgResultType.HpCureNormal, 250),
            (DmgInfo.GetByRecord(healing, false)!.ResultType, DmgInfo.GetByRecord(healing, false)!.Num)
        );
        Assert.Null(DmgInfo.GetByRecord(healing, true));
    }
}
