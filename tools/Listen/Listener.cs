using Engine;

/// <summary>A tenth of a second: what the player did, how loud it was, and which sounds began.</summary>
/// <param name="Clash">Pieces of music that got in each other's way.</param>
readonly record struct Tenth(string Occasion, Moment Sound, string? Clash, Beginning[] Begun);

/// <summary>A sound begins.</summary>
readonly record struct Beginning(string Name, float Pitch);

/// <summary>Listens to one game.</summary>
sealed class Listener : IDisposable
{
    /// <summary>Softer than this, nobody notices a tune beside another.</summary>
    const float Noticed = 0.1f;

    static readonly string[] pieces = ["BGM", "Effect_MatchOver", "Effect_MissionClear", "Effect_ChallengeOver"];

    readonly Meter meter = new();
    readonly Studio studio;
    readonly SoundFiles? files;
    readonly List<Tenth> story = [];
    readonly HashSet<Beginning> begun = [];
    string? clash;

    /// <param name="folder">Keeps there what was heard; none keeps nothing.</param>
    public Listener(string? folder)
    {
        files = folder is null ? null : new(folder);
        studio = new(Hear) { Began = (name, pitch) => begun.Add(new(name, pitch)) };
        Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts, Sound = studio };
    }

    public HeadlessPlatform Platform { get; }

    /// <summary>What the player is doing.</summary>
    public string Occasion { get; set; } = "title";

    public IReadOnlyList<Tenth> Story => story;

    public void Dispose() => files?.Dispose();

    void Hear(float left, float right)
    {
        meter.Hear(left, right);
        files?.Write(Occasion, left, right);
        if (meter.Moments.Count == story.Count)
            return;
        var music = studio.Audible.Where(static each => each.Volume > Noticed && pieces.Any(each.Name.Contains))
            .Select(static each => Report.ShortName(each.Name)).ToList();
        var now = music.Count > 1 ? string.Join(" over ", music) : null; // for one tenth of a second it is a fade
        story.Add(new(Occasion, meter.Moments[^1], clash is null ? null : now, [.. begun]));
        clash = now;
        begun.Clear();
    }
}
