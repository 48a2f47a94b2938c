using System.Globalization;

/// <summary>What the command line asks for.</summary>
sealed record StartOptions
{
    public const string Reminding = "--remind";

    /// <summary>
    /// In the environment it says the same as --gate. Everybody on this computer can see a program's command line, and whoever
    /// knows the address can join.
    /// </summary>
    public const string GateVariable = "SWINGVALE_GATE";

    public string? Picture { get; private init; }
    public float After { get; private init; } = 3;

    /// <summary>The scene that the picture should show; it is taken as soon as that can be played.</summary>
    public string? Scene { get; private init; }

    /// <summary>The servers of another game: this one then starts none.</summary>
    public string? Gate { get; private init; }

    /// <summary>Where this game keeps its files; two at a time need a folder each.</summary>
    public string? Files { get; private init; }

    /// <summary>The link that has started the game; empty without one.</summary>
    public string Address { get; private init; } = "";

    /// <summary>Only shows what the player wanted to be reminded of, without a window.</summary>
    public bool Reminds { get; private init; }

    /// <summary>None when the words make no sense.</summary>
    public static StartOptions? Read(ReadOnlySpan<string> words)
    {
        var gate = Environment.GetEnvironmentVariable(GateVariable);
        var options = new StartOptions { Gate = gate is "" ? null : gate }; // shells hand on what was emptied
        Environment.SetEnvironmentVariable(GateVariable, null); // a browser that this game opens would hand it on to our links
        if (words is [Reminding, ..])
        {
            options = options with { Reminds = true };
            words = words[1..];
        }
        if (words is [var address] && address.StartsWith(BuildSettings.UrlScheme, StringComparison.OrdinalIgnoreCase))
            return options with { Address = address };
        for (; words.Length > 1; words = words[2..])
        {
            if (words[0] == "--picture")
                options = options with { Picture = words[1] };
            else if (words[0] == "--after" && float.TryParse(words[1], CultureInfo.InvariantCulture, out var seconds))
                options = options with { After = seconds };
            else if (words[0] == "--scene")
                options = options with { Scene = words[1] };
            else if (words[0] == "--gate")
                options = options with { Gate = words[1] };
            else if (words[0] == "--files")
                options = options with { Files = words[1] };
            else
                return null;
        }
        return words.Length == 0 && (options.Gate is null || IsOfWeb(options.Gate)) ? options : null;
    }

    /// <summary>Whoever copies only a part of the address would wait for a connection for ever.</summary>
    static bool IsOfWeb(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var gate)
            && (gate.Scheme == Uri.UriSchemeHttp || gate.Scheme == Uri.UriSchemeHttps);
}
