using Engine;

/// <summary>How a track takes the place of the last one.</summary>
public enum FadeType
{
    /// <summary>At once and in full.</summary>
    None,

    /// <summary>It comes while the other one goes.</summary>
    Overlap,

    /// <summary>It comes when the other one is gone.</summary>
    MuteAndPlay,
}

/// <summary>
/// Music: two voices, so that one track can fade into the next. Only one piece plays at a time: a jingle makes the next track
/// wait, and a tune goes on where it was left.
/// </summary>
public sealed partial class AudioManager
{
    /// <summary>Real time in which a piece comes that is played once: its beginning counts.</summary>
    const float EntryTime = 0.05f;

    /// <summary>Real time in which music steps back, and in which it comes forward again.</summary>
    const float StepBackTime = 0.1f, ComeBackTime = 0.6f;

    /// <summary>After a jingle there is a moment of silence.</summary>
    const float BreathTime = 1.5f;

    readonly Voice[] bgmSources = new Voice[2];

    /// <summary>How far each of them has faded in.</summary>
    readonly float[] levels = [1, 1];

    /// <summary>How loud they are then, beside each other.</summary>
    readonly float[] scales = [1, 1];

    /// <summary>Where each tune was left.</summary>
    readonly Dictionary<string, float> places = [];

    /// <summary>Fanfares and jingles that are playing.</summary>
    readonly List<Voice> leads = [];

    /// <summary>Jingles that another one has cut short.</summary>
    readonly List<Voice> leaving = [];

    Routine? fade;
    Routine? pause;
    int current;
    int request;
    float bgmVolume = 1;

    /// <summary>How loud music is beside what leads: 1 alone, 0 silent.</summary>
    float presence = 1;

    /// <summary>How long the silence after a jingle still lasts.</summary>
    float breath;
    bool bgmMute;
    bool bgmLoop = true;
    float bgmScale = 1;
    FadeType bgmFade;

    /// <summary>The track that was asked for last, perhaps while muted.</summary>
    public string Track { get; private set; } = "";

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

    /// <summary>What a fading track gains or loses of its volume in a second of real time.</summary>
    public float BGMFadeSpeed { get; set; } = 1;

    Voice Current => bgmSources[current];

    /// <summary>
    /// Plays a track in place of the music that is playing. Asking again for the track that was asked for last changes nothing.
    /// </summary>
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

    /// <summary>This track is the one that is heard, or that comes. Nothing in the game needs it yet.</summary>
    public bool IsBGMPlaying(string path) => Current is { IsPlaying: true, IsPaused: false } && Current.Clip!.Name == path;

    /// <summary>
    /// Ends the music. It is forgotten, unless it is muted: then it is the one that comes back. Nothing in the game needs it yet.
    /// </summary>
    public void StopBGM()
    {
        if (bgmMute)
            return;
        request++; // one that is still being read must not begin
        StopFade();
        foreach (var source in bgmSources)
            Leave(source);
        Track = "";
    }

    /// <summary>Plays a jingle once; the music pauses until <see cref="ResumeBGM"/>.</summary>
    public void PlayBGMNotLoop(string path, float volumeScale = 1)
    {
        if (bgmMute)
            return;
        LoadMusic(path, clip =>
        {
            Lead(voiceSource, clip, new(bgmVolume * volumeScale));
            pause = After(StepBackTime, PauseTracks);
        });
    }

    /// <summary>Jingles that are playing end.</summary>
    public void PauseBGM()
    {
        request++; // one that is still being read must not begin
        LetGoOfJingles();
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
            return; // a pause would have ended it
        if (Current.Clip?.Name != Track)
        {
            LastBGMPlay(); // it was paused before this track could begin
            return;
        }
        levels[current] = 1; // the pause may have stopped it while it faded in
        SetLevels();
        Current.SetPaused(false);
    }

