/*
 * Pins which messages answer each kind of pull, and in what order, by asking for all 42 kinds on
 * one fresh player and comparing codes with a fixed text.
 */
namespace Client.Tests;

public class PullTests : ServerBench
{
    /// <summary>The codes that come before the bare reply of each pull, and of the single values also their kind.</summary>
    [Fact]
    public void Each_kind_of_pull_brings_its_snapshots_and_then_its_bare_reply()
    {
        // 32:219,220 means that kind 32 brings code 219 and then 220; 8:49/34 is code 49 with
        // attribute kind 34; 42: brings nothing before the reply.
        const string expected =
            "1:52 2:58 3:70 4:84 5:85 6:81 7:79 8:49/34 9:77 10:47/35 11:47/36 12:95 13:49/48 14:117 15:121 16:125 17:130 18:129 19:150 "
            + "20:154 21:158 22:156 23:170 24:180 25:181 26:188 27:196 28:202 29:204 30:207 31:208 32:219,220 33:225 34:227 35:226 36:231 37:240 38:251 39:251 "
            + "40:248 41:49/93 42:";
        using var player = RawPlayer.New(Server);
        const int attribute = 7; // one with achievements
        // Runs only when the text is joined below, one kind after another. Before must be read
        // right after its own request, as the next one replaces it.
        var pulled = Enumerable
            .Range(1, 42)
            .Select(type =>
            {
                player.Ask<S2C_PullInfo>(
                    new C2S_PullInfo { PullType = (PullInfoType)type, Idx = (PullInfoType)type == PullInfoType.PromAchieve ? attribute : 0 }
                );
                return $"{type}:{string.Join(',', player.Before.Select(Named))}";
            });
        // For single values the code alone says too little, so the first unread byte of the body,
        // their kind, is added.
        static string Named((NetCode_S Code, int Status, WireReader Body) m) =>
            m.Code is NetCode_S.SnapshotPlayerAttribute or NetCode_S.SnapshotPlayerAttributeLong
                ? $"{(int)m.Code}/{m.Body.Rest.Span[0]}"
                : $"{(int)m.Code}";
        Assert.Equal(expected, string.Join(' ', pulled));
        player.Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = PullInfoType.ChildDevelopInfo, Idx = 1 });
        Assert.Equal([NetCode_S.SnapshotChildDevelop, NetCode_S.SnapshotPartnerBotting], player.Codes);
    }
}
