using System.Diagnostics;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Text;

namespace Desktop;

/// <summary>
/// One game at a time on the same accounts. Whoever starts another one is led to the first, with the address that it was
/// started by.
/// </summary>
public sealed class OneGame : IDisposable
{
    const int LongestAddress = 2048;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>A game that opens or closes takes less, even on a slow computer.</summary>
    static readonly TimeSpan longestChange = TimeSpan.FromSeconds(30), step = TimeSpan.FromSeconds(0.1);

    readonly FileStream mark;
    readonly string[] doors;
    readonly CancellationTokenSource end = new();
    Task listening = Task.CompletedTask;

    OneGame(FileStream mark, string[] doors) => (this.mark, this.doors) = (mark, doors);

    /// <param name="files">The folder with the accounts.</param>
    /// <param name="address">What this start was asked for, or nothing.</param>
    /// <returns>
    /// None when a game runs already: it has been told. One that is still opening is told as soon as it listens, and one that
    /// is just closing makes room.
    /// </returns>
    /// <exception cref="TimeoutException">
    /// The one that runs can't be told: it hangs, or the player is logged in twice, and it runs on the other screen or computer.
    /// </exception>
    public static OneGame? Begin(string files, string address)
    {
        var doors = DoorsOf(files);
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < longestChange; Thread.Sleep(step))
        {
            if (Mark.Take(MarkOf(files)) is { } mark)
                return new(mark, doors);
            if (doors.Any(door => TryCall(door, address)))
            {
                Console.WriteLine("Swingvale is open already, and comes to the front."); // to whoever types the command again
                return null;
            }
        }
        throw new TimeoutException("The game that runs doesn't answer.");
    }

    /// <summary>Hears of other starts from now on.</summary>
    /// <param name="called">Gets their addresses, or empty texts. Not on the game's thread.</param>
    public void Listen(Action<string> called) => listening = Hear(called);

    /// <summary>The game is closing: nobody would see what another start asks for.</summary>
    public void StopListening()
    {
        end.Cancel();
        listening.Wait(patience);
    }

    /// <summary>For those who only want to know.</summary>
    public static bool IsRunning(string files) => Mark.IsTaken(MarkOf(files));

    public void Dispose()
    {
        StopListening();
        mark.Dispose();
        end.Dispose();
    }

    static string MarkOf(string files) => Path.Combine(files, "running");

    /// <summary>
    /// One in the player's own folder, where nobody else can put anything in the way, and one among the system's for folders that
    /// can't have any: a door has no long path, and some network drives know none. Each screen has its own, since nobody sees a
    /// window that comes to the front on another.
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
    /// Its number, such as 1 for ":1" and ":1.0": programs of one desktop may be told either. The first one has none.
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
                Engine.Log.Info($"A second start can't reach this one: {error.Message}");
                await Task.Delay(patience, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }
    }
}
