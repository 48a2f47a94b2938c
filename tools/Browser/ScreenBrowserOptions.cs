/// <summary>
/// Turns command-line arguments into an immutable record, and that record into the views to show.
/// Read starts from the defaults and replaces the record with a changed copy for each option, so a
/// repeated option takes its last value. Input that fits no option ends in a FormatException that
/// includes Usage, while a bad number gets a shorter message from Whole or Seconds. GetViews then
/// expands a group of samples and the language "all" into one copy per sample and language, each
/// with its own picture name. Combinations of options aren't checked here.
/// </summary>
sealed record ScreenBrowserOptions
{
    /// <summary>
    /// The text is put together once, when the type is first used. Its language codes come from the
    /// same dictionary that Read checks against, so a language added there is listed and accepted
    /// without a change here.
    /// </summary>
    public static string Usage { get; } = $"""
        Shows any template or scene of the game.

          --template PATH     such as "UI/Prefabs/RewardPopup"; several with commas between
          --scene NAME        such as "Lobby"
          --sample NAME       a screen with example content, such as "Message/long"; "Message" shows
                              all samples of that screen, and "all" those of all screens
          --evening FOLDER    plays through an evening and the next day, and saves a picture of each step
          --start FOLDER      plays from the first screen to the first duel, lists each click with its time,
                              and saves a picture of each step; --language and --size apply
          --hour FOLDER       plays a new player's first hour, with a log and a picture of each step
          --slow              opens the game in a window; its time only advances by console commands
          --list [WORD]       prints all available paths, or those that contain the word
          --picture FILE      saves a PNG picture and exits; without it, a window opens, in which
                              Tab shows the object tree
          --after SECONDS     game time before the picture (default: 1, or until a sample stops moving)
          --count NUMBER      number of pictures; their file names are numbered
          --every SECONDS     game time between the pictures (default: 0.2)
          --language CODE     {string.Join(", ", SceneTemplateViewer.Languages.Keys)} or all (one picture per language)
          --size WxH          size of the window or picture (default: 1600x900)
          --smooth            uses the highest graphics level, even without a graphics card
          --plain             uses the lowest graphics level, as on old computers
          --bare              hides the user interface and only shows the 3D scene
          --tree              prints the object tree
        """;

    public string[] Templates { get; private init; } = [];
    public string? Scene { get; private init; }
    public string? Sample { get; private init; }
    public string? Evening { get; private init; }
    public string? Hour { get; private init; }
    public string? Start { get; private init; }
    public bool IsSlow { get; private init; }
    /// <summary>
    /// Null means that no list was asked for, while an empty text asks for the whole list. Read
    /// keeps the two apart by storing "" when no word follows.
    /// </summary>
    public string? List { get; private init; }
    public string? Picture { get; private init; }
    /// <summary>
    /// Stays null without the option, so that TimedScreenshots can choose between 1 second and the
    /// duration of the sample.
    /// </summary>
    public float? After { get; private init; }
    public int Count { get; private init; } = 1;
    public float Every { get; private init; } = 0.2f;
    /// <summary>
    /// Can hold "all" after Read. GetViews replaces that with single codes, so code that loads a
    /// language should work with its results.
    /// </summary>
    public string? Language { get; private init; }
    public (int Width, int Height) Size { get; private init; } = (1600, 900);
    public bool IsTreePrinted { get; private init; }
    public bool IsSmooth { get; private init; }
    public bool IsPlain { get; private init; }
    public bool IsBare { get; private init; }

