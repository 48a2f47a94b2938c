using Engine;

/// <summary>Music: two voices, so that one track can fade into the next.</summary>
public sealed partial class AudioManager
{
    /// <summary>Real time from silence to the full volume, and back.</summary>
    const float FadeTime = 1;

    readonly Voice[] bgmSources = new Voice[2];

    /// <summary>The track that was asked for last, perhaps while muted.</summary>
    string lastTrack = "";

    Routine? fade;
    int current;
    int request;
    float bgmVolume = 1;
    bool bgmMute;
    bool bgmLoop = true;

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
            SetLevels();
            if (value <= 0 && !bgmMute)
                MuteBGM = true;
            else if (value > 0)
                bgmMute = false;
        }
    }

    Voice Current => bgmSources[current];

    /// <summary>
    /// Fades out the music that is playing, then fades a track in. Asking again for the track that was asked for last changes
    /// nothing.
    /// </summary>
    public void PlayBGM(string path, bool loop = true)
    {
        if (path.Length > 0 && lastTrack == path)
            return;
        bgmLoop = loop;
        lastTrack = path;
        if (bgmMute)
            return;
        SetLevels();
        LoadMusic(path, StartTrack);
    }

    /// <summary>Plays a jingle once; the music pauses until <see cref="ResumeBGM"/>.</summary>
    public void PlayBGMNotLoop(string path)
    {
        if (bgmMute)
            return;
        LoadMusic(path, clip =>
        {
            PauseBGM();
            voiceSource.Play(clip, bgmVolume);
        });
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
        if (bgmMute)
            return;
        if (Current.Clip?.Name != lastTrack)
        {
            LastBGMPlay(); // it was paused before this track could begin
            return;
        }
        SetLevels();
        Current.SetPaused(false);
    }

    /// <summary>Plays the track again that was asked for last, even when it was asked for while muted.</summary>
    public void LastBGMPlay()
    {
        var last = lastTrack;
        if (last.Length == 0)
            return;
        lastTrack = "";
        PlayBGM(last);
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
        fade = StartRoutine(FadeBGM(clip));
    }

    IEnumerator<Wait> FadeBGM(SoundClip clip)
    {
        var fadeOut = Current;
        current = 1 - current;
        var fadeIn = Current;
        var level = fadeOut.Clip is null || bgmVolume <= 0 ? 0 : fadeOut.Volume / bgmVolume;
        while (level > 0)
        {
            level = MathF.Max(0, level - App.Time.RealDelta / FadeTime);
            fadeOut.Volume = level * bgmVolume;
            yield return Wait.Frame;
        }
        fadeOut.Stop();
        fadeIn.Play(clip, 0, bgmLoop);
        while (level < 1)
        {
            level = MathF.Min(1, level + App.Time.RealDelta / FadeTime);
            fadeIn.Volume = level * bgmVolume;
            yield return Wait.Frame;
        }
    }

    void StopFade()
    {
        fade?.Stop();
        fade = null;
    }

    void SetLevels()
    {
        if (IsFading)
            return;
        foreach (var source in bgmSources)
            source.Volume = bgmVolume;
    }
}
