using Engine;

/// <summary>How a music track replaces the previous one.</summary>
public enum FadeType
{
    /// <summary>The new track starts at once and at its full volume.</summary>
    None,

    /// <summary>The new track fades in while the previous one fades out.</summary>
    Overlap,

    /// <summary>The new track fades in after the previous one has faded out.</summary>
    MuteAndPlay,
}

/// <summary>
/// Plays music with two voices, so that one track can fade into another. Music is silent while a jingle plays. A looping track
/// continues at the position where it was last stopped.
/// </summary>
public sealed partial class AudioManager
{
    /// <summary>Fade-in time of tracks that play once, in seconds of real time. Their beginning must be audible.</summary>
    const float ShortFadeInTime = 0.05f;

    /// <summary>Time to fade out a jingle, or the music when a jingle starts, in seconds of real time.</summary>
    const float DuckTime = 0.1f;

    /// <summary>Time to restore the full volume of the music after a jingle, in seconds of real time.</summary>
    const float RestoreTime = 0.6f;

    const float SilenceAfterJingle = 1.5f;

    readonly SoundVoice[] bgmSources = new SoundVoice[2];

    /// <summary>How far each voice is faded in, from 0 to 1.</summary>
    readonly float[] levels = [1, 1];

    /// <summary>The volume factor of the track that each voice plays. It doesn't change during a fade.</summary>
    readonly float[] scales = [1, 1];

    /// <summary>The position in seconds at which each track was stopped, by the name of the track.</summary>
    readonly Dictionary<string, float> positions = [];

    /// <summary>The jingles and fanfares that are playing.</summary>
    readonly List<SoundVoice> foregroundVoices = [];

    /// <summary>The jingles that are fading out, because another one has started or the music was paused.</summary>
    readonly List<SoundVoice> fadingJingles = [];

    Coroutine? fade;
    Coroutine? pause;
    int current;
    int request;
    float bgmVolume = 1;

    /// <summary>The volume factor of the music. It is 1 normally, 0 during a jingle, and in between during a fanfare.</summary>
    float musicFactor = 1;

    /// <summary>The remaining silence after a jingle, in seconds.</summary>
    float silenceLeft;
    bool bgmMute;
    bool bgmLoop = true;
    float bgmScale = 1;
    FadeType bgmFade;

    /// <summary>The path of the last requested track. It is also set if music is muted.</summary>
    public string Track { get; private set; } = "";

    /// <summary>Whether music is muted. Muting pauses the music. To restart it, call <see cref="LastBGMPlay"/>.</summary>
    public bool MuteBGM
    {
        get => bgmMute;
        set
        {
            bgmMute = value;
            if (value)
                PauseBGM();
        }
    }

    public float BGMVolume
    {
        get => bgmVolume;
        set
        {
            bgmVolume = value;
            SetLevels();
            if (value <= 0 && !bgmMute)
                MuteBGM = true;
            else if (value > 0)
                bgmMute = false;
        }
    }

    /// <summary>How much the volume of a track changes per second of real time during a fade.</summary>
    public float BGMFadeSpeed { get; set; } = 1;

    SoundVoice Current => bgmSources[current];

    /// <summary>Replaces the current music with a track. Does nothing if this track was the last one requested.</summary>
    public void PlayBGM(string path, float volumeScale = 1, FadeType type = FadeType.MuteAndPlay, bool loop = true)
    {
        if (path.Length > 0 && Track == path)
            return;
        (Track, bgmScale, bgmFade, bgmLoop) = (path, volumeScale, type, loop);
        if (bgmMute)
            return;
        SetLevels();
        LoadMusic(path, StartTrack);
    }

    public bool IsBGMPlaying(string path) => Current is { IsPlaying: true, IsPaused: false } && Current.Clip!.Name == path;

    /// <summary>
    /// Stops the music and clears <see cref="Track"/>. Does nothing while music is muted, so that the track can be played
    /// when the player turns the music on again.
    /// </summary>
    public void StopBGM()
    {
        if (bgmMute)
            return;
        request++; // cancels a track that is still being loaded
        StopFade();
        foreach (var source in bgmSources)
            StopTrack(source);
        Track = "";
    }

    /// <summary>Plays a jingle once and pauses the music. Call <see cref="ResumeBGM"/> to continue the music.</summary>
    public void PlayBGMNotLoop(string path, float volumeScale = 1)
    {
        if (bgmMute)
            return;
        LoadMusic(path, clip =>
        {
            PlayForeground(voiceSource, clip, new(bgmVolume * volumeScale));
            pause = After(DuckTime, PauseTracks);
        });
    }

    /// <summary>Pauses the music and fades out jingles that are playing.</summary>
    public void PauseBGM()
    {
        request++; // cancels a track that is still being loaded
        FadeOutJingles();
        PauseTracks();
    }

    void PauseTracks()
    {
        StopFade();
        foreach (var source in bgmSources)
        {
            if (source.Clip is not null)
                source.SetPaused(true);
        }
    }

    public void ResumeBGM()
    {
        if (bgmMute)
            return;
        pause?.Stop();
        if (fade is not null)
            return;
        if (Current.Clip?.Name != Track)
        {
            LastBGMPlay(); // starts the last requested track, because the pause began before it was played
            return;
        }
        levels[current] = 1; // the fade-in may have been interrupted by the pause
        SetLevels();
        Current.SetPaused(false);
    }

    /// <summary>Restarts the last requested track in a loop, even if it was requested while music was muted.</summary>
    public void LastBGMPlay()
    {
        var last = Track;
        if (last.Length == 0)
            return;
        Track = "";
        PlayBGM(last, bgmScale, bgmFade);
    }

