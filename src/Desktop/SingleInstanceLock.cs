using System.Diagnostics;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Text;

namespace Desktop;

/// <summary>
/// Prevents two running games from using the same accounts. If the player starts the game again, for example by clicking on one
/// of its links, the running game comes to the front and opens the link.
/// </summary>
public sealed class SingleInstanceLock : IDisposable
{
    const int MaxLinkBytes = 2048;
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(2);

    /// <summary>Maximum time to wait until another running game responds or closes.</summary>
    static readonly TimeSpan maxWait = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Pause between two attempts to take the lock, and maximum duration of an attempt to connect to the running game.
    /// </summary>
    static readonly TimeSpan retryInterval = TimeSpan.FromSeconds(0.1);

    readonly FileStream fileLock;
    readonly string[] pipeNames;
    readonly CancellationTokenSource cancellation = new();
    Task listening = Task.CompletedTask;

    SingleInstanceLock(FileStream fileLock, string[] pipeNames) => (this.fileLock, this.pipeNames) = (fileLock, pipeNames);

    /// <summary>
    /// Takes the lock for a folder with accounts. If a running game already uses the folder, returns null. That game then comes
    /// to the front and opens the link with which this program was started.
    /// </summary>
    /// <param name="files">The folder with the accounts.</param>
    /// <param name="link">The link, or an empty string if the program was started without one.</param>
    /// <exception cref="TimeoutException">
    /// Thrown if the running game doesn't respond. It may have frozen, or run on another display or computer.
    /// </exception>
    public static SingleInstanceLock? AcquireOrNotify(string files, string link)
    {
        var pipeNames = GetPipeNames(files);
        for (var stopwatch = Stopwatch.StartNew(); stopwatch.Elapsed < maxWait; Thread.Sleep(retryInterval))
        {
            if (LockFile.AcquireOrNull(GetLockPath(files)) is { } fileLock)
                return new(fileLock, pipeNames);
            if (pipeNames.Any(pipeName => TryNotify(pipeName, link)))
            {
                Console.WriteLine("Swingvale is open already, and comes to the front.");
                return null;
            }
        }
        throw new TimeoutException("The running game doesn't respond.");
    }

    /// <summary>Starts to receive a message each time the player starts the game again.</summary>
    /// <param name="notified">Called on another thread, with the link that was opened or an empty string.</param>
    public void Listen(Action<string> notified) => listening = ReceiveLinks(notified);

    /// <summary>Stops receiving messages about further starts, because a closing game can't react to them.</summary>
    public void StopListening()
    {
        cancellation.Cancel();
        listening.Wait(timeout);
    }

    /// <summary>Returns whether a running game uses this folder for its accounts.</summary>
    public static bool IsRunning(string files) => LockFile.IsLocked(GetLockPath(files));

    public void Dispose()
    {
        StopListening();
        fileLock.Dispose();
        cancellation.Dispose();
    }

    static string GetLockPath(string files) => Path.Combine(files, "running");

    /// <summary>
    /// Returns the names of the pipes through which a running game receives links. The preferred pipe is a file in the folder
    /// with the accounts, where other users can't block it. The other pipe is used if such a file isn't possible: on Windows, on
    /// some disks, and in folders with long paths.
    /// </summary>
    static string[] GetPipeNames(string files)
    {
        const int longestPath = 100;
        var folder = Path.GetFullPath(files);
        var ownName = Path.Combine(folder, "door" + DisplayNumber);
        var common = $"swingvale-{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(folder)):x}{DisplayNumber}";
        return !OperatingSystem.IsWindows() && Encoding.UTF8.GetByteCount(ownName) <= longestPath ? [ownName, common] : [common];
    }

    /// <summary>
    /// The number of the X display, such as "1" for ":1.0". Empty for display 0 and on systems without X. Each display has its
    /// own pipes, because players can't see a window on another display.
    /// </summary>
    static string DisplayNumber => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { } display
        ? display.Split(':')[^1].Split('.')[0].TrimStart('0') : "";

    static bool TryNotify(string pipeName, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", pipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(retryInterval);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or SocketException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    async Task ReceiveLinks(Action<string> notified)
    {
        var buffer = new byte[MaxLinkBytes];
        var index = 0;
        while (!cancellation.IsCancellationRequested)
        {
            try
            {
                await using var pipe = new NamedPipeServerStream(
                    pipeNames[index], PipeDirection.In, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(cancellation.Token).ConfigureAwait(false);
                var length = await pipe.ReadAtLeastAsync(buffer, buffer.Length, throwOnEndOfStream: false, cancellation.Token)
                    .ConfigureAwait(false);
                notified(Encoding.UTF8.GetString(buffer, 0, length));
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (Exception error) when (error is IOException or SocketException or UnauthorizedAccessException)
            {
                index = (index + 1) % pipeNames.Length;
                if (index != 0)
                    continue;
                Engine.Log.Info($"A second start of the game can't notify this one: {error.Message}");
                await Task.Delay(timeout, cancellation.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }
    }
}
