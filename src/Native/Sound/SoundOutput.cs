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
    /// <summary>Maximum number of simultaneous sounds. Players couldn't tell more of them apart.</summary>
    const int MaxVoices = 64;

    /// <summary>
    /// Additional time in seconds before a sound is stopped. On a busy computer, a sound may start late, and its end would be cut
    /// off otherwise.
    /// </summary>
    const float MaxDelay = 0.3f;

    /// <summary>Interval in milliseconds at which the streams are refilled. Each stream holds much more sound.</summary>
    const int FillInterval = 100;

    readonly SilentSoundOutput simulation = new();
    readonly SoundClipStream[] streams = new SoundClipStream[MaxVoices];
    readonly SoundDevice device;
    readonly Thread decoder;
    readonly AutoResetEvent hasWork = new(false);
    long lastUpdate = Stopwatch.GetTimestamp();
    volatile bool isClosing;

    public SoundOutput()
    {
        // Create the streams before SDL's sound system starts, because it destroys all later ones when it stops.
        for (var i = 0; i < streams.Length; i++)
            streams[i] = new();
        device = new(streams);
        decoder = new Thread(Decode) { IsBackground = true, Name = "Sound decoder", Priority = ThreadPriority.AboveNormal };
        decoder.Start();
    }

    float SinceUpdate => (float)Stopwatch.GetElapsedTime(lastUpdate).TotalSeconds;

    public bool Play(int voice, SoundClip clip, in PlaybackSettings playback)
    {
        if (voice >= streams.Length)
            return false;
        var from = playback.IsLooping ? playback.From : clip.Seconds - (clip.Seconds - playback.From) / playback.Pitch - MaxDelay;
        simulation.Play(voice, clip, playback with { From = from - SinceUpdate });
        if (streams[voice].Play(clip, playback))
            hasWork.Set();
        device.SetPaused(streams[voice], false);
        return true;
    }

    public void Prepare(SoundClip clip) => new SoundClipDecoder(clip, new(1)).FindWhole();

    public void SetVolume(int voice, float volume)
    {
        if (voice < streams.Length)
            streams[voice].SetVolume(volume);
    }

    public void SetPaused(int voice, bool paused)
    {
        simulation.SetPaused(voice, paused);
        if (voice < streams.Length)
            device.SetPaused(streams[voice], paused);
    }

    public void SetMuted(bool muted) => device.SetVolume(muted ? 0 : SoundMixer.Headroom);

    public void Stop(int voice)
    {
        simulation.Stop(voice);
        if (voice < streams.Length)
            streams[voice].Stop();
    }

    public bool IsPlaying(int voice) => simulation.IsPlaying(voice) && streams[voice].HasMore;

    public float PositionOf(int voice) => MathF.Max(0, simulation.PositionOf(voice));

    public void Update(float realSeconds)
    {
        simulation.Update(SinceUpdate);
        lastUpdate = Stopwatch.GetTimestamp();
        for (var i = 0; i < streams.Length; i++)
        {
            if (streams[i].HasMore && !simulation.IsPlaying(i))
                streams[i].Stop(); // otherwise, a sound server that hangs would play the rest when it recovers
        }
    }

    public void Dispose()
    {
        isClosing = true;
        hasWork.Set();
        decoder.Join();
        if (!device.Close())
            return;
        foreach (var stream in streams)
            stream.Dispose();
    }

    void Decode()
    {
        while (!isClosing)
        {
            foreach (var stream in streams)
                stream.Fill();
            hasWork.WaitOne(FillInterval);
        }
    }
}