    public static ScreenBrowserOptions Read(ReadOnlySpan<string> args)
    {
        var options = new ScreenBrowserOptions();
        while (args.Length > 0)
        {
            var name = args[0];
            // The next argument is the value unless it starts with two dashes. In "--list Popup"
            // the value is "Popup", in "--slow --tree" it is null. A single dash doesn't count, so
            // "--after -1" reaches Seconds and is rejected there.
            var value = args.Length > 1 && !args[1].StartsWith("--", StringComparison.Ordinal) ? args[1] : null;
            // Drops the name and, if there was one, its value. Each pass removes at least one
            // argument, which ends the loop.
            args = args[(value is null ? 1 : 2)..];
            // Each case also fixes whether a value must follow. "--scene" without a name, "--slow
            // yes", an unknown language and a size such as "1600" or "1x2x3" therefore all reach
            // the last case and throw. Only "--list" takes both forms. A new option needs a case
            // here and a line in Usage.
            options = (name, value) switch
            {
                ("--template", not null) => options with { Templates = value.Split(',') },
                ("--scene", not null) => options with { Scene = value },
                ("--sample", not null) => options with { Sample = value },
                ("--evening", not null) => options with { Evening = value },
                ("--hour", not null) => options with { Hour = value },
                ("--start", not null) => options with { Start = value },
                ("--slow", null) => options with { IsSlow = true },
                ("--list", _) => options with { List = value ?? "" },
                ("--picture", not null) => options with { Picture = value },
                ("--after", not null) => options with { After = Seconds(name, value) },
                ("--count", not null) => options with { Count = Whole(name, value) },
                ("--every", not null) => options with { Every = Seconds(name, value) },
                ("--language", not null) when value == "all" || SceneTemplateViewer.Languages.ContainsKey(value) =>
                    options with { Language = value },
                ("--size", not null) when value.Split('x') is [var width, var height] =>
                    options with { Size = (Whole(name, width), Whole(name, height)) },
                ("--tree", null) => options with { IsTreePrinted = true },
                ("--smooth", null) => options with { IsSmooth = true },
                ("--plain", null) => options with { IsPlain = true },
                ("--bare", null) => options with { IsBare = true },
                _ => throw new FormatException($"\"{string.Join(' ', name, value)}\" is not a valid option.\n\n{Usage}"),
            };
        }
        return options;
    }

    /// <summary>Returns the options for each requested sample in each requested language.</summary>
    public IEnumerable<ScreenBrowserOptions> GetViews()
    {
        // Without a sample, the array holds a single null, so that the loops below still run once
        // and yield the plain options.
        string?[] samples = Sample is null ? [null] : [.. SampleScreens.Names.Where(IsAskedFor)];
        string?[] languages = Language == "all" ? [.. SceneTemplateViewer.Languages.Keys] : [Language];
        // As this is an iterator, the exception comes when the caller starts to enumerate, not
        // when it calls GetViews.
        if (samples.Length == 0)
            throw new KeyNotFoundException($"There is no sample \"{Sample}\". Use --list to see all names.");
        foreach (var sample in samples)
        {
            foreach (var language in languages)
            {
                // A suffix is only added where there is more than one sample or language. With
                // "shot.png", the sample "Message/long" among others of that screen, and one
                // language, the result is "shot-long.png". For "all" it is
                // "shot-Message-long.png", because two screens may have samples with the same last
                // part.
                var name = Path.ChangeExtension(Picture, null)
                    + (samples.Length > 1 ? "-" + NameInPictures(sample) : "") + (languages.Length > 1 ? "-" + language : "");
                // Copies the other options unchanged. Without a picture, the name built above is
                // dropped and Picture stays null.
                yield return this with
                {
                    Sample = sample,
                    Language = language,
                    Picture = Picture is null ? null : name + Path.GetExtension(Picture),
                };
            }
        }
    }

    /// <summary>Returns the part of the file name that identifies a sample.</summary>
    string NameInPictures(string? sample) => AsksForAll ? sample!.Replace('/', '-') : Path.GetFileName(sample)!;

    bool AsksForAll => Sample is "all";

    /// <summary>
    /// "message" finds "Message" itself and "Message/long", but not "MessageBox/long", because the
    /// slash is part of the comparison.
    /// </summary>
    bool IsAskedFor(string name) => AsksForAll || name.Equals(Sample, StringComparison.OrdinalIgnoreCase)
        || name.StartsWith(Sample + "/", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Rejects "0", "-3" and "2.5" alike, so a count or size taken from here is at least 1. The
    /// option's name is only needed for the message.
    /// </summary>
    static int Whole(string name, string value) => int.TryParse(value, out var number) && number > 0
        ? number
        : throw new FormatException($"{name} must be a whole number above 0, not \"{value}\".");

    /// <summary>
    /// The invariant culture makes "0.5" mean one half even where the system writes decimals with a
    /// comma. Zero is allowed, negative numbers aren't.
    /// </summary>
    static float Seconds(string name, string value) =>
        float.TryParse(value, System.Globalization.CultureInfo.InvariantCulture, out var seconds) && seconds >= 0
            ? seconds
            : throw new FormatException($"{name} must be a number of seconds such as 0.5, not \"{value}\".");
}
