using System.Globalization;

sealed record CommandLineOptions
{
    public const string NotificationOption = "--remind";

    /// <summary>
    /// The environment variable that can replace the option --gate. Other users of the computer can see the options of a program,
    /// but not its environment variables.
    /// </summary>
    public const string GateVariable = "SWINGVALE_GATE";

    public string? PicturePath { get; private init; }
    public float PictureDelay { get; private init; } = 3;

    /// <summary>
    /// The scene that the option --picture saves. The picture is taken as soon as this scene is ready. If null, the picture is
    /// taken after <see cref="PictureDelay"/>.
    /// </summary>
    public string? Scene { get; private init; }

    /// <summary>The address of another game's servers, or null if this game starts its own servers.</summary>
    public string? ServerAddress { get; private init; }

    /// <summary>The folder for accounts and settings, or null for the default. Each running game needs its own.</summary>
    public string? DataFolder { get; private init; }

    public string Link { get; private init; } = "";

    /// <summary>Whether to show scheduled notifications without a window, instead of starting the game.</summary>
    public bool IsNotificationProcess { get; private init; }

    /// <summary>Reads the options. Returns null if they are invalid.</summary>
    public static CommandLineOptions? Read(ReadOnlySpan<string> args)
    {
        var gate = Environment.GetEnvironmentVariable(GateVariable);
        var options = new CommandLineOptions { ServerAddress = gate is "" ? null : gate };
        // Remove the variable, so that programs started by the game don't inherit it.
        Environment.SetEnvironmentVariable(GateVariable, null);
        if (args is [NotificationOption, ..])
        {
            options = options with { IsNotificationProcess = true };
            args = args[1..];
        }
        if (args is [var address] && address.StartsWith(BuildSettings.UrlScheme, StringComparison.OrdinalIgnoreCase))
            return options with { Link = address };
        for (; args.Length > 1; args = args[2..])
        {
            if (args[0] == "--picture")
                options = options with { PicturePath = args[1] };
            else if (args[0] == "--after" && float.TryParse(args[1], CultureInfo.InvariantCulture, out var seconds))
                options = options with { PictureDelay = seconds };
            else if (args[0] == "--scene")
                options = options with { Scene = args[1] };
            else if (args[0] == "--gate")
                options = options with { ServerAddress = args[1] };
            else if (args[0] == "--files")
                options = options with { DataFolder = args[1] };
            else
                return null;
        }
        return args.Length == 0 && (options.ServerAddress is null || IsWebAddress(options.ServerAddress)) ? options : null;
    }

    /// <summary>
    /// Returns whether an address begins with "http://" or "https://". With any other address, the game would try to connect
    /// forever.
    /// </summary>
    static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var gate)
            && (gate.Scheme == Uri.UriSchemeHttp || gate.Scheme == Uri.UriSchemeHttps);
}