    /// <summary>Plays the track again that was asked for last, now in a loop, even when it was asked for while muted.</summary>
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
        StopFade();
        fade = StartRoutine(FadeBGM(clip));
    }

    IEnumerator<Wait> FadeBGM(SoundClip clip)
    {
        var (old, next, loops, type) = (current, 1 - current, bgmLoop, bgmFade);
        current = next;
        while (type == FadeType.MuteAndPlay && (FadeOut(old) | FadeOut(next))) // the other one may have been on its way out
            yield return Wait.Frame;
        if (type != FadeType.Overlap)
            Leave(bgmSources[old]);
        while (leads.Count > 0 && presence <= 0)
            yield return Wait.Frame;
        var coming = type == FadeType.None ? 0 : loops ? 1 / BGMFadeSpeed : EntryTime;
        (levels[next], scales[next], breath) = (coming > 0 ? 0 : 1, bgmScale, 0);
        Current.Play(clip, new(Volume: 0, loops, From: loops ? EntryOf(clip, coming) : 0));
        SetLevels();
        while (levels[next] < 1)
        {
            levels[next] = MathF.Min(1, levels[next] + (App.Time.RealDelta / coming));
            FadeOut(old);
            SetLevels();
            yield return Wait.Frame;
        }
        Leave(bgmSources[old]);
        fade = null;
    }

    /// <returns>Whether there was still something to hear.</returns>
    bool FadeOut(int source)
    {
        if (bgmSources[source] is not { Clip: not null, IsPaused: false } || levels[source] <= 0)
            return false;
        levels[source] = MathF.Max(0, levels[source] - (App.Time.RealDelta * BGMFadeSpeed));
        SetLevels();
        return true;
    }

    void Leave(Voice source)
    {
        if (source.Clip is { } clip)
            places[clip.Name] = source.Position;
        source.Stop();
    }

    /// <summary>
    /// As long before the place where it was left, or before its first bar, as it takes to come: so that bar is heard in full.
    /// </summary>
    float EntryOf(SoundClip clip, float coming)
    {
        var place = places.GetValueOrDefault(clip.Name) - coming;
        return place < 0 ? MathF.Max(0, place + clip.Seconds) : place;
    }

    void StopFade()
    {
        fade?.Stop();
        fade = null;
    }

    void SetLevels()
    {
        for (var i = 0; i < bgmSources.Length; i++)
            bgmSources[i].Volume = bgmVolume * scales[i] * levels[i] * presence;
    }

    /// <summary>Plays what music steps back for, or is silent for.</summary>
    void Lead(Voice source, SoundClip clip, in Playback how)
    {
        var under = SoundRoles.MusicUnder(clip.Name);
        if (under == 0)
            LetGoOfJingles();
        leaving.Remove(source);
        source.Play(clip, how);
        if (under < 1 && !leads.Contains(source))
            leads.Add(source);
    }

    protected override void OnFrame()
    {
        EndOldJingles();
        var wished = 1f;
        for (var i = leads.Count - 1; i >= 0; i--)
        {
            var under = leads[i].Clip is { } clip && leads[i].IsPlaying ? SoundRoles.MusicUnder(clip.Name) : 1;
            if (under == 1)
                leads.RemoveAt(i);
            wished = MathF.Min(wished, under);
        }
        breath = wished == 0 ? BreathTime : MathF.Max(0, breath - App.Time.RealDelta);
        if (breath > 0)
            wished = 0;
        if (wished == presence)
            return;
        var step = App.Time.RealDelta / (wished < presence ? StepBackTime : ComeBackTime);
        presence += Math.Clamp(wished - presence, -step, step);
        SetLevels();
    }

    void LetGoOfJingles() => leaving.AddRange(leads.FindAll(
        lead => lead.Clip is { } clip && SoundRoles.MusicUnder(clip.Name) == 0 && !leaving.Contains(lead)));

    void EndOldJingles()
    {
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            var volume = leaving[i].Volume - App.Time.RealDelta / StepBackTime;
            if (volume > 0)
            {
                leaving[i].Volume = volume;
                continue;
            }
            leaving[i].Stop();
            leaving.RemoveAt(i);
        }
    }
}
