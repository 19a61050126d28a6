/*
 * Pins down the byte layout of single messages, requests as hex strings and replies as chains of
 * calls on Line. Line collects little-endian values, and its Read turns them into a message that
 * must use up all the bytes and write the same ones again. The tests then compare the fields with
 * the numbers they put in. The tables are loaded before each test, since some replies carry row
 * ids that are looked up there.
 */
using System.Text;

namespace Client.Tests;

/// <summary>Messages against bytes that are put together by hand, since both sides of the description could be wrong alike.</summary>
public class ProtocolTests
{
    public ProtocolTests() => Tables.Load();

    /// <summary>What stands on the line, in the protocol's own types.</summary>
    sealed class Line
    {
        readonly MemoryStream bytes = new();
        readonly BinaryWriter to;

        public Line() => to = new(bytes);

        /// <summary>
        /// Bytes are given as 0 to 255, so a signed -1 is put in as 0xFF and -2 as 0xFE.
        /// </summary>
        public Line U8(params int[] values)
        {
            foreach (var v in values)
                to.Write((byte)v);
            return this;
        }

        public Line I16(params int[] values)
        {
            foreach (var v in values)
                to.Write((short)v);
            return this;
        }

        public Line I32(params int[] values)
        {
            foreach (var v in values)
                to.Write(v);
            return this;
        }

        public Line I64(params long[] values)
        {
            foreach (var v in values)
                to.Write(v);
            return this;
        }

        /// <summary>
        /// The length is a four-byte count of UTF-8 bytes, not of characters: "云溪" is led by 6. The
        /// text goes out as an array because BinaryWriter would put a length of another form before
        /// a string.
        /// </summary>
        public Line Str(string text)
        {
            var utf8 = Encoding.UTF8.GetBytes(text);
            to.Write(utf8.Length);
            to.Write(utf8);
            return this;
        }

        /// <summary>The message that these bytes are, to the last one, and that gives them again when it is written.</summary>
        public T Read<T>()
            where T : Packet, new()
        {
            // Since the message is also written again here, a chain must hold exactly what the
            // writer would choose, down to the width of each value. Bytes that can be read but are
            // written differently have to go through WireReader directly.
            var reader = new WireReader(bytes.ToArray());
            var message = reader.Read<T>();
            Assert.False(reader.More);
            Assert.Equal(bytes.ToArray(), Written(message));
            return message;
        }
    }

    static byte[] Written(IWired message)
    {
        var w = new WireWriter();
        message.Body(w);
        return w.ToArray();
    }

    /// <summary>
    /// Takes an id from the loaded table instead of a fixed one, so the tests hold whatever rows
    /// the table has.
    /// </summary>
    static int First<T>()
        where T : DescObject, new() => Table<T>.Rows.GetAt(0).Key;

    /// <summary>
    /// Spaces only part the fields and are removed before parsing. The order on the line is not
    /// always that of the properties, and like requests differ: C2S_SellItem sends Idx 34120000
    /// before Num 0200, C2S_UseItem the other way round. Lists are led by a count, of four bytes in
    /// C2S_BattleHand and one in C2S_SellEquip. For AndroidAliPay the OpenId is set but must not
    /// appear in the bytes, while AndroidYingYongBao_QQ sends five texts, two of them empty.
    /// </summary>
    public static TheoryData<string, IPacket> Requests =>
        new()
        {
            {
                "02000000 6162  00000000  01",
                new C2S_Login { Username = "ab", IsFastSwitch = true }
            },
            {
                "01000000  02000000  01000000 74",
                new C2S_VerifyLogin
                {
                    Idx = 1,
                    Uid = 2,
                    Token = "t",
                }
            },
            {
                "03  14000000",
                new C2S_PullInfo { PullType = PullInfoType.MailList, Idx = 20 }
            },
            {
                "07000000  08  07  FFFFFFFF",
                new C2S_EnterPVE
                {
                    EnemyIdx = 7,
                    BattleType = BattleType.My_Hand_Battle,
                    SceneType = PVESceneType.Tower,
                    AttachIdx = -1,
                }
            },
            {
                "01000000  02000000",
                new C2S_BattleHand { SpellList = [1, 2] }
            },
            {
                "03  02  02 0B000000 05000000  05 00000000 09000000",
                new C2S_MapSave
                {
                    RolePos = 3,
                    SaveList = [new(DungeonMapAccessor.MapSaveType.Item, 11, 5), new(DungeonMapAccessor.MapSaveType.EnterClose, 0, 9)],
                }
            },
            {
                "02  03 07",
                new C2S_SellEquip { SellEquipList = [3, 7] }
            },
            {
                "34120000  0200",
                new C2S_SellItem { Idx = 0x1234, Num = 2 }
            },
            {
                "0200  34120000",
                new C2S_UseItem { Idx = 0x1234, Num = 2 }
            },
            {
                "01  FF",
                new C2S_EquipEquip { EquipPos = 1, InventoryPos = -1 }
            },
            {
                "02  02  0300 0400",
                new C2S_PrepareSpell { PrepareType = PrepareSpellType.PlayerNext, SpellPos = [3, 4] }
            },
            {
                "01  03000000 E4BA91",
                new C2S_SendPublicChat
                {
                    ChannelType = ChannelType.Sect,
                    Content = "云",
                    UseItem = true,
                }
            },
            {
                "02  09000000",
                new C2S_CreatePayOrder
                {
                    Channel = PurchaserChannel.AndroidAliPay,
                    RechargeId = 9,
                    OpenId = "left from the last order",
                }
            },
            {
                "05  09000000  01000000 61  01000000 62  00000000  00000000  01000000 37",
                new C2S_CreatePayOrder
                {
                    Channel = PurchaserChannel.AndroidYingYongBao_QQ,
                    RechargeId = 9,
                    OpenId = "a",
                    OpenKey = "b",
                    ZoneId = "7",
                }
            },
        };

