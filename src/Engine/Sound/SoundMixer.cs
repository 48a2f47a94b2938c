namespace Engine;

/// <summary>A recording that can be played. The platform keeps its own handle in <see cref="Native"/>.</summary>
public sealed class SoundClip(string name, byte[] fileBytes, float seconds)
{
    public string Name { get; } = name;
    public byte[] FileBytes { get; } = fileBytes;

    /// <summary>Its length.</summary>
    public float Seconds { get; } = seconds;

    public object? Native { get; set; }
}

/// <summary>How a clip is played.</summary>
/// <param name="From">Seconds of it that are left out at the first round.</param>
/// <param name="Pitch">1 as it was recorded; higher is faster too.</param>
public readonly record struct Playback(float Volume = 1, bool Loops = false, float From = 0, float Pitch = 1)
{
    /// <summary>Once, from its beginning to its end.</summary>
    public bool IsWhole => !Loops && From == 0;
}

/// <summary>A source that plays one clip at a time.</summary>
public sealed class Voice
{
    readonly SoundMixer mixer;
    float volume = 1;

    internal Voice(SoundMixer mixer, int number)
    {
        this.mixer = mixer;
        Number = number;
    }

    internal int Number { get; }
    internal bool Loops { get; private set; }
    public SoundClip? Clip { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Counts as playing until the clip's end, even while paused.</summary>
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

    /// <summary>Seconds of the clip that have sounded in this round.</summary>
    public float Position => mixer.Output.PositionOf(Number);

    public void Play(SoundClip clip, in Playback how)
    {
        (volume, Loops) = (how.Volume, how.Loops);
        IsPaused = false;
        Clip = mixer.Output.Play(Number, clip, how) ? clip : null;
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

/// <summary>Hands out voices. Music and effects are told apart by those who play them.</summary>
public sealed class SoundMixer(ISoundOutput output) : IDisposable
{
    /// <summary>All sounds together are this much softer than their files, so that the sum still fits.</summary>
    public const float Headroom = 0.646f;

    readonly List<Voice> voices = [];

    internal ISoundOutput Output { get; } = output;
    public IReadOnlyList<Voice> Voices => voices;

    public Voice AddVoice()
    {
        var voice = new Voice(this, voices.Count);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Gets a clip ready that will be needed at once; safe from any thread.</summary>
    public void Prepare(SoundClip clip) => Output.Prepare(clip);

    /// <summary>
    /// Silences everything while the window is away, also what begins then, since the game goes on. Calls and effects run out
    /// unheard, or their ends would come with the window; only what repeats waits, and costs nothing.
    /// </summary>
    public void Pause(bool paused)
    {
        Output.SetSilent(paused);
        foreach (var voice in voices)
        {
            if (voice is { Loops: true, IsPaused: false })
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
