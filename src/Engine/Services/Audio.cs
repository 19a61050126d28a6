/*
 * Plays Vorbis files through SDL audio streams and decodes them piece by piece during the frames.
 * AudioSource.Play asks Audio.Start for a voice, which opens its own device stream and fills it
 * before playback begins; the source's Step then tops up the queue until the sound's time has run
 * out. Without a voice the source goes by the clock alone, so Playing changes as it would with a
 * device.
 */
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A sound file, kept packed.</summary>
public sealed class Sound
{
    internal readonly byte[] File;
    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public Sound(string name, byte[] file)
    {
        Name = name;
        File = file;
        // Opened just to read the length, so bytes that are no Vorbis stream already throw here
        // and not at the first Play.
        using var reader = new VorbisReader(new MemoryStream(file));
        Length = (float)reader.TotalTime.TotalSeconds;
    }
}

/// <summary>Plays one sound at a time. All sources play at once; without a sound device they run silently.</summary>
public sealed class AudioSource : Component
{
    Audio.Voice? voice;
    double started;

    [NotAuthored]
    public Sound? Clip
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                // A source that plays therefore has a clip, which Step relies on when it reads the
                // clip's length.
                Stop();
            }
        }
    }
    public bool Loop { get; set; }
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            voice?.SetVolume(field);
        }
    } = 1;
    public bool Playing { get; private set; }

    /// <summary>From the start.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null)
            return;
        // Set even if no voice comes back, so that a silent source still ends after its length.
        Playing = true;
        started = Clock.RealSeconds;
        voice = Audio.Start(Clip, Loop, Volume);
    }

    public void Stop()
    {
        Playing = false;
        voice?.Dispose();
        voice = null;
    }

    protected override void Step()
    {
        if (!Playing)
            return;
        voice?.Feed();
        // The clock decides the end, not the stream: a clip of 2 s is stopped in the first step
        // more than 2.3 s after Play.
        if (!Loop && Clock.RealSeconds - started > Clip!.Length + .3) // the device is a little behind
            Stop();
    }

    protected override void Disabled() => Stop();

    protected override void Removed() => Stop();
}

/// <summary>The sound device. It is opened with the first sound.</summary>
public static unsafe class Audio
{
    /// <summary>Set by programs without a window: nothing is opened.</summary>
    public static bool Silent { get; set; }
    static bool opened;

    internal static Voice? Start(Sound sound, bool loop, float volume)
    {
        if (Silent)
            return null;
        if (!opened)
        {
            // Set before the attempt, so a failed start is not repeated; Silent then turns later
            // calls away at the top.
            opened = true;
            SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8); // half as many turns for the sound thread, and a click is still heard at once
            if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            {
                Log.Warn($"no sound device: {SDL_GetError()}");
                Silent = true;
                return null;
            }
        }
        return Voice.Open(sound, loop, volume);
    }

    internal static void Close()
    {
        if (opened && !Silent)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    internal sealed class Voice : IDisposable
    {
        /// <summary>Seconds that are always decoded in advance.</summary>
        const float Ahead = .6f;

        /// <summary>Tenths of a second that are decoded in one go: a little in every third frame takes half as long again.</summary>
        const int Parts = 10;
        readonly VorbisReader reader;
        readonly float[] part;
        readonly bool loop;
        SDL_AudioStream* stream;

        Voice(Sound sound, bool loop)
        {
            reader = new(new MemoryStream(sound.File));
            this.loop = loop;
            // Interleaved samples of a tenth of a second: at 44100 Hz in stereo 8820 floats.
            part = new float[reader.SampleRate * reader.Channels / 10];
        }

        public static Voice? Open(Sound sound, bool loop, float volume)
        {
            var voice = new Voice(sound, loop);
            var spec = new SDL_AudioSpec
            {
                format = SDL_AUDIO_F32,
                channels = voice.reader.Channels,
                freq = voice.reader.SampleRate,
            };
            // Without a callback the stream takes just what Feed pushes. The device starts paused,
            // so the first samples are queued before the resume below.
            voice.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, null, 0);
            if (voice.stream == null)
            {
                Log.Warn($"no sound device: {SDL_GetError()}");
                Silent = true;
                voice.Dispose();
                return null;
            }
            voice.SetVolume(volume);
            voice.Feed();
            SDL_ResumeAudioStreamDevice(voice.stream);
            return voice;
        }

        public void SetVolume(float volume)
        {
            if (stream != null)
                SDL_SetAudioStreamGain(stream, volume);
        }

        public void Feed()
        {
            // The queue is counted in bytes: at 44100 Hz in stereo decoding waits until fewer than
            // 211680 are left, then adds up to one second.
            if (stream == null || SDL_GetAudioStreamQueued(stream) >= Ahead * reader.SampleRate * reader.Channels * sizeof(float))
                return;
            for (var i = 0; i < Parts; i++)
            {
                var n = reader.ReadSamples(part, 0, part.Length);
                if (n == 0)
                {
                    if (!loop)
                    {
                        SDL_FlushAudioStream(stream);
                        return;
                    }
                    reader.SeekTo(0L);
                    // The rewind uses up one of the ten turns, so even a looped file without
                    // samples cannot keep this running.
                    continue;
                }
                fixed (float* p = part)
                    SDL_PutAudioStreamData(stream, (nint)p, n * sizeof(float));
            }
        }

        public void Dispose()
        {
            // Null if opening failed. Destroying the stream also closes the device opened with it;
            // the cleared pointer turns later calls of SetVolume and Feed into nothing.
            if (stream != null)
                SDL_DestroyAudioStream(stream);
            stream = null;
            reader.Dispose();
        }
    }
}
