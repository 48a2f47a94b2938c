using System.Diagnostics;
using System.Reflection;
using Desktop;

/// <summary>
/// Shows notifications while the game is running, and after it was closed. In the second case, the program runs without a window
/// until there are no more notifications or the game is started again.
/// </summary>
static class ReminderHost
{
    /// <summary>Time for which the player can click on a notification after the game was closed.</summary>
    static readonly TimeSpan timeToClick = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Maximum time to wait for the desktop. A busy desktop can take long, but the program must end even if there is no response.
    /// </summary>
    static readonly TimeSpan timeToTell = TimeSpan.FromSeconds(30);

    /// <param name="gate">The address of the friend's servers that the player has joined, or null.</param>
    /// <param name="showCount">
    /// Shows the number of notifications in the window, for desktops that don't support notifications.
    /// </param>
    /// <param name="called">
    /// Called when the player clicks on a notification. Neither of the two callbacks is called on the game thread.
    /// </param>
    public static DesktopReminders InGame(string files, string? gate, Action<int> showCount, Action called)
    {
        var notes = OpenNotes() ?? new WindowNotificationCount(showCount);
        notes.Clicked += called;
        var book = BookIn(files, gate);
        // Removes the notifications that were due while the computer was off, because the player sees the same in the game.
        book.TakeDue(TimeProvider.System.GetUtcNow());
        return new(book, notes, static _ => true);
    }

    /// <summary>
    /// Shows the remaining notifications after the game was closed. Returns when there are no more, or when the
    /// player has started or deleted the game.
    /// </summary>
    /// <param name="gate">
    /// The address of the friend's servers that the player had joined, or null. A click on a notification joins them again.
    /// </param>
    public static void AfterGame(string files, string? gate)
    {
        if (OpenNotes() is not { } notes)
            return;
        LoadStarter();
        var book = BookIn(files, gate);
        notes.Clicked += () => Start(files, gate);
        using var reminders = new DesktopReminders(
            book, notes, sinceNote => File.Exists(Environment.ProcessPath) && !SingleInstance.IsRunning(files)
                && (book.All.Count > 0 || sinceNote < timeToClick));
        reminders.Ended.Wait();
        if (SingleInstance.IsRunning(files))
            notes.TakeBackAll().Wait(timeToTell); // the running game can't remove notifications that it hasn't shown itself
    }

    /// <summary>
    /// Starts the program without a window, to show the remaining notifications after the game has ended. It is started twice if
    /// there are notifications for both a friend's servers and the player's own.
    /// </summary>
    public static void StartInBackground(string files, string? gate)
    {
        if (OperatingSystem.IsLinux() && LinuxNotifications.Bus is null)
            return;
        foreach (var place in new[] { null, gate }.Distinct().Where(place => BookIn(files, place).All.Count > 0))
            Start(files, place, StartOptions.ReminderOption);
    }

    /// <summary>
    /// Shows a notification that the game can't start, for players who can't see its console output. On Windows, this isn't
    /// needed because a message box is shown.
    /// </summary>
    public static void ShowStartupError(string text)
    {
        if (!Console.IsErrorRedirected || OperatingSystem.IsWindows())
            return;
        using var notes = OpenNotes();
        notes?.Show(new(0, default, "Swingvale", text) { Urgency = Urgency.Critical }).Wait(timeToTell);
    }

    /// <returns>The desktop's notifications, or null if the desktop doesn't support them.</returns>
    static IDesktopNotifications? OpenNotes()
    {
        if (OperatingSystem.IsWindows())
            return new WindowsNotifications(Environment.ProcessPath!);
        if (OperatingSystem.IsMacOS())
            return new MacNotifications();
        return LinuxNotifications.Bus is { } bus ? new LinuxNotifications(bus, Installation.Icon) : null;
    }

    /// <summary>
    /// Loads the libraries that are needed to start the game. If the player installs a newer version in the same folder while
    /// this program is waiting, it can't load them any more, and a click on a notification would do nothing.
    /// </summary>
    static void LoadStarter()
    {
        foreach (var part in typeof(Process).Assembly.GetReferencedAssemblies())
            Assembly.Load(part);
    }

    /// <summary>
    /// Returns the file with the notifications. A friend's servers have a separate one. Otherwise, a game that joins them would
    /// delete the notifications of the player's own servers.
    /// </summary>
    static ReminderStore BookIn(string files, string? gate) =>
        new(Path.Combine(files, gate is null ? "reminders.txt" : "reminders-guest.txt"));

    static void Start(string files, string? gate, params string[] words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [.. words, "--files", files]);
        start.Environment[StartOptions.GateVariable] = gate;
        Process.Start(start)?.Dispose();
    }
}
