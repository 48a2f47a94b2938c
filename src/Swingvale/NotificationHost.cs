using System.Diagnostics;
using System.Reflection;
using Desktop;

/// <summary>
/// Shows notifications while the game is running, and after it was closed. In the second case, the program runs without a window
/// until there are no more notifications or the game is started again.
/// </summary>
static class NotificationHost
{
    /// <summary>How long the program waits for a click after it has shown the last notification.</summary>
    static readonly TimeSpan clickTimeout = TimeSpan.FromMinutes(10);

    /// <summary>Maximum time to wait for the desktop, because the program must end even if there is no response.</summary>
    static readonly TimeSpan desktopTimeout = TimeSpan.FromSeconds(30);

    /// <param name="showCount">Shows the number of notifications, on desktops that don't support them.</param>
    /// <param name="clicked">Called when a notification is clicked. Both callbacks run on other threads.</param>
    public static DesktopNotificationScheduler StartInGame(
        string dataFolder, string? serverAddress, Action<int> showCount, Action clicked)
    {
        var notifications = OpenNotifications() ?? new WindowTitleNotificationCount(showCount);
        notifications.Clicked += clicked;
        var store = OpenStore(dataFolder, serverAddress);
        // Remove the notifications that are due now, because the game itself shows the player the same information.
        store.TakeDue(TimeProvider.System.GetUtcNow());
        return new(store, notifications, static _ => true);
    }

    /// <summary>Shows the remaining notifications after the game has closed, until the game is started again.</summary>
    /// <param name="serverAddress">The friend's servers that a click on a notification joins again, or null.</param>
    public static void RunAfterGame(string dataFolder, string? serverAddress)
    {
        if (OpenNotifications() is not { } notifications)
            return;
        LoadProcessLibraries();
        var store = OpenStore(dataFolder, serverAddress);
        notifications.Clicked += () => Start(dataFolder, serverAddress);
        using var reminders = new DesktopNotificationScheduler(
            store, notifications, sinceLastShown =>
                File.Exists(Environment.ProcessPath) && !SingleInstanceLock.IsRunning(dataFolder)
                && (store.All.Count > 0 || sinceLastShown < clickTimeout));
        reminders.Completion.Wait();
        if (SingleInstanceLock.IsRunning(dataFolder))
            notifications.RemoveAll().Wait(desktopTimeout);
    }

    /// <summary>Starts a background process that shows the remaining notifications after the game has closed.</summary>
    public static void StartInBackground(string dataFolder, string? serverAddress)
    {
        if (OperatingSystem.IsLinux() && LinuxNotifier.SessionBusAddress is null)
            return;
        foreach (var place in new[] { null, serverAddress }.Distinct().Where(place => OpenStore(dataFolder, place).All.Count > 0))
            Start(dataFolder, place, CommandLineOptions.NotificationOption);
    }

    /// <summary>Shows a notification with the reason why the game can't start, if no terminal shows its error output.</summary>
    public static void ShowStartupError(string text)
    {
        if (!Console.IsErrorRedirected || OperatingSystem.IsWindows())
            return;
        using var notifications = OpenNotifications();
        notifications?.Show(new(0, default, "Swingvale", text) { Urgency = NotificationUrgency.Critical }).Wait(desktopTimeout);
    }

    /// <returns>The desktop's notifications, or null if the desktop doesn't support them.</returns>
    static IDesktopNotifier? OpenNotifications()
    {
        if (OperatingSystem.IsWindows())
            return new WindowsNotifier(Environment.ProcessPath!);
        if (OperatingSystem.IsMacOS())
            return new MacNotifications();
        return LinuxNotifier.SessionBusAddress is { } bus ? new LinuxNotifier(bus, GameInstallation.Icon) : null;
    }

    /// <summary>Loads the libraries for starting the game, because an update may replace them while this program waits.</summary>
    static void LoadProcessLibraries()
    {
        foreach (var part in typeof(Process).Assembly.GetReferencedAssemblies())
            Assembly.Load(part);
    }

    /// <summary>Friends' servers have a separate file, so that joining them doesn't delete the player's notifications.</summary>
    static ScheduledNotificationStore OpenStore(string dataFolder, string? serverAddress) =>
        new(Path.Combine(dataFolder, serverAddress is null ? "reminders.txt" : "reminders-guest.txt"));

    static void Start(string dataFolder, string? serverAddress, params string[] arguments)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [.. arguments, "--files", dataFolder]);
        start.Environment[CommandLineOptions.GateVariable] = serverAddress;
        Process.Start(start)?.Dispose();
    }
}
