using System.Globalization;

/// <summary>The options from the command line.</summary>
sealed record StartOptions
{
    public const string ReminderOption = "--remind";

    /// <summary>
    /// The name of an environment variable that does the same as --gate. All users of the computer can see a program's command
    /// line, and anyone who knows the address can join.
    /// </summary>
    public const string GateVariable = "SWINGVALE_GATE";

    public string? Picture { get; private init; }
    public float After { get; private init; } = 3;

    /// <summary>The scene that the picture should show. The picture is taken as soon as the scene is ready.</summary>
    public string? Scene { get; private init; }

    /// <summary>The address of another game's servers, or null to start new ones.</summary>
    public string? ServerAddress { get; private init; }

    /// <summary>
    /// The folder for accounts and settings, or null for the default one. Two games at the same time need separate folders.
    /// </summary>
    public string? Files { get; private init; }

    /// <summary>The link that has started the game, or an empty string.</summary>
    public string Address { get; private init; } = "";

    /// <summary>Whether to show scheduled notifications without a window, instead of starting the game.</summary>
    public bool IsReminderProcess { get; private init; }

    /// <summary>Reads the options. Returns null if they are invalid.</summary>
    public static StartOptions? Read(ReadOnlySpan<string> words)
    {
        var gate = Environment.GetEnvironmentVariable(GateVariable);
        var options = new StartOptions { ServerAddress = gate is "" ? null : gate }; // an empty variable counts as unset
        // Programs that this game starts would inherit the variable. A link in a browser could then start
        // a game that joins these servers, too.
        Environment.SetEnvironmentVariable(GateVariable, null);
        if (words is [ReminderOption, ..])
        {
            options = options with { IsReminderProcess = true };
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
                options = options with { ServerAddress = words[1] };
            else if (words[0] == "--files")
                options = options with { Files = words[1] };
            else
                return null;
        }
        return words.Length == 0 && (options.ServerAddress is null || IsOfWeb(options.ServerAddress)) ? options : null;
    }

    /// <summary>
    /// Returns whether an address is complete. With only a part of it, the game would wait for a connection for ever.
    /// </summary>
    static bool IsOfWeb(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var gate)
            && (gate.Scheme == Uri.UriSchemeHttp || gate.Scheme == Uri.UriSchemeHttps);
}
