using Engine;

/// <summary>
/// The game's sound: short effects on as many voices as it takes, one voice for calls and jingles,
/// the looping crowd, and music that fades from one track to the next.
/// </summary>
public sealed partial class AudioManager : SceneSingleton<AudioManager>
{
    const int FirstEffectVoices = 3;
    const string PoolFolder = "Sound/FX/Pool/";

    readonly List<Voice> sfxSources = [];
    readonly SoundCache clips = new();
    readonly SoundCache systemClips = new();
    readonly int[] sfxs = new int[(int)SFXType.End];
    Voice voiceSource = null!;
    Voice audienceSource = null!;
    float sfxVolume = 1;
    bool sfxMute;

    protected override void Initialize()
    {
        for (var i = 0; i < FirstEffectVoices; i++)
            sfxSources.Add(App.Sound.AddVoice());
        voiceSource = App.Sound.AddVoice();
        audienceSource = App.Sound.AddVoice();
        InitializeMusic();
        Array.Fill(sfxs, SoundCache.None);
    }

    /// <summary>Loads the effects that every screen uses.</summary>
    public void Load()
    {
        for (var type = 0; type < sfxs.Length; type++)
            sfxs[type] = AddClip(PoolFolder + (SFXType)type);
    }

    /// <summary>Muting stops the effects that sound; a call and the crowd go on.</summary>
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

    public void PlaySFX(string path, float volumeScale = 1, bool isSystem = false)
    {
        if (!sfxMute)
            PlaySFX(AddClip(path, isSystem), volumeScale, isSystem);
    }

    public void PlaySFX(SFXType type, float volumeScale = 1) => PlaySFX(sfxs[(int)type], volumeScale);

    public void PlaySFX(int cacheIndex, float volumeScale = 1, bool isSystem = false)
    {
        if (CacheOf(isSystem)[cacheIndex] is { } clip)
            PlaySFX(clip, volumeScale);
    }

    public void PlaySFX(SoundClip clip, float volumeScale = 1)
    {
        if (!sfxMute)
            FreeSource().Play(clip, sfxVolume * volumeScale);
    }

    /// <summary>Loops an effect for some seconds of game time, after a delay.</summary>
    public void PlaySFXTime(string path, float time, float delay = 0, float volumeScale = 1) =>
        PlaySFXTime(AddClip(path), time, delay, volumeScale);

    public void PlaySFXTime(SFXType type, float time, float delay = 0, float volumeScale = 1) =>
        PlaySFXTime(sfxs[(int)type], time, delay, volumeScale);

    public void PlaySFXTime(int cacheIndex, float time, float delay = 0, float volumeScale = 1)
    {
        if (!sfxMute && clips[cacheIndex] is { } clip)
            StartRoutine(LoopFor(clip, time, delay, volumeScale));
    }

    /// <summary>A delayed effect for the caller to start on its own object, so that it ends with the caller.</summary>
    public IEnumerator<Wait> PlaySFXCoroutine(string path, float delay, float volumeScale = 1, bool isSystem = false)
    {
        yield return Wait.Seconds(delay);
        PlaySFX(path, volumeScale, isSystem);
    }

    public void StopSFX()
    {
        foreach (var source in sfxSources)
            source.Stop();
    }

    public void PlayVoice(string path, float volumeScale = 1)
    {
        if (!sfxMute)
            PlayVoice(AddClip(path), volumeScale);
    }

    public void PlayVoice(int cacheIndex, float volumeScale = 1, bool isSystem = false)
    {
        if (!sfxMute && CacheOf(isSystem)[cacheIndex] is { } clip)
            voiceSource.Play(clip, sfxVolume * volumeScale);
    }

    public void StopVoice() => voiceSource.Stop();

    public void PlayAudience(int cacheIndex, float volumeScale = 1)
    {
        if (sfxMute)
            return;
        if (clips[cacheIndex] is { } clip)
            audienceSource.Play(clip, sfxVolume * volumeScale, loop: true);
        else
            Log.Info($"[AudioManager] Wrong cache index: {cacheIndex}");
    }

    /// <summary>Lets the crowd that sounds grow louder or calmer.</summary>
    public void SetAudienceVolume(float volumeScale) => audienceSource.Volume = sfxVolume * volumeScale;

    public void StopAudience() => audienceSource.Stop();

    /// <summary>Loads a clip unless it is there; gives its place in the cache, or -1 when it cannot be loaded.</summary>
    public int AddClip(string path, bool isSystem = false) => CacheOf(isSystem).Add(path, App.Assets);

    public int GetCacheIndex(string path, bool isSystem = false) => CacheOf(isSystem).Find(path);
    public float GetClipLength(int cacheIndex, bool isSystem = false) => CacheOf(isSystem)[cacheIndex]?.Seconds ?? 0;

    public void ReleaseAllClips(bool isSystem)
    {
        StopSFX();
        clips.Clear();
        if (isSystem)
            systemClips.Clear();
    }

    public void ReleaseAll(bool isSystem)
    {
        ReleaseAllClips(isSystem);
        ReleaseMusic();
    }

    public void PrepareDestroyClips() => clips.MarkAllUnneeded();
    public void DestroyUnnecessaryClips() => clips.DropUnneeded();

    protected override void OnDestroyed() => ReleaseAll(isSystem: true);

    SoundCache CacheOf(bool isSystem) => isSystem ? systemClips : clips;

    Voice FreeSource()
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

    IEnumerator<Wait> LoopFor(SoundClip clip, float time, float delay, float volumeScale)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        var source = FreeSource();
        source.Play(clip, sfxVolume * volumeScale, loop: true);
        yield return Wait.Seconds(time);
        if (source.Clip == clip)
            source.Stop();
    }
}
