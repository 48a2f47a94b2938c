using System.Diagnostics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Plays clips on the system's sound device. A simulated playback runs at the same time, so that the game never waits for a sound
/// server that hangs or is gone.
/// </summary>
public sealed class SoundOutput : ISoundOutput, IDisposable
{
    /// <summary>Maximum number of simultaneous sounds. More of them couldn't be told apart.</summary>
    const int MostVoices = 64;

    /// <summary>
    /// How many seconds late a sound may end, because a busy computer starts it late. After that, the game no longer waits for
    /// it.
    /// </summary>
    const float Patience = 0.3f;

    /// <summary>Interval in milliseconds at which the tracks are refilled. They hold much more sound than that.</summary>
    const int TimeToFill = 100;

    readonly SilentOutput clock = new();
    readonly Track[] tracks = new Track[MostVoices];
    readonly SoundDevice speaker;
    readonly Thread decoder;
    readonly AutoResetEvent hasWork = new(false);
    long lastUpdate = Stopwatch.GetTimestamp();
    volatile bool isClosing;

    public SoundOutput()
    {
        for (var i = 0; i < tracks.Length; i++)
            tracks[i] = new(); // created before the device is opened, because SDL would destroy them together with it
        speaker = new(tracks);
        decoder = new Thread(Decode) { IsBackground = true, Name = "Sound decoder", Priority = ThreadPriority.AboveNormal };
        decoder.Start();
    }

    float SinceUpdate => (float)Stopwatch.GetElapsedTime(lastUpdate).TotalSeconds;

    public bool Play(int voice, SoundClip clip, in Playback how)
    {
        if (voice >= tracks.Length)
            return false;
        var from = how.Loops ? how.From : clip.Seconds - (clip.Seconds - how.From) / how.Pitch - Patience;
        clock.Play(voice, clip, how with { From = from - SinceUpdate });
        if (tracks[voice].Play(clip, how))
            hasWork.Set();
        speaker.SetPaused(tracks[voice], false);
        return true;
    }

    public void Prepare(SoundClip clip) => new ClipReader(clip, new(1)).FindWhole();

    public void SetVolume(int voice, float volume)
    {
        if (voice < tracks.Length)
            tracks[voice].SetVolume(volume);
    }

    public void SetPaused(int voice, bool paused)
    {
        clock.SetPaused(voice, paused);
        if (voice < tracks.Length)
            speaker.SetPaused(tracks[voice], paused);
    }

    public void SetMuted(bool silent) => speaker.SetVolume(silent ? 0 : SoundMixer.Headroom);

    public void Stop(int voice)
    {
        clock.Stop(voice);
        if (voice < tracks.Length)
            tracks[voice].Stop();
    }

    public bool IsPlaying(int voice) => clock.IsPlaying(voice) && tracks[voice].HasMore;

    public float PositionOf(int voice) => MathF.Max(0, clock.PositionOf(voice));

    public void Update(float realSeconds)
    {
        clock.Update(SinceUpdate);
        lastUpdate = Stopwatch.GetTimestamp();
        for (var i = 0; i < tracks.Length; i++)
        {
            if (tracks[i].HasMore && !clock.IsPlaying(i))
                tracks[i].Stop(); // a server that hangs would play the rest when it recovers
        }
    }

    public void Dispose()
    {
        isClosing = true;
        hasWork.Set();
        decoder.Join();
        if (!speaker.Close())
            return;
        foreach (var track in tracks)
            track.Dispose();
    }

    void Decode()
    {
        while (!isClosing)
        {
            foreach (var track in tracks)
                track.Fill();
            hasWork.WaitOne(TimeToFill);
        }
    }
}
