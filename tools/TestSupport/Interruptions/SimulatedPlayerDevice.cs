using Engine;
using Microsoft.Extensions.Time.Testing;
using Tamrik;

/// <summary>A player's computer, with the settings, files and clock that persist between two sessions.</summary>
public sealed class SimulatedPlayerDevice(DateTimeOffset begin) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("home").FullName;
    readonly InMemoryPreferences settings = new();
    readonly LocalProfileList book = new();
    readonly FakeTimeProvider clock = new(begin);

    public FakeNotificationScheduler Reminders { get; } = new();

    public SimulatedDisk Disk { get; } = new();

    /// <summary>The link that the desktop passes to the game at the next start, or empty.</summary>
    public string Link { get; set; } = "";

    /// <summary>Time until the game is started again.</summary>
    public TimeSpan Absence { get; set; }

    public OnlinePlayer StartGame(int seed, bool hasTutorial)
    {
        clock.Advance(Absence);
        Absence = default;
        var player = new OnlinePlayer(new()
        {
            Preferences = settings,
            AccountsFile = Path.Combine(folder, "accounts.db"),
            FilesFolder = Path.Combine(folder, "files"),
            LocalPlayers = book,
            Clock = clock,
            Saving = Disk.Save,
            Seed = seed,
            HasTutorial = hasTutorial,
        });
        player.FrameTiming = FrameTiming.Steady(30); // a low frame rate saves time in thousands of tests
        player.App.SetService<INotificationScheduler>(Reminders);
        URLScheme.Instance().NativeOpenURL(Link);
        Link = "";
        return player;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
