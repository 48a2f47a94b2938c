using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace Tamrik;

/// <summary>
/// Writes error reports that players can send to support. A report contains the latest log messages and events. Personal data,
/// such as the player's name and the account ID, is removed.
/// </summary>
/// <param name="folder">The folder for the reports. The latest ones are kept, because support may ask for them later.</param>
public sealed class CrashReportWriter(string folder)
{
    const int MaxEvents = 30;

    /// <summary>Maximum number of characters of a report in a mail link. Mail programs don't accept much longer ones.</summary>
    const int MaxMailLength = 1500;

    /// <summary>Maximum number of errors to save in each run, because some occur in every frame.</summary>
    const int MaxErrors = 10;

    /// <summary>Maximum length of the older reports that are kept below a new one, in characters.</summary>
    const int MaxOlderReports = 100_000;

    /// <summary>The commit from which this build was made, in brackets, or an empty string if it isn't known.</summary>
    static readonly string commitSuffix = typeof(CrashReportWriter).Assembly
        .GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+') is [_, var commit]
        ? $" ({commit[..Math.Min(commit.Length, 10)]})" : "";

    readonly Queue<string> recentEvents = [];
    readonly HashSet<string> savedErrors = [];
    readonly string file = Path.Combine(folder, "error-report.txt"), lastFile = Path.Combine(folder, "last-error.txt");
    string game = $"Swingvale{commitSuffix}, before it began, {DeviceInfo.OsVersion}";
    string[] player = [];
    bool hasAsked;

    /// <summary>
    /// The path of the crash report if the game has crashed before it called <see cref="AskToSend"/>, or null. The player must
    /// see this path, because the next start may crash before the question, too.
    /// </summary>
    public string? UnreportedCrash => !hasAsked && File.Exists(file) ? file : null;

    /// <summary>Starts to record log messages and unhandled exceptions from all threads.</summary>
    public void StartRecording()
    {
        Log.Written += (level, text) =>
        {
            AddEvent($"{level}: {text}");
            if (level == LogLevel.Error)
                SaveError(text);
        };
        // The game thread's exceptions have already been reported by Run, while the state of the game was still available.
        AppDomain.CurrentDomain.UnhandledException += (_, args) =>
        {
            if (!File.Exists(file))
                Write(file, $"{args.ExceptionObject}");
        };
    }

    /// <summary>Records an event, such as a change of the scene, so that a report shows what has led to an error.</summary>
    public void TrackEvent(string what)
    {
        AddEvent($"Event: {what}");
        UpdateContext();
    }

    /// <summary>Runs the game. After a crash, writes a report while the state of the game is still available.</summary>
    /// <param name="isKnown">Returns true for exceptions that need no report, such as an unsupported computer.</param>
    /// <returns>Returns the result of <paramref name="game"/>.</returns>
    public int Run(Func<int> game, Func<Exception, bool> isKnown)
    {
        try
        {
            return game();
        }
        catch (Exception error) when (!isKnown(error) && WriteCrash(error)) // writes the report before the stack is unwound
        {
            throw;
        }
    }

    void AddEvent(string line)
    {
        lock (recentEvents)
        {
            recentEvents.Enqueue(line);
            if (recentEvents.Count > MaxEvents)
                recentEvents.Dequeue();
        }
    }

    /// <summary>Saves an error after which the game continues. The player isn't asked about it.</summary>
    void SaveError(string text)
    {
        lock (savedErrors)
        {
            if (savedErrors.Count == MaxErrors || !savedErrors.Add(text))
                return;
        }
        try
        {
            var before = AtomicFile.Read(lastFile) is { } bytes ? $"\n\n{Encoding.UTF8.GetString(bytes)}" : "";
            Write(lastFile, text, before[..Math.Min(before.Length, MaxOlderReports)], isPrecious: false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The game continues even if the report can't be written.
        }
    }

    /// <summary>Updates the information about the game and the player. This is only possible on the game thread.</summary>
    void UpdateContext()
    {
        if (!App.IsRunning)
            return;
        var patches = App.Current.Assets.Source is ResourceManager { Assetbundles.Count: > 0 } ? ", patched" : "";
        game = $"Swingvale {string.Join('.', GameConfig.ClientVersion)}{commitSuffix}{patches}, {DeviceInfo.Info}";
        player = [Account.AccountId, User.NickName];
    }

    bool WriteCrash(Exception error)
    {
        UpdateContext();
        Write(file, $"{error}");
        return true;
    }

    void Write(string path, string error, string before = "", bool isPrecious = true)
    {
        string events;
        lock (recentEvents)
            events = string.Join('\n', recentEvents);
        var time = DateTime.UtcNow.ToString("u", CultureInfo.InvariantCulture);
        var report = RemovePersonalData($"{game}\n{time}\n{error}\n\n{events}") + before;
        AtomicFile.Write(path, Encoding.UTF8.GetBytes(report), isPrecious);
    }

    /// <summary>Asks the player once whether to send the report of the last crash, if there is one.</summary>
    /// <param name="next">Called after the question, or immediately if there is no report.</param>
    public void AskToSend(Action next)
    {
        hasAsked = true;
        if (AtomicFile.Read(file) is not { } bytes)
        {
            next();
            return;
        }
        var report = Encoding.UTF8.GetString(bytes);
        ArchiveReport();
        UIManager.Instance.CreateDefaultPopup(
            "", TextOf(SysMessageType.Common_ErrorReport), DefaultPopupUI.ButtonType.YesNo,
            okCallback: () => App.Current.Platform.OpenAddress(MailWith(report)), destroyCallback: next);
    }

    void ArchiveReport()
    {
        try
        {
            File.Move(file, lastFile, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            AtomicFile.Delete(file);
        }
    }

    static string MailWith(string report) =>
        $"mailto:{GameConfig.Settings.Addresses.Support}?subject={Uri.EscapeDataString("[Swingvale Error]")}"
        + $"&body={Uri.EscapeDataString(Shorten(report))}";

    /// <summary>
    /// Shortens a report. Only the first three calls of each stack trace are kept, so that every error stays readable. If the
    /// report is still too long, its middle is removed. The error is at the beginning, and the latest events are at the end.
    /// </summary>
    static string Shorten(string report)
    {
        report = Regex.Replace(report, @"((\n +at .*){3})(\n +at .*)+", "$1");
        return report.Length <= MaxMailLength
            ? report
            : $"{report[..(MaxMailLength / 2)]}\n…\n{report[^(MaxMailLength / 2)..]}";
    }

    string RemovePersonalData(string report)
    {
        foreach (var secret in (string[])
        [
            Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), Environment.UserName, Environment.MachineName,
            .. player,
        ])
        {
            if (secret.Length > 2 || !Ascii.IsValid(secret)) // one or two Latin letters could also be an ordinary word
                report = Regex.Replace(report, WordOf(secret), "…", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
        }
        return report;
    }

    /// <summary>Returns a pattern for a whole word, so that removing the name Max doesn't change "MaxLength".</summary>
    static string WordOf(string name) => $"(?<![a-z]){Regex.Escape(name)}(?![a-z])";
}
