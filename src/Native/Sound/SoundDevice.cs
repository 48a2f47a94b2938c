using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// The current sound device of the system. A separate thread opens the device, because this can take forever. In the meantime,
/// the game continues without sound.
/// </summary>
sealed unsafe class SoundDevice
{
    const SDL_InitFlags Audio = SDL_InitFlags.SDL_INIT_AUDIO;

    static readonly TimeSpan second = TimeSpan.FromSeconds(1);

    readonly SoundClipStream[] streams;
    readonly Lock gate = new();
    readonly ManualResetEventSlim closing = new();
    readonly Thread thread;
    SDL_AudioDeviceID device;

    /// <summary>The name of the device at the last check, and the number of devices with this name.</summary>
    (string? Name, int Count) known;

    float volume = SoundMixer.Headroom;

    public SoundDevice(SoundClipStream[] streams)
    {
        this.streams = streams;
        thread = new Thread(Run) { IsBackground = true, Name = "Sound device" };
        thread.Start();
    }

    public void SetVolume(float share)
    {
        lock (gate)
        {
            volume = share;
            if (device != 0)
                SDL_SetAudioDeviceGain(device, share);
        }
    }

    public void SetPaused(SoundClipStream stream, bool paused)
    {
        if (stream.IsPaused == paused)
            return;
        lock (gate)
        {
            stream.IsPaused = paused;
            if (paused)
                SDL_UnbindAudioStream(stream.Stream);
            else if (device != 0)
                SDL_BindAudioStream(device, stream.Stream);
        }
    }

    /// <summary>Closes the device. If the sound server hangs, returns false and leaves the thread running.</summary>
    public bool Close()
    {
        closing.Set();
        return thread.Join(second);
    }

    void Run()
    {
        // SDL sends the sound on a new thread, which inherits this priority. Other programs then don't delay the sound.
        SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL);
        var isReported = false;
        do
        {
            if (ChooseDriver() && Initialize() && Open())
            {
                while (!closing.Wait(second) && IsConnected())
                {
                }
                closing.Wait(second); // gives SDL time to notice that the device is gone
                CloseDevice();
                isReported = false;
            }
            else if (!isReported)
            {
                isReported = true;
                Log.Warn("No audio device is available. The game stays silent until there is one.");
            }
            SoundDeviceLock.Change(static () => SDL_QuitSubSystem(Audio));
        }
        while (!closing.Wait(3 * second));
    }

    /// <summary>Chooses SDL's sound drivers. Returns false if PulseAudio is running without an output device.</summary>
    public static bool ChooseDriver()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        // Send 5,120 samples in advance, which is 116 ms of sound. The default of 23 ms causes gaps on a busy computer. The
        // longer delay isn't noticeable.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "5120"u8);
        // The drivers to try after PulseAudio. PipeWire isn't the first choice, because SDL's driver for it stays silent after
        // the sound server has been restarted. Without a sound card, ALSA is left out, because it would log an error at each
        // attempt.
        var others = Directory.Exists("/dev/snd") ? "pipewire,alsa" : "pipewire";
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, $"pulseaudio,{others}");
        if (SDL_GetHint(SDL_HINT_AUDIO_DRIVER)?.StartsWith("pulseaudio", StringComparison.Ordinal) != true)
            return true;
        var hasOutput = PulseAudioCheck.HasOutput();
        if (hasOutput is null)
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, others); // skips PulseAudio, because SDL would wait for it and block input
        return hasOutput != false;
    }

    /// <summary>
    /// Starts SDL's sound system, and returns whether this worked. SDL looks for new devices on a separate thread, which normally
    /// has the lowest priority. On a busy computer, it could block the sound for more than a second. The policy "rr" lets it keep
    /// the high priority of the current thread.
    /// </summary>
    static bool Initialize()
    {
        SDL_SetHint(SDL_HINT_THREAD_PRIORITY_POLICY, "rr"u8);
        var isReady = false;
        SoundDeviceLock.Change(() => isReady = SDL_InitSubSystem(Audio));
        SDL_ResetHint(SDL_HINT_THREAD_PRIORITY_POLICY);
        return isReady;
    }

    bool Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 44100 };
        var opened = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format);
        if (opened == 0)
            return false;
        lock (gate)
        {
            device = opened;
            SDL_SetAudioDeviceGain(device, volume);
            foreach (var stream in streams)
            {
                if (!stream.IsPaused)
                    SDL_BindAudioStream(device, stream.Stream);
            }
        }
        return true;
    }

    void CloseDevice()
    {
        var closed = device;
        lock (gate)
        {
            device = 0;
            foreach (var stream in streams)
                SDL_UnbindAudioStream(stream.Stream);
        }
        SDL_CloseAudioDevice(closed);
    }

    /// <summary>
    /// Returns whether the device still exists. SDL doesn't always report that a device is gone, so this method looks for the
    /// device's name in the list of devices. If several devices have this name and one of them disappears, the result is also
    /// false, because the missing device may be the current one.
    /// </summary>
    bool IsConnected()
    {
        var (last, name, count) = (known, SDL_GetAudioDeviceName(device), 0);
        using var devices = SDL_GetAudioPlaybackDevices();
        for (var i = 0; i < devices?.Count; i++)
        {
            if (SDL_GetAudioDeviceName(devices[i]) == name)
                count++;
        }
        known = (name, count);
        return count > 0 && (name != last.Name || count >= last.Count);
    }
}
