using System.Diagnostics;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Text;

namespace Desktop;

/// <summary>
/// Makes sure that only one game uses the same accounts. If the game is started again, the running one comes to the front
/// and receives the link that was opened.
/// </summary>
public sealed class SingleInstance : IDisposable
{
    const int LongestAddress = 2048;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Maximum time to wait while another game opens or closes, and the time between two attempts to notify it.
    /// </summary>
    static readonly TimeSpan longestChange = TimeSpan.FromSeconds(30), step = TimeSpan.FromSeconds(0.1);

    readonly FileStream mark;
    readonly string[] doors;
    readonly CancellationTokenSource end = new();
    Task listening = Task.CompletedTask;

    SingleInstance(FileStream mark, string[] doors) => (this.mark, this.doors) = (mark, doors);

    /// <summary>Takes the lock for a folder with accounts. If a game already runs there, that game is notified instead.</summary>
    /// <param name="files">The folder with the accounts.</param>
    /// <param name="address">The link that has started the program, or an empty string.</param>
    /// <returns>
    /// The lock, or null if a running game was notified. If the other game is still opening or closing, this method waits for it.
    /// </returns>
    /// <exception cref="TimeoutException">
    /// The running game can't be notified. It may have frozen, or run on another screen or computer
    /// on which the player is also logged in.
    /// </exception>
    public static SingleInstance? Begin(string files, string address)
    {
        var doors = DoorsOf(files);
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < longestChange; Thread.Sleep(step))
        {
            if (LockFile.AcquireOrNull(MarkOf(files)) is { } mark)
                return new(mark, doors);
            if (doors.Any(door => TryCall(door, address)))
            {
                // For players who start the game in a terminal.
                Console.WriteLine("Swingvale is open already, and comes to the front.");
                return null;
            }
        }
        throw new TimeoutException("The running game doesn't respond.");
    }

    /// <summary>Starts to receive messages from further starts of the game.</summary>
    /// <param name="called">Called on another thread, with the link that was opened or an empty string.</param>
    public void Listen(Action<string> called) => listening = Hear(called);

    /// <summary>Stops receiving messages. Called when the game is closing, because it can't react to them any more.</summary>
    public void StopListening()
    {
        end.Cancel();
        listening.Wait(patience);
    }

    /// <summary>Returns whether a game is running with this folder. Doesn't notify that game.</summary>
    public static bool IsRunning(string files) => LockFile.IsLocked(MarkOf(files));

    public void Dispose()
    {
        StopListening();
        mark.Dispose();
        end.Dispose();
    }

    static string MarkOf(string files) => Path.Combine(files, "running");

    /// <summary>
    /// Returns the names of the pipes on which the game can be notified. The first is in the player's folder, where other users
    /// can't block it. The second is used if that path is too long or doesn't support pipes. Each screen has separate pipes,
    /// because players can't see a window that comes to the front on another screen.
    /// </summary>
    static string[] DoorsOf(string files)
    {
        const int longestPath = 100;
        var folder = Path.GetFullPath(files);
        var own = Path.Combine(folder, "door" + Screen);
        var common = $"swingvale-{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(folder)):x}{Screen}";
        return !OperatingSystem.IsWindows() && Encoding.UTF8.GetByteCount(own) <= longestPath ? [own, common] : [common];
    }

    /// <summary>
    /// The number of the X display, such as "1" for ":1" and ":1.0", which mean the same. It is empty for
    /// the first display and on other systems.
    /// </summary>
    static string Screen => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { } display
        ? display.Split(':')[^1].Split('.')[0].TrimStart('0') : "";

    static bool TryCall(string door, string address)
    {
        try
        {
            using var line = new NamedPipeClientStream(".", door, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            line.Connect(step);
            line.Write(Encoding.UTF8.GetBytes(address));
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or SocketException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    async Task Hear(Action<string> called)
    {
        var words = new byte[LongestAddress];
        var door = 0;
        while (!end.IsCancellationRequested)
        {
            try
            {
                await using var line = new NamedPipeServerStream(
                    doors[door], PipeDirection.In, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await line.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                var length = await line.ReadAtLeastAsync(words, words.Length, throwOnEndOfStream: false, end.Token)
                    .ConfigureAwait(false);
                called(Encoding.UTF8.GetString(words, 0, length));
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (Exception error) when (error is IOException or SocketException or UnauthorizedAccessException)
            {
                door = (door + 1) % doors.Length;
                if (door != 0)
                    continue;
                Engine.Log.Info($"A second start of the game can't notify this one: {error.Message}");
                await Task.Delay(patience, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }
    }
}
