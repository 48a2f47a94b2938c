using Engine;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>
/// Where an <see cref="OnlinePlayer"/> begins; without a word they are new, at a new computer, with new servers.
/// </summary>
public sealed record OnlinePlayerOptions
{
    /// <summary>What the player's computer remembers.</summary>
    public IPreferenceStore Preferences { get; init; } = new MemoryPreferences();

    /// <summary>Where the servers keep the accounts.</summary>
    public string Accounts { get; init; } = ":memory:";

    /// <summary>Where the game keeps its own small files; none for a place that goes with it.</summary>
    public string? Files { get; init; }

    public int Seed { get; init; } = 1;

    /// <summary>Goes on from an earlier game.</summary>
    public FakeTimeProvider Clock { get; init; } = new();

    /// <summary>Those whose servers and clock this game shares. All are stepped together, whoever of them plays.</summary>
    public Company? Company { get; init; }

    /// <summary>Called when the servers begin to save a change, and when they are done. An error is one of the disk.</summary>
    public Action<bool>? Saving { get; init; }

    /// <summary>Whose sign-ins the servers take; none knows only guests.</summary>
    public PlayerBook? Book { get; init; }

    /// <summary>The folder of what the servers hand out; none for servers without patches.</summary>
    public string? Patches { get; init; } = GameFiles.PatchFolder;

    /// <summary>Gets the servers' complaints.</summary>
    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>The first name leads into the lessons, and not past them.</summary>
    public bool HasLessons { get; init; }

    /// <summary>Where the game is shown; nowhere without a word.</summary>
    public IPlatform Platform { get; init; } = new HeadlessPlatform { Fonts = GameFiles.Fonts };

    /// <summary>What the game shipped with; none for everything.</summary>
    public IAssetSource? Shipped { get; init; }
}
