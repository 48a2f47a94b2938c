namespace Engine;

/// <summary>A sound that can be played. The platform stores its own data in the property <see cref="Native"/>.</summary>
public sealed class SoundClip(string name, byte[] fileBytes, float seconds)
{
    public string Name { get; } = name;
    public byte[] FileBytes { get; } = fileBytes;
    public float Seconds { get; } = seconds;
    public object? Native { get; set; }
}

/// <param name="From">The position in seconds at which the clip starts. If the clip loops, repetitions start at 0.</param>
/// <param name="Pitch">1 is the original pitch. Higher values also play faster.</param>
public readonly record struct PlaybackSettings(float Volume = 1, bool IsLooping = false, float From = 0, float Pitch = 1)
{
    public bool IsOneShot => !IsLooping && From == 0;
}

/// <summary>A sound source that plays one clip at a time.</summary>
public sealed class SoundVoice
{
    readonly SoundMixer mixer;
    float volume = 1;

    internal SoundVoice(SoundMixer mixer, int number)
    {
        this.mixer = mixer;
        Number = number;
    }

    internal int Number { get; }
    internal bool IsLooping { get; private set; }
    public SoundClip? Clip { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Whether the clip hasn't ended yet. A paused clip counts as playing.</summary>
    public bool IsPlaying => Clip is not null && (IsPaused || mixer.Output.IsPlaying(Number));

    public float Volume
    {
        get => volume;
        set
        {
            if (volume == value)
                return;
            volume = value;
            mixer.Output.SetVolume(Number, value);
        }
    }

    /// <summary>The current position in the clip, in seconds. In a loop, each repetition starts at 0.</summary>
    public float Position => mixer.Output.PositionOf(Number);

    public void Play(SoundClip clip, in PlaybackSettings playback)
    {
        (volume, IsLooping) = (playback.Volume, playback.IsLooping);
        IsPaused = false;
        Clip = mixer.Output.Play(Number, clip, playback) ? clip : null;
    }

    public void SetPaused(bool paused)
    {
        IsPaused = paused;
        mixer.Output.SetPaused(Number, paused);
    }

    public void Stop()
    {
        Clip = null;
        IsPaused = false;
        mixer.Output.Stop(Number);
    }
}

/// <summary>Creates and updates the voices that play music and effects.</summary>
public sealed class SoundMixer(ISoundOutput output) : IDisposable
{
    /// <summary>Volume of all sounds relative to their files. It leaves room for several loud sounds at the same time.</summary>
    public const float Headroom = 0.646f;

    readonly List<SoundVoice> voices = [];

    internal ISoundOutput Output { get; } = output;
    public IReadOnlyList<SoundVoice> Voices => voices;

    public SoundVoice AddVoice()
    {
        var voice = new SoundVoice(this, voices.Count);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Loads a short clip, so that it starts without a delay when it is needed. Can be called on any thread.</summary>
    public void Prepare(SoundClip clip) => Output.Prepare(clip);

    /// <summary>
    /// Mutes all sounds when the window is minimised, or unmutes them. Muted effects continue, and loops are paused.
    /// </summary>
    public void Pause(bool paused)
    {
        Output.SetMuted(paused);
        foreach (var voice in voices)
        {
            if (voice is { IsLooping: true, IsPaused: false })
                Output.SetPaused(voice.Number, paused);
        }
    }

    public void Dispose()
    {
        foreach (var voice in voices)
            voice.Stop();
    }

    internal void Update(float realSeconds) => Output.Update(realSeconds);
}
