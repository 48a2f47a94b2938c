using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>
/// Notes why the game had to end, for the player to send to us if they like. The report holds what happened last, and nothing by
/// which they could be known: no names, no folders of theirs, no keys.
/// </summary>
/// <param name="folder">Where the report lies until the next start.</param>
public sealed class CrashReports(string folder)
{
    const int LinesKept = 30;

    /// <summary>Mail programs don't take longer addresses.</summary>
    const int LongestInMail = 1500;

    readonly Queue<string> lines = [];
    readonly string file = Path.Combine(folder, "error-report.txt");

    /// <summary>Listens to what goes on, from any thread.</summary>
    public void Listen() => Log.Written += (level, text) => Keep($"{level}: {text}");

    /// <summary>Notes what the player does, so that the report tells what led to the fault.</summary>
    public void TrackEvent(string what) => Keep($"Event: {what}");

    /// <summary>
    /// Runs the game, from before its window opens. Should it break, the report is written while all of it is still there.
    /// </summary>
    /// <param name="isKnown">Trouble that the player is told of otherwise, and that isn't the game's fault.</param>
    /// <returns>What the game returns.</returns>
    public int Watch(Func<int> game, Func<Exception, bool> isKnown)
    {
        try
        {
            return game();
        }
        catch (Exception error) when (!isKnown(error) && Write(error)) // asked before anything is put away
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

    bool Write(Exception error)
    {
        string[] last;
        lock (lines)
            last = [.. lines];
        var report = string.Join('\n',
            App.IsRunning ? $"Swingvale {string.Join('.', GameConfig.ClientVersion)}, {Device.Info}"
                : $"Swingvale, before it began, {Device.OsVersion}",
            DateTime.UtcNow.ToString("u", CultureInfo.InvariantCulture),
            error.ToString(),
            "",
            string.Join('\n', last));
        SafeFile.Write(file, System.Text.Encoding.UTF8.GetBytes(HidePlayer(report)));
        return true;
    }

    /// <summary>Asks about the report of the last run, if there is one. It is gone then, whatever the answer.</summary>
    /// <param name="next">Runs when there is nothing to ask, or nothing more.</param>
    public void Ask(Action next)
    {
        if (SafeFile.Read(file) is not { } bytes)
        {
            next();
            return;
        }
        var report = System.Text.Encoding.UTF8.GetString(bytes);
        SafeFile.Delete(file);
        UIManager.Instance.CreateDefaultPopup(
            "", TextOf(SysMessageType.Common_ErrorReport), DefaultPopupUI.ButtonType.YesNo,
            okCallback: () => App.Current.Platform.OpenAddress(MailWith(report)), destroyCallback: next);
    }

    static string MailWith(string report) =>
        $"mailto:{GameConfig.Settings.Addresses.Support}?subject={Uri.EscapeDataString("[Swingvale Error]")}"
        + $"&body={Uri.EscapeDataString(Shorten(report))}";

    /// <summary>What broke stands at the beginning, what happened last at the end: the middle can be spared.</summary>
    static string Shorten(string report) => report.Length <= LongestInMail
        ? report
        : $"{report[..(LongestInMail / 2)]}\n…\n{report[^(LongestInMail / 2)..]}";

    static string HidePlayer(string report)
    {
        string[] known = App.IsRunning ? [Account.AccountId, User.NickName] : [];
        foreach (var secret in (string[])
        [
            Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), Environment.UserName, Environment.MachineName,
            .. known,
        ])
        {
            if (secret.Length > 2) // shorter ones are parts of common words
                report = report.Replace(secret, "…", StringComparison.OrdinalIgnoreCase);
        }
        return report;
    }
}
