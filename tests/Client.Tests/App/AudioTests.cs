/*
 * Listens to the music and long sounds of AudioMgr by reading the volumes of its playing sources.
 * Switching music on in the constructor starts the main piece, from which each test sets out.
 * Frames advance time by a thirtieth of a second, so volumes can be foretold.
 */
using Engine;

namespace Client.Tests;

public sealed class AudioTests : IDisposable
{
    readonly TestBench bench = new(TestGame.Content);
    readonly AudioMgr audio;

    public AudioTests()
    {
        bench.Add<SharedAsset>();
        audio = bench.Add<AudioMgr>();
        audio.IsMusic = audio.IsAudio = true;
    }

    public void Dispose() => bench.Dispose();

    /// <summary>What is heard, loudest first.</summary>
    string Playing =>
        string.Join(
            ", ",
            from source in audio.Object.GetAll<AudioSource>()
            where source.Playing
            orderby source.Volume descending
            select $"{source.Clip!.Name} {source.Volume:0.0}"
        );

    [Fact]
    public void One_piece_passes_into_the_next()
    {
        Assert.Equal("audiobg_main 1.0", Playing);
        audio.SwitchBgAudio(BgName.AudioBg_Map);
        bench.Host.Frames(24); // .8 s: the old one is nearly gone, the new one began .3 s ago
        Assert.Equal("audiobg_map 0.3, audiobg_main 0.2", Playing);
        bench.Host.Frames(60);
        Assert.Equal("audiobg_map 1.0", Playing);
        audio.RePlayLastBgAudio();
        bench.Host.Frames(60);
        Assert.Equal("audiobg_main 1.0", Playing);
    }

    [Fact]
    public void A_piece_that_is_wanted_again_at_once_only_comes_back()
    {
        audio.SwitchBgAudio(BgName.AudioBg_Map);
        bench.Host.Frames(12);
        audio.SwitchBgAudio(BgName.AudioBg_Main);
        // After .4 s the old piece has sunk to 0.6. It returns from there instead of starting
        // over: half a second later it has made half of the way to 1.0, which is 0.8.
        Assert.Equal("audiobg_main 0.6", Playing);
        bench.Host.Frames(15);
        Assert.Equal("audiobg_main 0.8", Playing);
    }

    [Fact]
    public void Music_that_has_stepped_back_fades_from_there()
    {
        audio.PlayLongAudio(AudioName.Audio_BattleWin);
        audio.SwitchBgAudio(BgName.AudioBg_Map);
        bench.Host.Frame();
        // One frame into the change the music is still near 0.4; a fade that began at full volume
        // would show 1.0.
        Assert.Equal("audio_battlewin 1.0, audiobg_main 0.4", Playing);
    }

    [Fact]
    public void Music_steps_back_for_a_long_sound()
    {
        audio.PlayLongAudio(AudioName.Audio_BattleWin);
        Assert.Equal("audio_battlewin 1.0, audiobg_main 0.4", Playing);
        bench.Host.Frames(240);
        Assert.Equal("audiobg_main 1.0", Playing);
    }

    [Fact]
    public void Music_that_is_switched_off_meanwhile_stays_off()
    {
        audio.SwitchBgAudio(BgName.AudioBg_Sect);
        // Only .2 s have passed, so the new piece has not begun. The change must not go on while
        // music is off, and switching on brings back the main piece.
        bench.Host.Frames(6);
        audio.IsMusic = false;
        bench.Host.Frames(60);
        Assert.Equal("", Playing);
        audio.IsMusic = true;
        Assert.Equal("audiobg_main 1.0", Playing);
    }
}
