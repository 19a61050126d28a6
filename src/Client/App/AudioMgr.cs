/*
 * Plays looping music through two sources that take turns, and sounds through two more.
 * SwitchBgAudio hands the source in use to FadeOut, turns bgSourceIndex to the other one and
 * brings the new piece up there with FadeIn. The fades are routines that write a source's volume
 * frame by frame, so their handles are kept and a routine is stopped before another takes over its
 * source. Created has to fill the sources before IsMusic is set, since that setter already stops
 * and plays them.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>Music, and the sound that it is played from.</summary>
public enum BgName
{
    None = -1,
    /// <summary>
    /// The member's name is also the clip's name for LoadAudioClip, so renaming one asks for
    /// another asset.
    /// </summary>
    AudioBg_Battle,
    AudioBg_Main,
    AudioBg_Map,
    AudioBg_Sect,
}

public enum AudioName
{
    Audio_Click,
    Audio_LevelUp,
    Audio_BattleWin,
    Audio_BattleLose,
}

/// <summary>Music, of which one piece passes into the next, and sounds. The player can switch off either.</summary>
public sealed class AudioMgr : Component
{
    /// <summary>
    /// GameLauncher reads both keys back with 1 for a missing entry, so a new player starts with
    /// music and sounds on.
    /// </summary>
    public const string MusicKey = "IsMusic";
    public const string AudioKey = "IsAudio";
    const float FadeTime = 1;
    const float FadeInDelay = .5f;
    const float Lowered = .4f;
    const float ClickVolume = .4f;

    readonly AudioSource[] mBgSource = new AudioSource[2];
    AudioSource mAudio = null!;
    AudioSource mClick = null!;
    int bgSourceIndex;
    BgName mCurAudioName = BgName.None;
    BgName mLastAudioName = BgName.None;
    /// <summary>
    /// A stopped routine leaves the volume where it was; whoever stops it has to set or fade it on.
    /// </summary>
    Routine? aduioFadeOut;
    Routine? aduioFadeIn;
    Routine? increaseBgAudio;

    /// <summary>None before the first login screen.</summary>
    public static AudioMgr? Instance { get; private set; }
    AudioSource Current => mBgSource[bgSourceIndex];

    protected override void Created()
    {
        Instance = this;
        for (var i = 0; i < mBgSource.Length; i++)
            mBgSource[i] = Object.Add<AudioSource>();
        mAudio = Object.Add<AudioSource>();
        mClick = Object.Add<AudioSource>();
        mClick.Volume = ClickVolume;
    }

    /// <summary>
    /// The value is stored before PlayeBg, which reads it. Both volumes go back to 1 because a fade
    /// may have been cut off halfway.
    /// </summary>
    [NotAuthored]
    public bool IsMusic
    {
        get;
        set
        {
            field = value;
            Prefs.Set(MusicKey, value ? 1 : 0);
            StopFading();
            foreach (var source in mBgSource)
            {
                source.Stop();
                source.Volume = 1;
            }
            if (value)
                PlayeBg(BgName.AudioBg_Main);
        }
    }

    [NotAuthored]
    public bool IsAudio
    {
        get;
        set
        {
            field = value;
            Prefs.Set(AudioKey, value ? 1 : 0);
        }
    }

    // ---- music

    /// <summary>At once.</summary>
    public void PlayeBg(BgName name)
    {
        if (!IsMusic)
            return;
        Start(Current, name);
        Current.Play();
    }

    void StopFading()
    {
        aduioFadeOut?.Stop();
        aduioFadeIn?.Stop();
        increaseBgAudio?.Stop();
    }

    void Start(AudioSource source, BgName name)
    {
        // A source whose fade-out was cut short still has its clip, so a return to that piece goes
        // on without a reload.
        if (!name.ToString().Equals(source.Clip?.Name, StringComparison.OrdinalIgnoreCase))
            source.Clip = SharedAsset.Instance.LoadAudioClip(name.ToString());
        source.Loop = true;
        mCurAudioName = name;
    }

    /// <summary>The old piece fades while the new one comes.</summary>
    public void SwitchBgAudio(BgName name)
    {
        if (!IsMusic || name == mCurAudioName)
            return;
        StopFading();
        mLastAudioName = mCurAudioName;
        // This has to come before the index turns, while Current is still the old source.
        aduioFadeOut = Run(FadeOut(Current));
        bgSourceIndex = 1 - bgSourceIndex;
        Start(Current, name);
        aduioFadeIn = Run(FadeIn(Current));
    }

    public void RePlayLastBgAudio()
    {
        // SwitchBgAudio notes the piece it leaves, so a second call goes back again: Main, Battle,
        // Main.
        if (mLastAudioName != BgName.None)
            SwitchBgAudio(mLastAudioName);
    }

    public void SetBgVolum(int value) => Current.Volume = value;

    static IEnumerator FadeOut(AudioSource source)
    {
        for (var steps = Fade(source, source.Volume, 0, FadeTime); steps.MoveNext(); )
            yield return null;
        source.Stop();
        source.Clip = null;
    }

    static IEnumerator FadeIn(AudioSource source)
    {
        if (!source.Playing) // the piece that was just fading away only comes back
        {
            // An old piece at full volume is down to .5 when the new one starts; that one is full
            // after 1.5 seconds.
            yield return new RealSeconds(FadeInDelay);
            source.Volume = 0;
            source.Play();
        }
        for (var steps = Fade(source, source.Volume, 1, FadeTime); steps.MoveNext(); )
            yield return null;
    }

    static IEnumerator Fade(AudioSource source, float from, float to, float seconds)
    {
        // With from 1, to 0 and one second, .25 seconds give .75. Zero seconds skip the loop, and
        // with it the division.
        for (var start = Clock.RealSeconds; Clock.RealSeconds - start < seconds; )
        {
            source.Volume = from + (to - from) * (float)(Clock.RealSeconds - start) / seconds;
            yield return null;
        }
        // The last pass ends short of the goal, so the exact value is set here.
        source.Volume = to;
    }

    // ---- sounds

    public void PlayeAudio(AudioName name)
    {
        if (!IsAudio)
            return;
        mAudio.Clip = SharedAsset.Instance.LoadAudioClip(name.ToString());
        mAudio.Play();
    }

    /// <summary>The music steps back until the sound has ended.</summary>
    public void PlayLongAudio(AudioName name)
    {
        PlayeAudio(name);
        if (!IsAudio || !IsMusic || mAudio.Clip is not { } sound || !Current.Playing)
            return; // music that is still to come comes softly
        // Both routines would write the volume that Raise lowers; a fade-out on the other source
        // may run on.
        aduioFadeIn?.Stop();
        increaseBgAudio?.Stop();
        increaseBgAudio = Run(Raise(Current, sound.Length));

        static IEnumerator Raise(AudioSource source, float wait)
        {
            source.Volume = Lowered;
            yield return new RealSeconds(wait);
            // The way from .4 to 1 takes .6 seconds, the same pace as a full fade.
            for (var steps = Fade(source, Lowered, 1, FadeTime * (1 - Lowered)); steps.MoveNext(); )
                yield return null;
        }
    }

    public void PlayClickAudio()
    {
        if (!IsAudio)
            return;
        // Loaded at the first click and kept. With its own source a click does not cut off the
        // sound in mAudio.
        mClick.Clip ??= SharedAsset.Instance.LoadAudioClip(nameof(AudioName.Audio_Click));
        mClick.Play();
    }
}
