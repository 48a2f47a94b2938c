using Engine;

/// <summary>Music: two voices, so that one track can fade into the next.</summary>
public sealed partial class AudioManager
{
    readonly record struct Track(string Path, float VolumeScale, FadeType Fade);

    readonly Voice[] bgmSources = new Voice[2];
    Track lastMain;
    Track playing;
    Routine? fade;
    int current;
    int request;
    float bgmVolume = 1;
    float volumeScale = 1;
    bool bgmMute;
    bool bgmLoop = true;

    /// <summary>Parts of the full volume that a fade goes through in a second of real time.</summary>
    public float BGMFadeSpeed { get; set; } = 1;

    /// <summary>Muting pauses the music; <see cref="LastBGMPlay"/> brings it back.</summary>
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
            SetMusicLevel(value);
            if (value <= 0 && !bgmMute)
                MuteBGM = true;
            else if (value > 0)
                bgmMute = false;
        }
    }

    Voice Current => bgmSources[current];

    public bool IsBGMPlaying(string path) => playing.Path == path && Current.IsPlaying;

    /// <summary>Plays a track. Asking again for the track that was asked for last changes nothing.</summary>
    public void PlayBGM(
        string path, float volume = 1, BGMType type = BGMType.Main, FadeType fadeType = FadeType.MuteAndPlay, bool loop = true)
    {
        if (path.Length > 0 && lastMain.Path == path)
            return;
        bgmLoop = loop;
        lastMain = new Track(path, volume, fadeType);
        if (bgmMute || volume <= 0)
            return;
        playing = new Track(path, volume, fadeType);
        volumeScale = bgmVolume * volume;
        if (!IsFading)
            SetLevels(volumeScale);
        LoadMusic(path, StartTrack);
    }

    /// <summary>Plays a jingle once; the music pauses until <see cref="ResumeBGM"/>.</summary>
    public void PlayBGMNotLoop(string path, float volume = 1)
    {
        if (bgmMute || volume <= 0)
            return;
        LoadMusic(path, clip =>
        {
            PauseBGM();
            voiceSource.Play(clip, volumeScale * volume);
        });
    }

    /// <summary>Ends the music and forgets the track, so that it can be asked for again.</summary>
    public void StopBGM()
    {
        if (bgmMute)
            return;
        request++;
        StopFade();
        ReleaseMusic();
        lastMain = default;
    }

    public void PauseBGM()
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
        if (bgmMute || Current.Clip is null)
            return;
        SetMusicLevel(bgmVolume);
        Current.SetPaused(false);
    }

    /// <summary>Plays the track again that was asked for last, also when it was asked for while muted.</summary>
    public void LastBGMPlay()
    {
        var last = lastMain;
        if (string.IsNullOrEmpty(last.Path))
            return;
        lastMain = default;
        PlayBGM(last.Path, last.VolumeScale, BGMType.Main, last.Fade);
    }

    bool IsFading => fade is { IsDone: false };

    void InitializeMusic()
    {
        for (var i = 0; i < bgmSources.Length; i++)
            bgmSources[i] = App.Sound.AddVoice();
    }

    /// <summary>Reads the track on a worker thread. Of two quick requests the later one counts.</summary>
    void LoadMusic(string path, Action<SoundClip> loaded)
    {
        var app = App;
        var number = ++request;
        app.DoAside(() =>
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
        if (bgmMute)
        {
            current = 1 - current;
            return;
        }
        StopFade();
        if (playing.Fade == FadeType.None)
        {
            Current.Stop();
            Current.Play(clip, volumeScale, bgmLoop);
        }
        else
        {
            fade = StartRoutine(FadeBGM(clip, playing.Fade == FadeType.Overlap));
        }
    }

    IEnumerator<Wait> FadeBGM(SoundClip clip, bool overlaps)
    {
        var fadeOut = Current;
        current = 1 - current;
        var fadeIn = Current;
        var outLevel = fadeOut.Clip is null || volumeScale <= 0 ? 0 : fadeOut.Volume / volumeScale;
        while (!overlaps && outLevel > 0)
        {
            outLevel = MathF.Max(0, outLevel - App.Time.RealDelta * BGMFadeSpeed);
            fadeOut.Volume = outLevel * volumeScale;
            yield return Wait.Frame;
        }
        fadeIn.Play(clip, 0, bgmLoop);
        for (var inLevel = 0f; inLevel < 1;)
        {
            inLevel = MathF.Min(1, inLevel + App.Time.RealDelta * BGMFadeSpeed);
            outLevel = MathF.Max(0, outLevel - App.Time.RealDelta * BGMFadeSpeed);
            fadeIn.Volume = inLevel * volumeScale;
            if (fadeOut.Clip is not null)
                fadeOut.Volume = outLevel * volumeScale;
            yield return Wait.Frame;
        }
        fadeOut.Stop();
    }

    void StopFade()
    {
        fade?.Stop();
        fade = null;
    }

    void SetMusicLevel(float volume)
    {
        volumeScale = volume * (playing.VolumeScale > 0 ? playing.VolumeScale : 1);
        if (!IsFading)
            SetLevels(volumeScale);
    }

    void SetLevels(float volume)
    {
        foreach (var source in bgmSources)
            source.Volume = volume;
    }

    void ReleaseMusic()
    {
        foreach (var source in bgmSources)
            source.Stop();
    }
}
