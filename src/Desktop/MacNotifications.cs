using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>
/// Shows notifications on macOS by running a script. They belong to the system's script editor, so a click on them doesn't open
/// the game, and the game can't remove them.
/// </summary>
public sealed class MacNotifications : IDesktopNotifier
{
    public event Action Clicked
    {
        add { }
        remove { }
    }

    public async Task Show(ScheduledNotification reminder)
    {
        try
        {
            // The texts are passed as arguments, so that they can't be executed as part of the script.
            const string show = "display notification (item 2 of argv) with title (item 1 of argv)";
            string[] script = ["-e", "on run argv", "-e", show, "-e", "end run"];
            using var process = Process.Start(new ProcessStartInfo("osascript", [.. script, reminder.Title, reminder.Text]))!;
            await process.WaitForExitAsync().ConfigureAwait(false);
        }
        catch (Win32Exception error)
        {
            Log.Info($"A notification couldn't be shown: {error.Message}");
        }
    }

    public void Remove(int id)
    {
    }

    public Task RemoveAll() => Task.CompletedTask;

    public void Dispose()
    {
    }
}
