using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Native;

/// <summary>
/// Plays clips on the machine's sound card: short ones whole from memory, so that they start at once,
/// long and repeating ones as streams.
/// </summary>
sealed unsafe partial class SoundOutput : ISoundOutput, IDisposable
{
    const float LongestWhole = 8;

    readonly List<SoundClip> loaded = [];
    readonly Dictionary<int, Sound> sounds = [];
    readonly Streams streams = new();

    /// <summary>
    /// The library asks a desktop's sound server for 22 ms ahead: on a busy machine that leaves holes. This much more is not
    /// noticed as a delay.
    /// </summary>
    const string MillisecondsAhead = "90";

    /// <summary>The library waits without an end for a sound server that hangs or is gone. The game doesn't.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    SoundOutput() { }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replace);

    /// <summary>Opens the sound card; without one the game runs in silence, and clips still take their time.</summary>
    public static ISoundOutput Open()
    {
        if (OperatingSystem.IsLinux())
            setenv("PULSE_LATENCY_MSEC", MillisecondsAhead, 0);
        if (IsDone(Raylib.InitAudioDevice) && Raylib.IsAudioDeviceReady())
        {
            Raylib.SetMasterVolume(SoundMixer.Headroom);
            return new SoundOutput();
        }
        Log.Warn("There is no sound card, or its server doesn't answer. The game goes on in silence.");
        return new SilentOutput();
    }

    public bool Play(int voice, SoundClip clip, in Playback how)
    {
        Stop(voice);
        if (how.Loops || clip.Seconds > LongestWhole)
            return streams.Play(voice, clip, how);
        if (FindWhole(clip) is not { } whole)
            return false;
        var sound = Raylib.LoadSoundAlias(whole);
        Raylib.SetSoundVolume(sound, how.Volume);
        Raylib.SetSoundPitch(sound, how.Pitch);
        Raylib.PlaySound(sound);
        sounds[voice] = sound;
        return true;
    }

    public void Prepare(SoundClip clip)
    {
        if (clip.Seconds <= LongestWhole)
            FindWhole(clip);
    }

    public void SetVolume(int voice, float volume)
    {
        if (sounds.TryGetValue(voice, out var sound))
            Raylib.SetSoundVolume(sound, volume);
        else
            streams.SetVolume(voice, volume);
    }

    public void SetPaused(int voice, bool paused)
    {
        if (!sounds.TryGetValue(voice, out var sound))
            streams.SetPaused(voice, paused);
        else if (paused)
            Raylib.PauseSound(sound);
        else
            Raylib.ResumeSound(sound);
    }

    public void SetSilent(bool silent) => Raylib.SetMasterVolume(silent ? 0 : SoundMixer.Headroom);

    public void Stop(int voice)
    {
        if (sounds.Remove(voice, out var sound))
            Raylib.UnloadSoundAlias(sound);
        else
            streams.Stop(voice);
    }

    public bool IsPlaying(int voice) =>
        sounds.TryGetValue(voice, out var sound) ? Raylib.IsSoundPlaying(sound) : streams.IsPlaying(voice);

    public float PositionOf(int voice) => streams.PositionOf(voice);

    public void Update(float realSeconds) { }

    public void Dispose()
    {
        streams.Dispose();
        foreach (var sound in sounds.Values)
            Raylib.UnloadSoundAlias(sound);
        foreach (var clip in loaded)
        {
            if (clip.Native is Sound whole)
                Raylib.UnloadSound(whole);
            clip.Native = null;
        }
        IsDone(Raylib.CloseAudioDevice);
    }

    /// <returns>False when it took too long: its thread is left behind, and ends with the program.</returns>
    static bool IsDone(ThreadStart work)
    {
        var thread = new Thread(work) { IsBackground = true, Name = "Sound device" };
        thread.Start();
        return thread.Join(patience);
    }

    Sound? FindWhole(SoundClip clip)
    {
        lock (loaded)
            return clip.Native is Sound known ? known : Load(clip);
    }

    Sound? Load(SoundClip clip)
    {
        var wave = Raylib.LoadWaveFromMemory(".ogg", clip.FileBytes);
        if (!Raylib.IsWaveValid(wave))
        {
            Log.Warn($"The sound {clip.Name} is damaged and stays silent.");
            return null;
        }
        var whole = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        clip.Native = whole;
        loaded.Add(clip);
        return whole;
    }
}
