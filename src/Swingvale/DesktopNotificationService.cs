using System.Diagnostics;
using System.Reflection;
using Desktop;

/// <summary>
/// Shows notifications while the game is running and after it was closed. After the game was closed, a process without a window
/// continues until some minutes after the last notification, or until the game is started again.
/// </summary>
static class DesktopNotificationService
{
    /// <summary>How long the program waits for a click after it has shown the last notification.</summary>
    static readonly TimeSpan clickTimeout = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Maximum time to wait until the desktop has shown or removed a notification. The program must end even without a response.
    /// </summary>
    static readonly TimeSpan desktopTimeout = TimeSpan.FromSeconds(30);

    /// <summary>Starts to show notifications while the game is running.</summary>
    /// <param name="showCount">Called on any thread with the number of notifications if the desktop can't show them.</param>
    /// <param name="clicked">Called on another thread when a notification is clicked.</param>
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

    /// <summary>
    /// Shows the remaining notifications after the game has closed. Returns some minutes after the last notification, or earlier
    /// if the game is started again.
    /// </summary>
    /// <param name="serverAddress">
    /// The address of the friend's servers that the player had joined, or null. A click on a notification joins them again.
    /// </param>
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

    /// <summary>After the game has closed, starts background processes that show the remaining notifications, if any.</summary>
    public static void StartInBackground(string dataFolder, string? serverAddress)
    {
        if (OperatingSystem.IsLinux() && LinuxNotifier.SessionBusAddress is null)
            return;
        foreach (var place in new[] { null, serverAddress }.Distinct().Where(place => OpenStore(dataFolder, place).All.Count > 0))
            Start(dataFolder, place, CommandLineOptions.NotificationOption);
    }

    /// <summary>
    /// Shows a notification with the reason why the game can't start, if no terminal shows its error output. Does nothing on
    /// Windows, where a message box is used for this.
    /// </summary>
    public static void ShowStartupError(string text)
    {
        if (!Console.IsErrorRedirected || OperatingSystem.IsWindows())
            return;
        using var notifications = OpenNotifications();
        notifications?.Show(new(0, default, "Swingvale", text) { Urgency = NotificationUrgency.Critical }).Wait(desktopTimeout);
    }

    /// <summary>Creates the notifier for the current system. Returns null on Linux desktops without D-Bus.</summary>
    static IDesktopNotifier? OpenNotifications()
    {
        if (OperatingSystem.IsWindows())
            return new WindowsNotifier(Environment.ProcessPath!);
        if (OperatingSystem.IsMacOS())
            return new MacNotifications();
        return LinuxNotifier.SessionBusAddress is { } bus ? new LinuxNotifier(bus, GameInstallation.Icon) : null;
    }

    /// <summary>
    /// Loads the libraries that are needed to start the game after a click, because an update may replace their files while this
    /// program waits.
    /// </summary>
    static void LoadProcessLibraries()
    {
        foreach (var part in typeof(Process).Assembly.GetReferencedAssemblies())
            Assembly.Load(part);
    }

    /// <summary>
    /// Opens the file with the scheduled notifications. There is a separate file for friends' servers, so that joining them
    /// doesn't delete the notifications of the player's own game.
    /// </summary>
    static ScheduledNotificationStore OpenStore(string dataFolder, string? serverAddress) =>
        new(Path.Combine(dataFolder, serverAddress is null ? "reminders.txt" : "reminders-guest.txt"));

    static void Start(string dataFolder, string? serverAddress, params string[] arguments)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [.. arguments, "--files", dataFolder]);
        start.Environment[CommandLineOptions.GateVariable] = serverAddress;
        Process.Start(start)?.Dispose();
    }
}
