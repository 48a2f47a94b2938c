using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>
/// The notices of macOS, by the scripts that come with it. They belong to the system's own script program: a click doesn't lead
/// to the game, and none can be taken back.
/// </summary>
public sealed class MacNotes : INotes
{
    public event Action Clicked
    {
        add { }
        remove { }
    }

    public async Task Show(Reminder reminder)
    {
        try
        {
            // The words come as arguments, so nothing in them can be taken for a script.
            const string show = "display notification (item 2 of words) with title (item 1 of words)";
            string[] script = ["-e", "on run words", "-e", show, "-e", "end run"];
            using var teller = Process.Start(new ProcessStartInfo("osascript", [.. script, reminder.Title, reminder.Text]))!;
            await teller.WaitForExitAsync().ConfigureAwait(false);
        }
        catch (Win32Exception error)
        {
            Log.Info($"A notice couldn't be shown: {error.Message}");
        }
    }

    public void TakeBack(int id)
    {
    }

    public Task TakeBackAll() => Task.CompletedTask;

    public void Dispose()
    {
    }
}
