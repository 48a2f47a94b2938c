using System.Globalization;

/// <summary>What the command line asks for.</summary>
sealed record StartOptions
{
    public string? Picture { get; private init; }
    public float After { get; private init; } = 3;

    /// <summary>None when the words make no sense.</summary>
    public static StartOptions? Read(ReadOnlySpan<string> words)
    {
        var options = new StartOptions();
        for (; words.Length > 1; words = words[2..])
        {
            if (words[0] == "--picture")
                options = options with { Picture = words[1] };
            else if (words[0] == "--after" && float.TryParse(words[1], CultureInfo.InvariantCulture, out var seconds))
                options = options with { After = seconds };
            else
                return null;
        }
        return words.Length == 0 ? options : null;
    }
}