    void InitializeMusic()
    {
        for (var i = 0; i < bgmSources.Length; i++)
            bgmSources[i] = App.Sound.AddVoice();
    }

    /// <summary>Loads a track on a worker thread. Another request cancels the loading.</summary>
    void LoadMusic(string path, Action<SoundClip> loaded)
    {
        var app = App;
        var number = ++request;
        app.RunInBackground(() =>
        {
            var clip = app.Assets.FindSound(path);
            app.Post(() =>
            {
                if (number != request)
                    return;
                if (clip is null)
                    Log.Error($"BGM load failed: {path}.");
                else
                    loaded(clip);
            });
        });
    }

    void StartTrack(SoundClip clip)
    {
        StopFade();
        fade = StartCoroutine(FadeBGM(clip));
    }

    IEnumerator<Wait> FadeBGM(SoundClip clip)
    {
        var (old, next, loops, type) = (current, 1 - current, bgmLoop, bgmFade);
        current = next;
        // Both voices may still play, because the track before the previous one may not have faded out yet.
        while (type == FadeType.MuteAndPlay && (FadeOut(old) | FadeOut(next)))
            yield return Wait.Frame;
        if (type != FadeType.Overlap)
            StopTrack(bgmSources[old]);
        while (foregroundVoices.Count > 0 && musicFactor <= 0)
            yield return Wait.Frame;
        var fadeInTime = type == FadeType.None ? 0 : loops ? 1 / BGMFadeSpeed : ShortFadeInTime;
        (levels[next], scales[next], silenceLeft) = (fadeInTime > 0 ? 0 : 1, bgmScale, 0);
        Current.Play(clip, new(Volume: 0, loops, From: loops ? GetStartPosition(clip, fadeInTime) : 0));
        SetLevels();
        while (levels[next] < 1)
        {
            levels[next] = MathF.Min(1, levels[next] + (App.Time.RealDelta / fadeInTime));
            FadeOut(old);
            SetLevels();
            yield return Wait.Frame;
        }
        StopTrack(bgmSources[old]);
        fade = null;
    }

    /// <summary>Fades out a voice a little further. Returns false if it is already silent or paused.</summary>
    bool FadeOut(int source)
    {
        if (bgmSources[source] is not { Clip: not null, IsPaused: false } || levels[source] <= 0)
            return false;
        levels[source] = MathF.Max(0, levels[source] - (App.Time.RealDelta * BGMFadeSpeed));
        SetLevels();
        return true;
    }

    void StopTrack(SoundVoice source)
    {
        if (source.Clip is { } clip)
            positions[clip.Name] = source.Position;
        source.Stop();
    }

    /// <summary>Returns the position at which a track starts or continues.</summary>
    float GetStartPosition(SoundClip clip, float fadeInTime)
    {
        var position = positions.GetValueOrDefault(clip.Name) - fadeInTime;
        return position < 0 ? MathF.Max(0, position + clip.Seconds) : position;
    }

    void StopFade()
    {
        fade?.Stop();
        fade = null;
    }

    void SetLevels()
    {
        for (var i = 0; i < bgmSources.Length; i++)
            bgmSources[i].Volume = bgmVolume * scales[i] * levels[i] * musicFactor;
    }

    /// <summary>Plays a sound. If it is a jingle or fanfare, the music becomes silent or quieter.</summary>
    void PlayForeground(SoundVoice source, SoundClip clip, in PlaybackSettings playback)
    {
        var musicVolume = SoundMixingRules.GetMusicVolume(clip.Name);
        if (musicVolume == 0)
            FadeOutJingles();
        fadingJingles.Remove(source);
        source.Play(clip, playback);
        if (musicVolume < 1 && !foregroundVoices.Contains(source))
            foregroundVoices.Add(source);
    }

    protected override void OnFrame()
    {
        UpdateFadingJingles();
        var targetFactor = 1f;
        for (var i = foregroundVoices.Count - 1; i >= 0; i--)
        {
            var musicVolume = foregroundVoices[i].Clip is { } clip && foregroundVoices[i].IsPlaying
                ? SoundMixingRules.GetMusicVolume(clip.Name)
                : 1;
            if (musicVolume == 1)
                foregroundVoices.RemoveAt(i);
            targetFactor = MathF.Min(targetFactor, musicVolume);
        }
        silenceLeft = targetFactor == 0 ? SilenceAfterJingle : MathF.Max(0, silenceLeft - App.Time.RealDelta);
        if (silenceLeft > 0)
            targetFactor = 0;
        if (targetFactor == musicFactor)
            return;
        var step = App.Time.RealDelta / (targetFactor < musicFactor ? DuckTime : RestoreTime);
        musicFactor += Math.Clamp(targetFactor - musicFactor, -step, step);
        SetLevels();
    }

    void FadeOutJingles() => fadingJingles.AddRange(foregroundVoices.FindAll(
        voice => voice.Clip is { } clip && SoundMixingRules.GetMusicVolume(clip.Name) == 0 && !fadingJingles.Contains(voice)));

    void UpdateFadingJingles()
    {
        for (var i = fadingJingles.Count - 1; i >= 0; i--)
        {
            var volume = fadingJingles[i].Volume - App.Time.RealDelta / DuckTime;
            if (volume > 0)
            {
                fadingJingles[i].Volume = volume;
                continue;
            }
            fadingJingles[i].Stop();
            fadingJingles.RemoveAt(i);
        }
    }
}
