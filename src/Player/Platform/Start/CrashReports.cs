using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace Tamrik;

/// <summary>
/// Notes what went wrong, for the player to send to us if they like. The report holds what happened last, and nothing by which
/// they could be known: no names, no folders of theirs, no keys.
/// </summary>
/// <param name="folder">
/// Here lies why the game had to end, until the next start asks about it. That stays afterwards, as does what the game could go
/// on after: not everybody has a mail program, and some only write to us once we have asked for it.
/// </param>
public sealed class CrashReports(string folder)
{
    const int LinesKept = 30;

    /// <summary>Mail programs don't take longer addresses.</summary>
    const int LongestInMail = 1500;

    /// <summary>Some come in every frame: none may keep the disk busy.</summary>
    const int MostFaults = 10;

    /// <summary>Letters of earlier reports that stay below a new one: we may still ask for them.</summary>
    const int MostKept = 100_000;

    /// <summary>The sources of this build; empty if nobody knows them.</summary>
    static readonly string sources = typeof(CrashReports).Assembly
        .GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+') is [_, var commit]
        ? $" ({commit[..Math.Min(commit.Length, 10)]})" : "";

    readonly Queue<string> lines = [];
    readonly HashSet<string> faults = [];
    readonly string file = Path.Combine(folder, "error-report.txt"), last = Path.Combine(folder, "last-error.txt");
    string game = $"Swingvale{sources}, before it began, {Device.OsVersion}";
    string[] player = [];
    bool hasAsked;

    /// <summary>A report that no start may ever ask about, since the game didn't get that far itself.</summary>
    public string? Unasked => !hasAsked && File.Exists(file) ? file : null;

    /// <summary>Listens to what goes on, from any thread.</summary>
    public void Listen()
    {
        Log.Written += (level, text) =>
        {
            Keep($"{level}: {text}");
            if (level == LogLevel.Error)
                KeepFault(text);
        };
        // Those of the game's own thread are written before this, while all of it is still there.
        AppDomain.CurrentDomain.UnhandledException += (_, end) =>
        {
            if (!File.Exists(file))
                Write(file, $"{end.ExceptionObject}");
        };
    }

    /// <summary>Notes what the player does, so that the report tells what led to the fault.</summary>
    public void TrackEvent(string what)
    {
        Keep($"Event: {what}");
        LookAround();
    }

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
        catch (Exception error) when (!isKnown(error) && WriteEnd(error)) // asked before anything is put away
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

    /// <summary>The game goes on, and nobody is asked; but the player may have seen something strange.</summary>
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
            // whoever told of the fault has other work
        }
    }

    /// <summary>Other threads than the game's own can't ask who plays.</summary>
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

    /// <summary>Asks about the report of the last run, if there is one; once, whatever the answer.</summary>
    /// <param name="next">Runs when there is nothing to ask, or nothing more.</param>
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

    /// <summary>What broke stands at the beginning, what happened last at the end: the middle can be spared.</summary>
    static string Shorten(string report) => report.Length <= LongestInMail
        ? report
        : $"{report[..(LongestInMail / 2)]}\n…\n{report[^(LongestInMail / 2)..]}";

    string HidePlayer(string report)
    {
        foreach (var secret in (string[])
        [
            Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), Environment.UserName, Environment.MachineName,
            .. player,
        ])
        {
            if (secret.Length > 2 || !Ascii.IsValid(secret)) // "at" stands anywhere, but two Chinese letters are a whole name
                report = Regex.Replace(report, WordOf(secret), "…", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
        }
        return report;
    }

    /// <summary>Many are called Max or User: what the code calls by longer names has to stay readable.</summary>
    static string WordOf(string name) => $"(?<![a-z]){Regex.Escape(name)}(?![a-z])";
}
