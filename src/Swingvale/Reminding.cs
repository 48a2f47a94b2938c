using System.Diagnostics;
using System.Reflection;
using Desktop;

/// <summary>
/// Reminders for as long as the game runs, and after it: then the same program waits for them without a window, until there are
/// none left or the game is back.
/// </summary>
static class Reminding
{
    /// <summary>How long a note may be clicked on.</summary>
    static readonly TimeSpan timeToClick = TimeSpan.FromMinutes(10);

    /// <summary>A desktop that doesn't answer keeps no program open for ever, but a busy one may take long.</summary>
    static readonly TimeSpan timeToTell = TimeSpan.FromSeconds(30);

    /// <param name="gate">Of the friend's game in which the player is.</param>
    /// <param name="showCount">Shows on the window how many reminders there are, where the desktop shows none.</param>
    /// <param name="called">Runs when the player clicks on a note. Neither runs on the game's thread.</param>
    public static DesktopReminders InGame(string files, string? gate, Action<int> showCount, Action called)
    {
        var notes = OpenNotes() ?? new WindowNotes(showCount);
        notes.Clicked += called;
        var book = BookIn(files, gate);
        book.TakeDue(TimeProvider.System.GetUtcNow()); // the computer was off then, and now the player sees for themselves
        return new(book, notes, static _ => true);
    }

    /// <summary>Returns when there is nothing left to wait for, or the player has deleted the game.</summary>
    /// <param name="gate">Of the friend's game in which the player was: their boxes stand there, and a click leads back.</param>
    public static void AfterGame(string files, string? gate)
    {
        if (OpenNotes() is not { } notes)
            return;
        LoadStarter();
        var book = BookIn(files, gate);
        notes.Clicked += () => Start(files, gate);
        using var reminders = new DesktopReminders(
            book, notes, sinceNote => File.Exists(Environment.ProcessPath) && !OneGame.IsRunning(files)
                && (book.All.Count > 0 || sinceNote < timeToClick));
        reminders.Ended.Wait();
        if (OneGame.IsRunning(files))
            notes.TakeBackAll().Wait(timeToTell); // the player is back, and the game can't take back what it hasn't shown
    }

    /// <summary>
    /// The game has ended: somebody else has to wait for what is still to come. Whoever was at a friend's has boxes at
    /// home, too.
    /// </summary>
    public static void HandOver(string files, string? gate)
    {
        if (OperatingSystem.IsLinux() && LinuxNotes.Bus is null)
            return;
        foreach (var place in new[] { null, gate }.Distinct().Where(place => BookIn(files, place).All.Count > 0))
            Start(files, place, StartOptions.Reminding);
    }

    /// <summary>
    /// The game can't begin. Whoever has clicked it sees nothing of what it writes; on Windows a window tells them.
    /// </summary>
    public static void TellAtOnce(string text)
    {
        if (!Console.IsErrorRedirected || OperatingSystem.IsWindows())
            return;
        using var notes = OpenNotes();
        notes?.Show(new(0, default, "Swingvale", text) { Urgency = Urgency.Critical }).Wait(timeToTell);
    }

    /// <returns>None where no desktop shows notes.</returns>
    static INotes? OpenNotes()
    {
        if (OperatingSystem.IsWindows())
            return new WindowsNotes(Environment.ProcessPath!);
        if (OperatingSystem.IsMacOS())
            return new MacNotes();
        return LinuxNotes.Bus is { } bus ? new LinuxNotes(bus, Installation.Icon) : null;
    }

    /// <summary>
    /// Loads what starting the game takes. A newer version may be unpacked over this one while it waits: then nothing more can be
    /// loaded from here, and a click on a note would do nothing.
    /// </summary>
    static void LoadStarter()
    {
        foreach (var part in typeof(Process).Assembly.GetReferencedAssemblies())
            Assembly.Load(part);
    }

    /// <summary>A guest's game knows nothing of what the player has at home, and would take it out.</summary>
    static ReminderBook BookIn(string files, string? gate) =>
        new(Path.Combine(files, gate is null ? "reminders.txt" : "reminders-guest.txt"));

    static void Start(string files, string? gate, params string[] words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [.. words, "--files", files]);
        start.Environment[StartOptions.GateVariable] = gate;
        Process.Start(start)?.Dispose();
    }
}
