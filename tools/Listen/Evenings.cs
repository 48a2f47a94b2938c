using Engine;

/// <summary>An evening with the whole game: what it sounded like, for each thing that the player did.</summary>
sealed class Evenings
{
    /// <summary>Softer than this, nobody notices a tune beside another.</summary>
    const float Noticed = 0.1f;

    static readonly string[] pieces = ["BGM", "Effect_MatchOver", "Effect_MissionClear", "Effect_ChallengeOver"];

    readonly Meter meter = new();
    readonly Studio studio;
    readonly SoundFiles files;

    /// <summary>For each moment: what the player did, and whether pieces of music got in each other's way.</summary>
    readonly List<(string Occasion, bool HasTwoTunes)> story = [];

    readonly List<(int Moment, string Name)> begun = [];
    string occasion = "title";

    public Evenings(string folder)
    {
        files = new(folder);
        studio = new(Hear) { Began = name => begun.Add((story.Count, name)) };
    }

    public IEnumerable<string> Heard => begun.Select(static each => each.Name).Distinct();

    public void Play()
    {
        using var player = new OnlinePlayer(new()
        {
            HasLessons = true,
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts, Sound = studio },
        });
        player.Watch = () => occasion = Occasions.Now(player.App);
        new Evening(player).Play();
        files.Dispose();
    }

    public void Print()
    {
        Console.WriteLine("           seconds   LUFS  peak dB  loudest second");
        foreach (var places in Enumerable.Range(0, story.Count).GroupBy(at => story[at].Occasion))
            Print(places.Key, [.. places]);
    }

    void Print(string name, List<int> places)
    {
        var moments = places.ConvertAll(at => meter.Moments[at]);
        var loudest = Enumerable.Range(0, Math.Max(1, moments.Count - 9))
            .MaxBy(at => moments.Skip(at).Take(10).Sum(static moment => moment.Power));
        var second = Meter.Level(moments.Skip(loudest).Take(10).Average(static moment => moment.Power));
        var peak = moments.Max(static moment => moment.Peak);
        var twoTunes = places.FindAll(at => story[at].HasTwoTunes);
        Console.WriteLine(
            $"{name,-10}{moments.Count / 10,9}{Meter.Loudness(moments),7:F1}{Meter.Decibels(peak),9:F1}  "
            + $"{second,5:F1}: {Around(places[loudest] + 5)}");
        Tell("the peak", Around(places[moments.FindIndex(moment => moment.Peak == peak)]));
        if (twoTunes.Count > 0)
            Tell($"{twoTunes.Count / 10.0:F1} s of music over music", Around(twoTunes[0]));

        static void Tell(string what, string names) => Console.WriteLine($"{"",37}{what}: {names}");
    }

    string Around(int at) => string.Join(", ", begun.Where(each => Math.Abs(each.Moment - at) < 8)
        .Select(static each => each.Name[(each.Name.LastIndexOf('/') + 1)..]).Distinct());

    void Hear(float left, float right)
    {
        meter.Hear(left, right);
        files.Write(occasion, left, right);
        if (meter.Moments.Count > story.Count)
            story.Add((occasion, studio.Audible.Count(static each => each.Volume > Noticed && IsMusic(each.Name)) > 1));
    }

    static bool IsMusic(string name) => pieces.Any(name.Contains);
}
