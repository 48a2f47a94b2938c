using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Whatever the system plays sound on. A thread of its own waits for it, perhaps for ever, and looks for another one when it is
/// gone. Meanwhile the game goes on in silence.
/// </summary>
sealed unsafe class Speaker
{
    const SDL_InitFlags Audio = SDL_InitFlags.SDL_INIT_AUDIO;

    static readonly TimeSpan second = TimeSpan.FromSeconds(1);

    readonly Track[] tracks;
    readonly Lock gate = new();
    readonly ManualResetEventSlim closing = new();
    readonly Thread thread;
    SDL_AudioDeviceID device;

    /// <summary>Its name at the last look, and how many devices had it.</summary>
    (string? Name, int Count) known;

    float volume = SoundMixer.Headroom;

    public Speaker(Track[] tracks)
    {
        this.tracks = tracks;
        thread = new Thread(Serve) { IsBackground = true, Name = "Sound device" };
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

    public void SetPaused(Track track, bool paused)
    {
        if (track.IsPaused == paused)
            return;
        lock (gate)
        {
            track.IsPaused = paused;
            if (paused)
                SDL_UnbindAudioStream(track.Stream);
            else if (device != 0)
                SDL_BindAudioStream(device, track.Stream);
        }
    }

    /// <returns>False when the server hangs: the thread is left behind, and ends with the program.</returns>
    public bool Close()
    {
        closing.Set();
        return thread.Join(second);
    }

    void Serve()
    {
        // The thread that the library begins here for a sound server takes this over: it may not come late, either.
        SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL);
        var isMissed = false;
        do
        {
            if (ChooseWay() && Initialize() && Open())
            {
                while (!closing.Wait(second) && IsThere())
                {
                }
                closing.Wait(second); // the window's thread may not yet have been told that it is gone
                Leave();
                isMissed = false;
            }
            else if (!isMissed)
            {
                isMissed = true;
                Log.Warn("There is nothing to play sound on. The game goes on in silence until there is.");
            }
            SoundTurn.Change(static () => SDL_QuitSubSystem(Audio));
        }
        while (!closing.Wait(3 * second));
    }

    /// <returns>False when there is none.</returns>
    public static bool ChooseWay()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        // What a sound server gets ahead: the usual 23 ms leave holes on a busy machine. Nobody notices the delay.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "5120"u8);
        // PipeWire's own way stays silent after the server has begun anew; its PulseAudio way doesn't. Without a sound card, what
        // plays on it directly would complain at each try.
        var others = Directory.Exists("/dev/snd") ? "pipewire,alsa" : "pipewire";
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, $"pulseaudio,{others}");
        if (SDL_GetHint(SDL_HINT_AUDIO_DRIVER)?.StartsWith("pulseaudio", StringComparison.Ordinal) != true)
            return true;
        var hasOutput = PulseServer.HasOutput();
        if (hasOutput is null)
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, others); // SDL would ask in vain, too: for seconds, in which no hand is heard
        return hasOutput != false;
    }

    /// <summary>
    /// The library's own thread that watches for other devices asks for the lowest priority, with which it keeps the lock that
    /// sound needs for a second and more when other programs are busy. Under this policy it stays as urgent as this thread.
    /// </summary>
    static bool Initialize()
    {
        SDL_SetHint(SDL_HINT_THREAD_PRIORITY_POLICY, "rr"u8);
        var isReady = false;
        SoundTurn.Change(() => isReady = SDL_InitSubSystem(Audio));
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
            foreach (var track in tracks)
            {
                if (!track.IsPaused)
                    SDL_BindAudioStream(device, track.Stream);
            }
        }
        return true;
    }

    void Leave()
    {
        var left = device;
        lock (gate)
        {
            device = 0;
            foreach (var track in tracks)
                SDL_UnbindAudioStream(track.Stream);
        }
        SDL_CloseAudioDevice(left);
    }

    /// <summary>
    /// The library goes on playing to a device that is gone, until the system names another one that it can open. It tells only
    /// the name of the one that plays: when one of two with that name has gone, it may be either.
    /// </summary>
    bool IsThere()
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
