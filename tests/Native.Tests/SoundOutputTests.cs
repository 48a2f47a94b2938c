using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using Native;
using SDL;
using static SDL.SDL3;

/// <summary>Tests the game's sound output. Some tests record it to a file and compare the file with the music.</summary>
public sealed partial class SoundOutputTests : IDisposable
{
    /// <summary>Number of samples in a second, for both channels together.</summary>
    const int Second = 2 * 44100;

    /// <summary>Number of samples in each part of the recording that is compared with the music.</summary>
    const int Length = 2000;

    readonly string recording = Path.GetTempFileName();

    public SoundOutputTests()
    {
        PlayOn("disk");
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, recording);
    }

    public void Dispose() => File.Delete(recording);

    [Fact]
    public void PausedMusic_ResumesAtSamePositionAndLoopsWithoutGap()
    {
        var tune = Find("Sound/BGM/BGM_Maple");
        using (var output = BeginPaused(tune, from: tune.Seconds - 1))
        {
            Thread.Sleep(500);
            output.SetPaused(0, false);
            Assert.True(SpinWait.SpinUntil(() => ReadRecording().Length > 2 * Second, TimeSpan.FromSeconds(30)));
            output.Update(0);
            Assert.InRange(output.PositionOf(0), 1, tune.Seconds - 2);
        }

        var samples = ReadRecording();
        var decoded = Decode(tune);
        float[] expected = [.. decoded[^Second..], .. decoded[..(2 * Second)]];
        var place = PlaceOf(samples.Slice(Second / 2, Length), expected);
        Assert.InRange(place, Second / 4, Second * 3 / 4);
        Assert.Equal(place + Second, PlaceOf(samples.Slice(Second * 3 / 2, Length), expected));
    }

    /// <summary>Some scenes wait until a sound has ended, so a sound must take its usual time even if it isn't audible.</summary>
    [Fact]
    public void SoundWithoutAudioDevice_StillTakesItsFullLength()
    {
        PlayOn("nothing");
        var click = Find("Sound/FX/UI_Common_ButtonAll");
        var damaged = new SoundClip("Damaged", click.FileBytes[..500], click.Seconds);
        using var output = new SoundOutput();
        output.Play(0, damaged, new(1));
        output.Play(1, click, new(1));
        Assert.True(output.IsPlaying(1));
        Thread.Sleep(600);
        output.Update(0);
        Assert.False(output.IsPlaying(0) || output.IsPlaying(1));
    }

    [Fact]
    public void DamagedMusic_IsLoggedOnceAndStaysSilent()
    {
        var log = new ConcurrentQueue<string>();
        var tune = Find("Sound/BGM/BGM_Maple");
        var damaged = new SoundClip("Damaged tune", tune.FileBytes[..500], tune.Seconds);
        Log.Written += Listen;
        using (var output = new SoundOutput())
        {
            for (var round = 0; round < 3; round++)
            {
                output.Play(0, damaged, new(1, IsLooping: true));
                Assert.True(SpinWait.SpinUntil(() => !output.IsPlaying(0), TimeSpan.FromSeconds(20)));
            }
        }
        Log.Written -= Listen;
        Assert.Single(log);

        void Listen(LogLevel level, string text)
        {
            if (text.Contains(damaged.Name))
                log.Enqueue(text);
        }
    }

    /// <summary>SDL would crash if the game read window events while another thread starts or stops the sound device.</summary>
    [Fact]
    public void WindowEvents_AreNotProcessedWhileSoundDeviceStarts()
    {
        bool canBegin;
        TimeSpan waited;
        do
        {
            using var hasBegun = new ManualResetEventSlim();
            using var isOver = new ManualResetEventSlim();
            var start = Stopwatch.GetTimestamp();
            var change = new Thread(() => SoundDeviceLock.Change(() =>
            {
                hasBegun.Set();
                isOver.Wait();
            }));
            change.Start();
            hasBegun.Wait();
            Thread.Sleep(1000);
            canBegin = SoundDeviceLock.TryBeginEvents();
            waited = Stopwatch.GetElapsedTime(start);
            isOver.Set();
            change.Join();
        }
        while (canBegin && waited > TimeSpan.FromSeconds(2));
        Assert.False(canBegin);
    }

    /// <summary>SDL must not try to connect to an unreachable sound server, because this delays input for seconds.</summary>
    [Fact]
    public void SoundDriverChoice_SkipsUnreachablePulseAudioServer()
    {
        const string address = "PULSE_SERVER";
        Assert.SkipUnless(OperatingSystem.IsLinux(), "PulseAudio is only used on Linux.");
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        SetEnvironment(address, "unix:/nowhere", 1);
        Assert.True(SoundDevice.ChooseDriver());
        RemoveEnvironment(address);
        Assert.DoesNotContain("pulseaudio", SDL_GetHint(SDL_HINT_AUDIO_DRIVER));
    }

    /// <summary>Starts music and pauses it before the sound device opens, so that nothing is audible yet.</summary>
    static SoundOutput BeginPaused(SoundClip tune, float from)
    {
        SoundOutput? output = null;
        SoundDeviceLock.Change(() =>
        {
            output = new();
            output.Play(0, tune, new(1, IsLooping: true, From: from));
            output.SetPaused(0, true);
        });
        return output!;
    }

    /// <summary>Returns the recorded samples, starting with the first audible one.</summary>
    ReadOnlySpan<float> ReadRecording()
    {
        var samples = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(recording));
        return samples.IndexOfAnyExcept(0) is var first and >= 0 ? samples[first..] : [];
    }

    static void PlayOn(string driver) =>
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);

    static SoundClip Find(string path)
    {
        var file = RenderingFixture.Content.Read(path + ".ogg")!;
        var sound = new VorbisReader(file);
        return new(path, file, sound.Length / (float)sound.Rate);
    }

    static float[] Decode(SoundClip clip)
    {
        var reader = new VorbisReader(clip.FileBytes);
        var samples = new List<float>();
        while (reader.Read() is { Length: > 0 } piece)
        {
            foreach (var sample in piece)
                samples.Add(sample / (float)short.MaxValue);
        }
        return [.. samples];
    }

    /// <summary>Returns the position of a recorded part in the music, or -1 if the music doesn't contain it.</summary>
    static int PlaceOf(ReadOnlySpan<float> part, ReadOnlySpan<float> tune)
    {
        for (var place = 0; place + part.Length <= tune.Length; place += 2)
        {
            var i = 0;
            while (i < part.Length && MathF.Abs(part[i] - SoundMixer.Headroom * tune[place + i]) < 0.001f)
                i++;
            if (i == part.Length)
                return place;
        }
        return -1;
    }

    /// <summary>Sets an environment variable for native libraries, which don't see the variables that .NET sets.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int replaces);

    [LibraryImport("libc", EntryPoint = "unsetenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int RemoveEnvironment(string name);
}
