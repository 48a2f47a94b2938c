using Engine;

/// <summary>The sound of a game during a tenth of a second.</summary>
/// <param name="OverlappingMusic">The pieces of music that were played at the same time, or null.</param>
readonly record struct RecordedSoundInterval(
    string Activity, LoudnessSample Sound, string? OverlappingMusic, SoundStartEvent[] StartedSounds);

readonly record struct SoundStartEvent(string Name, float Pitch);

/// <summary>Records and analyses the sound of a game.</summary>
sealed class SoundRecorder : IDisposable
{
    /// <summary>Minimum volume at which overlapping music is noticeable.</summary>
    const float Noticed = 0.1f;

    static readonly string[] pieces = ["BGM", "Effect_MatchOver", "Effect_MissionClear", "Effect_ChallengeOver"];

    readonly LoudnessMeter meter = new();
    readonly CapturingSoundOutput output;
    readonly WavFileWriter? files;
    readonly List<RecordedSoundInterval> frames = [];
    readonly HashSet<SoundStartEvent> begun = [];
    string? clash;

    /// <param name="folder">The folder to save the recording in, or null to save nothing.</param>
    public SoundRecorder(string? folder)
    {
        files = folder is null ? null : new(folder);
        output = new(Analyse) { SoundStarted = (name, pitch) => begun.Add(new(name, pitch)) };
        Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts, Sound = output };
    }

    public HeadlessPlatform Platform { get; }

    public string Activity { get; set; } = "title";

    public IReadOnlyList<RecordedSoundInterval> Frames => frames;

    public void Dispose() => files?.Dispose();

    void Analyse(float left, float right)
    {
        meter.Add(left, right);
        files?.Write(Activity, left, right);
        if (meter.Samples.Count == frames.Count)
            return;
        var music = output.Audible.Where(static each => each.Volume > Noticed && pieces.Any(each.Name.Contains))
            .Select(static each => LoudnessReport.ShortName(each.Name)).ToList();
        var now = music.Count > 1 ? string.Join(" over ", music) : null;
        // Report overlapping music only from its second tenth of a second on. A shorter overlap may just be a crossfade.
        frames.Add(new(Activity, meter.Samples[^1], clash is null ? null : now, [.. begun]));
        clash = now;
        begun.Clear();
    }
}
