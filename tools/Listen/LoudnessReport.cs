/// <summary>Prints how loud the recorded games were, for each activity of the player.</summary>
sealed class LoudnessReport(IReadOnlyList<RecordedSoundInterval> frames)
{
    const int SoonAfter = 100;

    public void Print()
    {
        Console.WriteLine("           seconds   LUFS  peak dB  loudest second");
        foreach (var places in Enumerable.Range(0, frames.Count).GroupBy(at => frames[at].Activity))
            Print(places.Key, [.. places]);
        PrintRepeated();
        PrintUnheard();
    }

    void Print(string name, List<int> places)
    {
        var moments = places.ConvertAll(at => frames[at].Sound);
        var loudest = Enumerable.Range(0, Math.Max(1, moments.Count - 9))
            .MaxBy(at => moments.Skip(at).Take(10).Sum(static moment => moment.Power));
        var second = LoudnessMeter.Level(moments.Skip(loudest).Take(10).Average(static moment => moment.Power));
        var peak = moments.Max(static moment => moment.Peak);
        Console.WriteLine(
            $"{name,-10}{moments.Count / 10,9}{LoudnessMeter.Loudness(moments),7:F1}{LoudnessMeter.Decibels(peak),9:F1}  "
            + $"{second,5:F1}: {Around(places[loudest] + 5)}");
        Tell("the peak", Around(places[moments.FindIndex(moment => moment.Peak == peak)]));
        var clashes = places.ConvertAll(at => frames[at].OverlappingMusic).FindAll(static clash => clash is not null);
        if (clashes.Count > 0)
            Tell($"{clashes.Count / 10.0:F1} s with two pieces of music at once", string.Join(", ", clashes.Distinct()));

        static void Tell(string what, string names) => Console.WriteLine($"{"",37}{what}: {names}");
    }

    /// <summary>Names the sounds that started shortly before or after a moment.</summary>
    string Around(int at) => string.Join(", ", NamesIn(frames.Skip(at - 15).Take(20)).Distinct().Select(ShortName));

    /// <summary>Lists sounds that were repeated at the same pitch within ten seconds, because players dislike that.</summary>
    void PrintRepeated()
    {
        var last = new Dictionary<string, (int At, float Pitch)>();
        var repeated = new List<string>();
        foreach (var (at, tenth) in frames.Index())
        {
            foreach (var (name, pitch) in tenth.StartedSounds)
            {
                if (last.TryGetValue(name, out var before) && before.Pitch == pitch && at - before.At < SoonAfter)
                    repeated.Add(ShortName(name));
                last[name] = (at, pitch);
            }
        }
        var most = repeated.CountBy(static name => name).OrderByDescending(static each => each.Value).Take(12);
        Console.WriteLine("Sounds that were most often repeated within ten seconds:");
        Console.WriteLine("  " + string.Join(", ", most.Select(static each => $"{each.Key} {each.Value}")));
    }

    void PrintUnheard()
    {
        var all = GameSoundList.All();
        var unheard = all.Except(NamesIn(frames)).Order().Select(ShortName).ToList();
        Console.WriteLine($"{all.Count - unheard.Count} of {all.Count} sounds were heard. Not heard:");
        foreach (var name in unheard)
            Console.WriteLine($"  {name}: {GameSoundList.OccasionOf(name) ?? "no known occasion"}");
    }

    static IEnumerable<string> NamesIn(IEnumerable<RecordedSoundInterval> part) =>
        part.SelectMany(static tenth => tenth.StartedSounds).Select(static sound => sound.Name);

    public static string ShortName(string path) => path[(path.LastIndexOf('/') + 1)..];
}