    [Theory, MemberData(nameof(Requests))]
    public void A_request_is_sent_as_the_servers_expect_it(string hex, IPacket request)
    {
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));
        Assert.Equal(bytes, Written(request));
        // The second writing is compared instead of the fields, because a field that is not sent,
        // such as the OpenId for AndroidAliPay, cannot come back.
        var read = (IPacket)Activator.CreateInstance(request.GetType())!;
        read.Body(new WireReader(bytes));
        Assert.Equal(bytes, Written(read));
    }

    [Fact]
    public void A_login_brings_the_three_role_slots()
    {
        // After the count of 3 each slot has the same fields, ending in a long. An empty slot is
        // sent in full with index 0, so it keeps its place in the list.
        var slots = new Line()
            .U8(3)
            .I32(1)
            .Str("云溪")
            .U8(4)
            .I16(30)
            .I64(1_700_000_000_000)
            .I32(2)
            .Str("石")
            .U8(0)
            .I16(1)
            .I64(16)
            .I32(0)
            .Str("")
            .U8(0)
            .I16(0)
            .I64(0)
            .Read<S2C_Login>()
            .PlayerList;
        // Age comes from the closing long of a slot: 16 is taken as it is, while 1,700,000,000,000
        // gives 0.
        Assert.Equal([(1, "云溪", 30, 0), (2, "石", 1, 16), (0, "", 0, 0)], slots.Select(s => (s.Idx, s.Name, s.Level, s.Age)));
    }

    [Fact]
    public void The_role_comes_with_its_rows()
    {
        var camp = Table<CampLevel>.Rows.GetAt(0).Value;
        // Apart from counts, flags and keys, the numbers run on from 1 in the order of the line,
        // so a field read from the wrong place shows by its value: Uid must be 9, HeroIdx 10 and
        // Gold 11. A list is led by its count in one byte, as in the 2 before the spells 0 and -1.
        var role = new Line()
            .I64(1)
            .I32(2)
            .Str("云溪")
            .U8(1, 0, 1)
            .U8(2, 3, 4)
            .I16(5, 6, 7)
            .I32(8, 9, 10, 11, 12)
            .I64(13)
            .I32(14, 15, 16, 17, 18)
            .U8(4)
            .I64(19, 20)
            .I32(21)
            .I64(22, 23)
            .I32(24)
            .I64(25)
            .I32(26)
            .I64(27, 28)
            .U8(2)
            .I16(0, -1)
            .U8(1, 0xFF)
            .U8(0)
            .U8(1)
            .I32(29, 30)
            .U8(1)
            .I32(31)
            .U8(1)
            .I32(32)
            .I64(33)
            .U8(1)
            .I32(34, 35)
            .U8(1)
            .U8((int)camp.CampType)
            .I32(camp.Idx, 36)
            .I32(37)
            .U8(1)
            .I32(38)
            .U8(39)
            .U8(40, 0xFF, 41, 1)
            .I64(42, 43)
            .U8(1)
            .U8(0, 1)
            .I32(44)
            .U8(2)
            .U8(1)
            .I32(45)
            .U8(0)
            .I32(0)
            .U8(1)
            .U8(2)
            .U8(1)
            .Str("token")
            .I32(46, 47, 48)
            .Read<S2C_SnapshotRole>();
        Assert.Equal((2, "云溪", 2, 3, 5, 9, 10), (role.Idx, role.Name, role.Sex, role.CaveLevel, role.Level, role.Uid, role.HeroIdx));
        Assert.Equal((11, 12, 13, 14, 15), (role.Gold, role.Nimbus, role.CurExp, role.Potential, role.Diamond));
        Assert.Equal([0, -1], role.SpellList);
        Assert.Equal([-1], role.EquipList);
        // The entry is sent as its key, the id of its row and the prestige 36; the name is not on
        // the line and comes from the table.
        Assert.Equal((camp.Name, 36), (role.CampLevelDic[camp.CampType].Name, role.CampLevelDic[camp.CampType].CurPrestige));
        // The row in the table is shared by all who look it up, so the role needs an object of its
        // own to hold its prestige.
        Assert.NotSame(camp, role.CampLevelDic[camp.CampType]);
        // The key on the line is 0, which is the default of the key's type, followed by level 1
        // and prestige 44.
        Assert.Equal((1, 44), (role.PrestigeList[default].Level, role.PrestigeList[default].CurPrestige));
        Assert.Equal([(1, 45), (0, 0)], role.AuxSkillList.Select(s => (s.Level, s.CurProficiency)));
        Assert.Equal(2, role.AuxToolList[0].Level);
        Assert.Equal((43, "token", 48), (role.SpellLearnTime, role.LoginToken, role.SagePoint));
    }

    [Fact]
    public void The_inventory_keeps_an_empty_position_for_what_the_tables_do_not_know()
    {
        var spell = First<Spell>();
        var equip = First<Equip>();
        var item = First<Item>();
        var recipe = First<Recipe>();
        var pet = First<Pet>();
        // The second spell has the id 0, for which there is no row. Its level and flag are still
        // on the line and must be read, or all that follows would be shifted by three bytes.
        // Spells, items and recipes are counted in a short, equips and pets in a byte.
        var bag = new Line()
            .I16(2)
            .I32(spell)
            .I16(3)
            .U8(1)
            .I32(0)
            .I16(0)
            .U8(0)
            .U8(1)
            .I32(equip)
            .U8(1)
            .I16(1)
            .I32(item, 40)
            .I16(1)
            .I32(recipe)
            .U8(1)
            .I32(pet)
            .I16(5)
            .U8(0)
            .Read<S2C_SnapshotInventory>();
        Assert.Equal((spell, 3, true), (bag.SpellInventory[0].Idx, bag.SpellInventory[0].CurLevel, bag.SpellInventory[0].IsEquip));
        // The entry becomes null and is not dropped, so later spells would keep their positions;
        // written again, it must give the same zeros.
        Assert.Null(bag.SpellInventory[1]);
        Assert.True(bag.EquipInventory[0].IsEquip);
        Assert.Equal((item, 40), (bag.ItemInventory[0].Idx, bag.ItemInventory[0].CurNum));
        Assert.Equal(recipe, bag.RecipeInventory[0].Idx);
        Assert.Equal((pet, 5, false), (bag.PetList[0].Idx, bag.PetList[0].CurLevel, bag.PetList[0].IsEquiped));
    }

    [Fact]
    public void The_last_snapshot_of_a_login_brings_everything_else()
    {
        var child = Table<Child>.Rows.GetAt(0).Value;
        var recipe = First<Recipe>();
        // Here too the numbers mostly run on, so that each assertion below points to one place in
        // the chain. Some entries have their key in the middle: the child's level 2 stands before
        // its id, and the companion's key 34 follows two other values and comes before its points,
        // 36.
        var rest = new Line()
            .U8(2)
            .I32(1, 2)
            .U8(1)
            .I32(recipe)
            .U8(3)
            .I64(4)
            .U8(1, 0, 5)
            .I16(6)
            .I64(7)
            .U8(1, 8, 9, 10)
            .I16(11)
            .I32(12)
            .U8(1)
            .I32(13)
            .U8(1)
            .I16(2)
            .I32(child.Idx, 14, 15, 16, 17)
            .U8(1)
            .U8(1)
            .I32(18)
            .U8(1)
            .I32(19)
            .U8(1, 0xFF)
            .U8(1)
            .I32(20)
            .U8(1)
            .U8(1)
            .I16(21)
            .U8(1)
            .U8(2)
            .I32(22, 23)
            .U8(1)
            .I32(24)
            .U8(4)
            .U8(1, 1)
            .I32(25)
            .U8(2, 0)
            .U8(3, 0)
            .U8(4, 0)
            .U8(26)
            .I64(27)
            .U8(1)
            .I32(28, 29)
            .U8(30)
            .U8(1)
            .U8(1)
            .I32(31)
            .I32(32)
            .I64(33)
            .U8(1)
            .I32(34)
            .I16(1)
            .U8(2)
            .I16(35)
            .I32(34, 36)
            .U8(1)
            .I32(10000)
            .Read<S2C_SnapshotEnterBotting>();
        Assert.Equal([1, 2], rest.CanRewardEventList);
        Assert.Equal((recipe, 3, 4L), (rest.ProduceItemList[0].RecipeID, rest.ProduceItemList[0].Num, rest.ProduceItemList[0].FinishTime));
        Assert.Equal(
            (true, false, 5, 6, 7L),
            (rest.IsHaveNewMail, rest.IsHavePrestigeTaskFinish, rest.TowerFailNum, rest.TowerFloorIndex, rest.TowerNextRefreshTime)
        );
        // The name is not sent, so finding it shows that the row was looked up by the id on the
        // line.
        Assert.Equal((child.Name, 2), (rest.DataDic[child.Idx].Name, rest.DataDic[child.Idx].Level));
        // The lists are nested: an outer count of 1, an inner count of 2, then 22 and 23.
        Assert.Equal([22, 23], rest.FormatAccessor.SoulBodyList[0]);
        Assert.Equal([24], rest.FormatAccessor.ChildList);
        Assert.Equal(31, rest.FormatAccessor.NimbusDict[NimbusType.QingLong]);
        Assert.Equal((32, 33L, true), (rest.FestivityId, rest.ServerTime, rest.IsChildTravelFinish));
        Assert.Equal((34, 36), (rest.CompanionAccessor.CurCompanion, rest.CompanionAccessor.CompanionDic[34].Point));
    }

    [Fact]
    public void Single_values_come_in_two_widths()
    {
        // Both messages have the type and a count in one byte each; after that the values take
        // four bytes here and eight in the next one, whose number would not fit into four.
        var level = new Line().U8((int)PlayerAttribute.SoulBodyPage).U8(2).I32(3, -4).Read<S2C_SnapshotPlayerAttribute>();
        Assert.Equal((PlayerAttribute.SoulBodyPage, 3, -4), (level.Type, level.Attributes[0], level.Attributes[1]));
        var time = new Line().U8(93).U8(1).I64(1_700_000_000_000).Read<S2C_SnapshotPlayerAttributeLong>();
        Assert.Equal((93, 1_700_000_000_000), ((int)time.Type, time.Attributes[0]));
    }

    [Fact]
    public void A_battle_comes_as_head_actions_and_result()
    {
        // Each fighter is sent as three bytes, six numbers, a name and a counted list of pets.
        // Among the numbers the head icon 5 comes before the index 6, and the maximum of 100
        // before the current 90.
        var head = new Line()
            .I32(77)
            .U8(0)
            .U8(7, 8, 0, 0, 2)
            .U8(1, 3, 1)
            .I32(5, 6, 100, 50, 90, 40)
            .Str("云溪|1")
            .U8(1)
            .I32(9)
            .U8(2)
            .U8(0, 0, 2)
            .I32(7, 8, 200, 0, 200, 0)
            .Str("石狮")
            .U8(0)
            .Read<S2C_EnterPVE>()
            .BattleStr;
        Assert.Equal(
            (77, PVESceneType.Tower, BattleType.My_Hand_Battle, false, 2),
            (head.BattleIdx, head.SceneType, head.MyBattleType, head.IsMultiMatch, head.DefierRemain)
        );
        // The VIP mark is part of the name on the line: "云溪|1" is split at the bar into 云溪 and
        // true, while "石狮" has no bar and gives false.
        Assert.Equal(
            ("云溪", true, 90, 100, 6, 5),
            (
                head.ChallengerName,
                head.ChallengerIsVip,
                head.ChallengerHp,
                head.ChallengerMaxHp,
                head.ChallengerIdx,
                head.ChallengerHeadIconIdx
            )
        );
        Assert.Equal(("石狮", false, PVEHeroType.Monster), (head.DefierName, head.DefierIsVip, head.DefierHeroType));
        // A pet is sent as its key and a byte, here 9 and 2.
        Assert.Equal(2, head.ChallengerPets[9]);

        // The 4 is the number of values in the action, and each value is led by a byte that tells
        // its form: 1, 2 and 4 are the width of a signed number, FF announces a text. So 01 FE is
        // -2, and 70,000 needs the width 4. Since Read compares the bytes, the writer must choose
        // these same widths for the values.
        var batch = new Line()
            .I32(77)
            .U8(0)
            .I32(80, 30, 150, 0)
            .U8(1)
            .U8(1, 4)
            .U8(1, 0xFE)
            .U8(2)
            .I16(-300)
            .U8(4)
            .I32(70_000)
            .U8(0xFF)
            .Str("吼")
            .Read<S2C_BattleLog>()
            .Record;
        Assert.Equal([-2, -300, 70_000, "吼"], batch.ActionList[0].Data.ItemValue);
        Assert.Equal((80, 150), (batch.ActionList[0].ChallengerHp, batch.ActionList[0].DefierHp));

        var result = new Line().U8(1).I32(77).U8(0).Read<S2C_BattleReport>().Record;
        Assert.Equal((true, true, 77), (result.HasWinner, result.Winner, result.BattleIdx));
    }

    [Fact]
    public void Map_events_send_the_value_before_its_key()
    {
        // After the count of 2 the pairs are 1 with 100 and 2 with 101; read the other way round,
        // the one-byte value and the four-byte key would mix up their bytes.
        var events = new Line().I32(5).U8(2).U8(1).I32(100).U8(2).I32(101).Read<S2C_SnapshotMapEvent>();
        Assert.Equal([(100, 1), (101, 2)], events.EventStatusPool.Select(e => (e.Key, (int)e.Value)));
    }

    [Fact]
    public void An_entry_of_a_ranking_by_level_has_no_other_number()
    {
        // The first byte tells what the ranking goes by and so which fields an entry has. For 0
        // the level 30 is followed at once by the hero 2, and num stays 0; for 4 the num 900
        // stands between them. Reading the wrong form would shift the rest of the entry by four
        // bytes.
        var byLevel = new Line().U8(0).I32(4).U8(1).U8(1, 1).I16(30).I32(2, 3, 4).Str("石").I32(5).Read<S2C_PullRank>().RankList[0];
        Assert.Equal((30, 0, "石", 5), (byLevel.level, byLevel.num, byLevel.playerName, byLevel.CampPrestigeId));
        var byGold = new Line().U8(4).I32(4).U8(1).U8(1, 1).I16(30).I32(900, 2, 3, 4).Str("石").I32(5).Read<S2C_PullRank>().RankList[0];
        Assert.Equal((900, 2, 4), (byGold.num, byGold.heroIdx, byGold.playerUid));
    }

    [Fact]
    public void The_last_entry_of_a_ranking_may_lack_its_camp()
    {
        // The bytes end after the empty name, where the four of the camp would follow, and the
        // missing number is read as 0 instead of failing. The reader is used directly, so nothing
        // is compared with a second writing.
        var bytes = Convert.FromHexString("00 04000000 01  01 01 1E00 02000000 03000000 04000000 00000000".Replace(" ", ""));
        var last = new WireReader(bytes).Read<S2C_PullRank>().RankList[0];
        Assert.Equal((30, 4, 0), (last.level, last.playerUid, last.CampPrestigeId));
    }

    /// <summary>
    /// The length says 2,147,483,647 but only two bytes follow, and the text takes just these. A
    /// number cut short is refused instead, as the time in MessageBridgeTests is.
    /// </summary>
    [Fact]
    public void A_text_that_ends_early_keeps_what_is_there() =>
        Assert.Equal("ab", new WireReader(Convert.FromHexString("FFFFFF7F6162")).Read<S2C_PlatformLogin>().Token);

    [Fact]
    public void A_length_in_groups_of_seven_bits_has_its_lowest_first()
    {
        var site = new NetHangSiteItem { IconString = new('x', 200), SiteName = "溪边" };
        var bytes = Written(site);
        // The 200 is split into its lowest seven bits, 0x48, which become 0xC8 with the bit that
        // says more follows, and the remaining 1. The letters start right after these two bytes.
        Assert.Equal([0xC8, 0x01, (byte)'x'], bytes[8..11]);
        // The name comes back only if the length before it was read over exactly the right number
        // of bytes.
        Assert.Equal("溪边", new WireReader(bytes).Read<NetHangSiteItem>().SiteName);
    }

    /// <summary>
    /// The count of this list is one byte, so 255 entries are the most. Cut to a byte, 256 would go
    /// out as 0 and the entries would be taken for something else; the writer must throw.
    /// </summary>
    [Fact]
    public void More_entries_than_a_count_can_tell_are_not_sent() =>
        Assert.Throws<WireException>(() => Written(new C2S_SellEquip { SellEquipList = [.. Enumerable.Range(0, 256)] }));
}
