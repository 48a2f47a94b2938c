using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace Tamrik;

/// <summary>
/// Writes error reports that players can send to support. A report contains the latest log messages and events, but no personal
/// data: names, the user's folder and the account ID are removed.
/// </summary>
/// <param name="folder">
/// The folder for the reports. They stay there after the player was asked about them, because some players
/// only send them when support asks for it.
/// </param>
public sealed class CrashReports(string folder)
{
    const int LinesKept = 30;

    /// <summary>Maximum length of a report in a mail link. Mail programs don't accept longer links.</summary>
    const int LongestInMail = 1500;

    /// <summary>
    /// Maximum number of errors to save in each run. Some occur in every frame, and writing them all would slow down the game.
    /// </summary>
    const int MostFaults = 10;

    /// <summary>
    /// Maximum length of the older reports that are kept below a new one, because support may still ask for them.
    /// </summary>
    const int MostKept = 100_000;

    /// <summary>The commit from which this build was made, or an empty string if it isn't known.</summary>
    static readonly string sources = typeof(CrashReports).Assembly
        .GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+') is [_, var commit]
        ? $" ({commit[..Math.Min(commit.Length, 10)]})" : "";

    readonly Queue<string> lines = [];
    readonly HashSet<string> faults = [];
    readonly string file = Path.Combine(folder, "error-report.txt"), last = Path.Combine(folder, "last-error.txt");
    string game = $"Swingvale{sources}, before it began, {Device.OsVersion}";
    string[] player = [];
    bool hasAsked;

    /// <summary>
    /// The path of a crash report that the player hasn't been asked about, or null. If the game always crashes before it can ask,
    /// the player must be told about the file in another way.
    /// </summary>
    public string? UnreportedCrash => !hasAsked && File.Exists(file) ? file : null;

    /// <summary>Starts to record log messages and unhandled exceptions from all threads.</summary>
    public void Listen()
    {
        Log.Written += (level, text) =>
        {
            Keep($"{level}: {text}");
            if (level == LogLevel.Error)
                KeepFault(text);
        };
        // The game thread's exceptions have already been reported by Run, while the state of the game was still available.
        AppDomain.CurrentDomain.UnhandledException += (_, end) =>
        {
            if (!File.Exists(file))
                Write(file, $"{end.ExceptionObject}");
        };
    }

    /// <summary>Records an action of the player, so that a report shows what has led to an error.</summary>
    public void TrackEvent(string what)
    {
        Keep($"Event: {what}");
        LookAround();
    }

    /// <summary>
    /// Runs the game, including the start before its window opens. After a crash, the report is written while the
    /// state of the game is still available.
    /// </summary>
    /// <param name="isKnown">
    /// Returns whether an exception isn't the game's fault. The player is then informed in another way.
    /// </param>
    /// <returns>The return value of <paramref name="game"/>.</returns>
    public int Run(Func<int> game, Func<Exception, bool> isKnown)
    {
        try
        {
            return game();
        }
        catch (Exception error) when (!isKnown(error) && WriteEnd(error)) // evaluated before the stack is unwound
        {
            throw;
        }
    }

    void Keep(string line)
    {
        lock (lines)
        {
            lines.Enqueue(line);
            if (lines.Count > LinesKept)
                lines.Dequeue();
        }
    }

    /// <summary>
    /// Saves an error after which the game continues. The player isn't asked about it, but may have noticed something strange.
    /// </summary>
    void KeepFault(string text)
    {
        lock (faults)
        {
            if (faults.Count == MostFaults || !faults.Add(text))
                return;
        }
        try
        {
            var before = SafeFile.Read(last) is { } bytes ? $"\n\n{Encoding.UTF8.GetString(bytes)}" : "";
            Write(last, text, before[..Math.Min(before.Length, MostKept)], isPrecious: false);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // the game continues without the report
        }
    }

    /// <summary>Updates the information about the game and the player. This is only possible on the game thread.</summary>
    void LookAround()
    {
        if (!App.IsRunning)
            return;
        var patches = App.Current.Assets.Source is ResourceManager { Assetbundles.Count: > 0 } ? ", patched" : "";
        game = $"Swingvale {string.Join('.', GameConfig.ClientVersion)}{sources}{patches}, {Device.Info}";
        player = [Account.AccountId, User.NickName];
    }

    bool WriteEnd(Exception error)
    {
        LookAround();
        Write(file, $"{error}");
        return true;
    }

    void Write(string path, string error, string before = "", bool isPrecious = true)
    {
        string happened;
        lock (lines)
            happened = string.Join('\n', lines);
        var time = DateTime.UtcNow.ToString("u", CultureInfo.InvariantCulture);
        var report = HidePlayer($"{game}\n{time}\n{error}\n\n{happened}") + before;
        SafeFile.Write(path, Encoding.UTF8.GetBytes(report), isPrecious);
    }

    /// <summary>
    /// Asks the player whether to send the report of the last crash, if there is one. The question appears only once.
    /// </summary>
    /// <param name="next">Called after the question, or immediately if there is no report.</param>
    public void Ask(Action next)
    {
        hasAsked = true;
        if (SafeFile.Read(file) is not { } bytes)
        {
            next();
            return;
        }
        var report = Encoding.UTF8.GetString(bytes);
        KeepAsked();
        UIManager.Instance.CreateDefaultPopup(
            "", TextOf(SysMessageType.Common_ErrorReport), DefaultPopupUI.ButtonType.YesNo,
            okCallback: () => App.Current.Platform.OpenAddress(MailWith(report)), destroyCallback: next);
    }

    void KeepAsked()
    {
        try
        {
            File.Move(file, last, overwrite: true);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            SafeFile.Delete(file);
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
        return report.Length <= LongestInMail
            ? report
            : $"{report[..(LongestInMail / 2)]}\n…\n{report[^(LongestInMail / 2)..]}";
    }

    string HidePlayer(string report)
    {
        foreach (var secret in (string[])
        [
            Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), Environment.UserName, Environment.MachineName,
            .. player,
        ])
        {
            if (secret.Length > 2 || !Ascii.IsValid(secret)) // short words occur anywhere, but Chinese names have two letters
                report = Regex.Replace(report, WordOf(secret), "…", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
        }
        return report;
    }

    /// <summary>
    /// Returns a pattern that matches a name only as a separate word. Names such as Max or User are also part of identifiers
    /// in the code, which must stay readable.
    /// </summary>
    static string WordOf(string name) => $"(?<![a-z]){Regex.Escape(name)}(?![a-z])";
}
