using Engine;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>Options for an <see cref="OnlinePlayer"/>. By default, it is a new player with new servers.</summary>
public sealed record OnlinePlayerOptions
{
    public IPreferenceStore Preferences { get; init; } = new InMemoryPreferences();

    public string AccountsFile { get; init; } = ":memory:";

    /// <summary>The folder in which the game stores its files, or null for a temporary one.</summary>
    public string? FilesFolder { get; init; }

    public int Seed { get; init; } = 1;

    /// <summary>The simulated clock. To continue after an earlier game, pass the same clock again.</summary>
    public FakeTimeProvider Clock { get; init; } = new();

    /// <summary>The games that share servers and a clock with this one, or null if it has its own servers.</summary>
    public MultiplayerTestSession? Group { get; init; }

    /// <summary>Called before (true) and after (false) the servers save a change. Exceptions act like disk errors.</summary>
    public Action<bool>? Saving { get; init; }

    /// <summary>The accounts with which players can sign in, or null for guests only.</summary>
    public LocalProfileList? LocalPlayers { get; init; }

    /// <summary>The folder of the patches on the servers, or null if there are none.</summary>
    public string? PatchFolder { get; init; } = GameFiles.PatchFolder;

    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>Whether new players take the tutorial instead of skipping it.</summary>
    public bool HasTutorial { get; init; }

    /// <summary>Where the game is shown. By default, nothing is drawn.</summary>
    public IPlatform Platform { get; init; } = new HeadlessPlatform { Fonts = GameFiles.Fonts };

    /// <summary>The files that the game was installed with, or null for all files.</summary>
    public IAssetSource? InstalledFiles { get; init; }
}
