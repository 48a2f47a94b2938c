/// <summary>What the command line asks for.</summary>
sealed record BrowserOptions
{
    public const string Usage = """
        Shows any template or scene of the game.

          --template PATH     such as "UI/Prefabs/RewardPopup"; several with commas between
          --scene NAME        such as "Lobby"
          --list [WORD]       prints the paths that hold the word
          --picture FILE      saves a PNG picture and ends; without it a window opens, where
                              Tab shows the object tree
          --after SECONDS     game time that passes before the picture (1)
          --count NUMBER      takes so many pictures, numbered behind the file's name
          --every SECONDS     game time between them (0.2)
          --language CODE     en, es, ja, ko or zh
          --size WxH          size of the window or picture (1600x900)
          --smooth            smooth edges, also without a graphics card
          --tree              prints the object tree
        """;

    public string[] Templates { get; private init; } = [];
    public string? Scene { get; private init; }
    public string? List { get; private init; }
    public string? Picture { get; private init; }
    public float After { get; private init; } = 1;
    public int Count { get; private init; } = 1;
    public float Every { get; private init; } = 0.2f;
    public string? Language { get; private init; }
    public (int Width, int Height) Size { get; private init; } = (1600, 900);
    public bool PrintsTree { get; private init; }
    public bool IsSmooth { get; private init; }

    public static BrowserOptions Read(ReadOnlySpan<string> words)
    {
        var options = new BrowserOptions();
        while (words.Length > 0)
        {
            var name = words[0];
            var value = words.Length > 1 && !words[1].StartsWith("--", StringComparison.Ordinal) ? words[1] : null;
            words = words[(value is null ? 1 : 2)..];
            options = (name, value) switch
            {
                ("--template", not null) => options with { Templates = value.Split(',') },
                ("--scene", not null) => options with { Scene = value },
                ("--list", _) => options with { List = value ?? "" },
                ("--picture", not null) => options with { Picture = value },
                ("--after", not null) => options with { After = Seconds(value) },
                ("--count", not null) => options with { Count = int.Parse(value) },
                ("--every", not null) => options with { Every = Seconds(value) },
                ("--language", not null) => options with { Language = value },
                ("--size", not null) when value.Split('x') is [var width, var height] => options with { Size = (int.Parse(width), int.Parse(height)) },
                ("--tree", null) => options with { PrintsTree = true },
                ("--smooth", null) => options with { IsSmooth = true },
                _ => throw new FormatException($"\"{name}\" is not understood here.\n\n{Usage}"),
            };
        }
        return options;
    }

    static float Seconds(string value) => float.Parse(value, System.Globalization.CultureInfo.InvariantCulture);
}
