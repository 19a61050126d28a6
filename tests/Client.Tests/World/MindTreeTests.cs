/*
 * Checks how the text of a map script becomes a tree, with the tabs of a line as its depth. Read
 * makes a controller from a piece of script, and the tests ask it what stands at a cell.
 * Complaints of the reader gather in the player object until TakeErrors hands them out, so a test
 * can compare them along with the tree. The last test also sets the saved state of the dungeon,
 * which the controller's answers depend on.
 */
namespace Client.Tests;

/// <summary>Scripts of maps: what they say, and what happens to lines that say nothing.</summary>
public sealed class MindTreeTests : IDisposable
{
    readonly TestPlayer game = new();

    public void Dispose() => game.Dispose();

    static MindTreeMapCtrl Read(string lines) =>
        new(new MindTreeMap { Content = lines.ReplaceLineEndings("\n") }, MapData.MapType.SingleMap);

    [Fact]
    public void Every_script_of_the_game_reads_without_a_word_in_the_log()
    {
        Assert.NotEmpty(Table<MindTreeMap>.Rows);
        foreach (var map in Table<MapData>.Rows.Values.Where(map => map.MapId > 0))
        {
            var script = new MindTreeMapCtrl(MindTreeMap.MindTreeMapFetcher.GetMindTreeMapByCopy(map.MapId), map.Type);
            Assert.Equal((map.Idx, true), (script.MapIdx, MindTreeMapCtrl.CheckLegal(script)));
            Assert.Contains(Enumerable.Range(0, 256), cell => script.GetNodeByPos(cell) != null);
        }
        Assert.Empty(game.TakeErrors());
    }

    [Fact]
    public void Depth_is_counted_in_tabs_wherever_they_stand()
    {
        // Depths may skip: npc has four tabs under a cell with one, and getIt\tem has four (three
        // in front, one inside) under modEnter with two. The empty value between 5 and 2 is
        // dropped.
        var script = Read("77\nno tab\n\t12\n\t\t\t\tnpc,1201010001,1\r\n\t\tmodEnter\n\t\t\tgetIt\tem,5,,2\n\t13");
        Assert.Equal(77, script.MapIdx);
        Assert.Equal(1201010001, script.GetPosChild(12, MindTreeNodeType.npc)!.GetNpcId());
        Assert.Equal(["5", "2"], script.GetModEnter(12)!.ChildNode.Single().Values);
        Assert.Empty(script.GetNodeByPos(13)!.ChildNode);
        Assert.Null(script.GetNodeByPos(14));
    }

    /// <summary>What can still be used is.</summary>
    [Theory]
    [InlineData("\t12\n\t\tnpc,1,1\n\t12\n\t\tnpc,2,1", "数据错误:12|数据错误:npc,2,1")]
    [InlineData("\t12\n\t\tnpc,1,1\n\thall", "转换npcId失败:[hall]")]
    [InlineData("\t12\n\t\tnpc,1,1\n\t-3", "数据错误:-3")]
    [InlineData(
        "\t12\n\t\tnpc,1,1\n\t\tsetGold,5\n\t\t,5",
        "秘境节点字符串错误[setGold],内容[setGold,5],父节点[12]|秘境节点字符串错误[],内容[,5],父节点[12]"
    )]
    [InlineData(
        "\t12\n\t\tnpc,1,1\n\t\tgetLevel,5\n\t\t\t-1\n\t\t\tyes",
        "秘境节点条件参数错误[-1],父节点[getLevel,5]|秘境节点条件参数错误[yes],父节点[getLevel,5]"
    )]
    public void A_broken_line_is_named_and_the_rest_stays(string lines, string errors)
    {
        // Errors are compared in order, one for each part between the bars. In the first case the
        // second 12 is refused and takes its npc,2,1 down with it, so only character 1 is left.
        var script = Read("1\n" + lines);
        Assert.Equal(errors.Split('|'), game.TakeErrors());
        Assert.Equal([1], script.GetCanShowNpcs(12).Keys);
    }

    [Theory]
    [InlineData("modEnter\n\t\t\tgetLevel,5\n\t\t\tsetMsg,1", "一层如果有get，则没有同级节点|  节点0:[getLevel,5] 节点1:[setMsg,1]")]
    [InlineData("modEnter\n\t\t\tsetMsg,1\n\t\t\t\tsetMsg,2", "Set不能有子节点:[setMsg,1] ， 子节点数量:[1]")]
    [InlineData(
        "npc,7,1\n\t\t\tmodTalk\n\t\t\t\tgetLevel,5\n\t\t\t\t\t1\n\t\t\t\t\t\tsetTalk,1\n\t\t\t\t\t0\n\t\t\t\t\t\tsetMsg,1",
        "modTalk后有分支没有setTalk , Pos[12]|Npc[7]"
    )]
    public void A_script_that_makes_no_sense_is_told_to_its_author(string lines, string error)
    {
        // The message is compared whole, because two of them contain a bar of their own.
        Assert.False(MindTreeMapCtrl.CheckLegal(Read("1\n\t12\n\t\t" + lines)));
        Assert.Equal([error], game.TakeErrors());
    }

    [Fact]
    public void What_has_become_of_a_character_counts_more_than_the_script()
    {
        var script = Read("1\n\t3\n\t\tnpc,1,1\n\t\tnpc,2,0\n\t\tnpc,3,1\n\t\tnpc,4,1\n\t\tmodEnter");
        // Told after the script was read, so the state has to be looked up when the question is
        // asked.
        game.Tell(
            new S2C_SnapshotDungeonMap
            {
                DungeonMap = new()
                {
                    IsEntered = true,
                    MapIdx = 8,
                    NpcDic = new()
                    {
                        [2] = 1,
                        [3] = 2,
                        [4] = 0,
                    },
                    EnterClosePos = [3],
                },
            }
        );
        // Character 1 has no entry and keeps the script's 1; 2 is raised from 0 to 1; 3 is dead by
        // its 2; 4 is hidden by its 0.
        Assert.Equal(
            [(1, NpcStatus.Enable), (2, NpcStatus.Enable), (3, NpcStatus.Dead)],
            script.GetCanShowNpcs(3).Select(npc => (npc.Key, npc.Value))
        );
        Assert.Null(script.GetModEnter(3));
    }
}
