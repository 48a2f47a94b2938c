using System.Diagnostics;
using Engine;

/// <summary>Writes down what sounds when, and how loud.</summary>
sealed class SoundLog
{
    /// <summary>Softer than this, nobody notices a tune beside another.</summary>
    const float Audible = 0.1f;

    readonly record struct Moment(double Time, int Voice, string? Name, float Volume, float Seconds);

    readonly List<Moment> moments = [];
    readonly HashSet<string> names = [];
    long start = Stopwatch.GetTimestamp();

    public IReadOnlySet<string> Names => names;

    double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;

    /// <summary>Time counts from here.</summary>
    public void Begin()
    {
        moments.Clear();
        start = Stopwatch.GetTimestamp();
    }

    public void Hear(Voice voice)
    {
        var clip = voice.IsPaused ? null : voice.Clip;
        if (clip is not null && voice.Volume > 0)
            names.Add(clip.Name);
        moments.Add(new(Now, voice.Number, clip?.Name, voice.Volume, clip?.Seconds ?? 0));
    }

    /// <summary>Seconds in which several pieces of music play at once.</summary>
    public double MusicOverMusic(double until)
    {
        const double step = 0.05;
        var total = 0.0;
        for (var time = 0.0; time < until; time += step)
        {
            if (PiecesAt(time) > 1)
                total += step;
        }
        return total;
    }

    /// <summary>The names of what began in this second.</summary>
    public IEnumerable<string> Around(double time) =>
        moments.Where(moment => moment.Name is not null && Math.Abs(moment.Time - time) < 1)
            .Select(moment => moment.Name![(moment.Name!.LastIndexOf('/') + 1)..]).Distinct();

    int PiecesAt(double time)
    {
        var voices = new Dictionary<int, (Moment Last, double Began)>();
        foreach (var moment in moments)
        {
            if (moment.Time > time)
                break;
            var isSame = voices.TryGetValue(moment.Voice, out var known) && known.Last.Name == moment.Name;
            voices[moment.Voice] = (moment, isSame ? known.Began : moment.Time);
        }
        return voices.Values.Count(voice => voice.Last.Name is { } name && IsMusic(name) && voice.Last.Volume > Audible
            && (IsLoop(name) || time - voice.Began < voice.Last.Seconds));
    }

    static bool IsMusic(string name) => name.Contains("BGM", StringComparison.Ordinal)
        || name.EndsWith("Effect_MatchOver", StringComparison.Ordinal)
        || name.EndsWith("Effect_ChallengeOver", StringComparison.Ordinal);

    static bool IsLoop(string name) => name.Contains("BGM", StringComparison.Ordinal)
        && !name.Contains("GameWin", StringComparison.Ordinal) && !name.Contains("Defeat", StringComparison.Ordinal)
        && !name.Contains("CutScene", StringComparison.Ordinal) && !name.Contains("GameMatching", StringComparison.Ordinal);
}
