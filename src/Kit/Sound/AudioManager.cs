using Engine;

/// <summary>Plays all sounds of the game: effects, jingles, the looping noise of the crowd, and music.</summary>
public sealed partial class AudioManager : SceneSingleton<AudioManager>
{
    const int FirstEffectVoices = 3;
    const string PoolFolder = "Sound/FX/Pool/";

    /// <summary>Maximum random change of the pitch for frequent sounds, as a fraction.</summary>
    const float PitchSpread = 0.04f;

    /// <summary>
    /// Maximum time between two sounds of a series, such as earned stars, in seconds. Each sound of a series has a higher pitch
    /// than the previous one.
    /// </summary>
    const float RisingPitchWindow = 1;

    /// <summary>The pitches of the sounds in a series, which form a pentatonic scale. The last pitch is repeated.</summary>
    static readonly float[] risingPitches = [1, 9 / 8f, 5 / 4f, 3 / 2f, 5 / 3f, 2];

    readonly List<SoundVoice> sfxSources = [];

    /// <summary>The frame in which each effect was last started, to avoid playing the same effect twice at once.</summary>
    readonly Dictionary<string, long> lastStartFrames = [];

    SoundVoice voiceSource = null!;
    SoundVoice audienceSource = null!;
    float sfxVolume = 1;
    bool sfxMute;
    double lastRisingSound = double.NegativeInfinity;
    int pitchIndex;

    protected override void Initialize()
    {
        for (var i = 0; i < FirstEffectVoices; i++)
            sfxSources.Add(App.Sound.AddVoice());
        voiceSource = App.Sound.AddVoice();
        audienceSource = App.Sound.AddVoice();
        InitializeMusic();
    }

    /// <summary>Whether effects are muted. Muting stops current effects, but not voice recordings and the crowd.</summary>
    public bool MuteSFX
    {
        get => sfxMute;
        set
        {
            sfxMute = value;
            if (value)
                StopSFX();
        }
    }

    public void SetSFXVolume(float volume)
    {
        sfxVolume = volume;
        foreach (var source in sfxSources)
            source.Volume = volume;
        voiceSource.Volume = volume;
    }

    public void PlaySFX(string path, float volumeScale = 1)
    {
        if (!sfxMute)
            PlaySFX(Find(path), volumeScale);
    }

    public void PlaySFX(SFXType type, float volumeScale = 1) => PlaySFX(PoolFolder + type, volumeScale);

    /// <param name="clip">The effect, or null to play nothing.</param>
    public void PlaySFX(SoundClip? clip, float volumeScale = 1)
    {
        if (sfxMute || clip is null || lastStartFrames.GetValueOrDefault(clip.Name, -1) == App.Time.Frame)
            return;
        if (bgmMute && SoundMixingRules.GetReplacementForMusic(clip.Name) is { } other)
        {
            PlaySFX(other, volumeScale);
            return;
        }
        lastStartFrames[clip.Name] = App.Time.Frame;
        PlayForeground(FreeSource(), clip, new(sfxVolume * volumeScale, Pitch: PitchOf(clip)));
    }

    public void PlaySFXTime(string path, float time, float delay = 0, float volumeScale = 1)
    {
        if (!sfxMute)
            PlaySFXTime(Find(path), time, delay, volumeScale);
    }

    public void PlaySFXTime(SFXType type, float time, float delay = 0, float volumeScale = 1) =>
        PlaySFXTime(PoolFolder + type, time, delay, volumeScale);

    /// <summary>Loops an effect for some seconds of game time.</summary>
    public void PlaySFXTime(SoundClip? clip, float time, float delay = 0, float volumeScale = 1)
    {
        if (!sfxMute && clip is not null)
            StartCoroutine(LoopFor(clip, time, delay, volumeScale));
    }

    /// <summary>Returns a coroutine that plays an effect after a delay, unless the object that runs it is hidden first.</summary>
    public IEnumerator<Wait> PlaySFXCoroutine(string path, float delay, float volumeScale = 1)
    {
        yield return Wait.Seconds(delay);
        PlaySFX(path, volumeScale);
    }

    /// <summary>Stops all effects. Voice recordings and the crowd continue.</summary>
    public void StopSFX()
    {
        foreach (var source in sfxSources)
            source.Stop();
    }

    /// <summary>
    /// Plays a voice recording. This stops the previous recording, or a jingle that <see cref="PlayBGMNotLoop"/> has started.
    /// </summary>
    public void PlayVoice(string path, float volumeScale = 1)
    {
        if (!sfxMute && Find(path) is { } clip)
            PlayForeground(voiceSource, clip, new(sfxVolume * volumeScale));
    }

    public void StopVoice() => voiceSource.Stop();

    public void PlayAudience(SoundClip? clip, float volumeScale)
    {
        if (!sfxMute && clip is not null)
            audienceSource.Play(clip, new(sfxVolume * volumeScale, IsLooping: true));
    }

    public void SetAudienceVolume(float volumeScale) => audienceSource.Volume = sfxVolume * volumeScale;

    public void StopAudience() => audienceSource.Stop();

    public SoundClip? Find(string path)
    {
        var clip = App.Assets.FindSound(path);
        if (clip is null)
            Log.Error($"Could not load {path}.");
        return clip;
    }

    protected override void OnDestroyed()
    {
        StopSFX();
        foreach (var source in bgmSources)
            source.Stop();
    }

    SoundVoice FreeSource()
    {
        foreach (var source in sfxSources)
        {
            if (!source.IsPlaying)
                return source;
        }

        var added = App.Sound.AddVoice();
        sfxSources.Add(added);
        return added;
    }

    float PitchOf(SoundClip clip) =>
        SoundMixingRules.HasRisingPitch(clip.Name) ? GetRisingPitch()
        : SoundMixingRules.HasVariedPitch(clip.Name) ? 1 + PitchSpread * (2 * App.EffectRandom.NextSingle() - 1)
        : 1;

    float GetRisingPitch()
    {
        var now = App.Time.RealNow;
        pitchIndex = now - lastRisingSound < RisingPitchWindow ? Math.Min(pitchIndex + 1, risingPitches.Length - 1) : 0;
        lastRisingSound = now;
        return risingPitches[pitchIndex];
    }

    IEnumerator<Wait> LoopFor(SoundClip clip, float time, float delay, float volumeScale)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (sfxMute)
            yield break;
        var source = FreeSource();
        source.Play(clip, new(sfxVolume * volumeScale, IsLooping: true, Pitch: PitchOf(clip)));
        yield return Wait.Seconds(time);
        if (source.Clip == clip)
            source.Stop();
    }
}
