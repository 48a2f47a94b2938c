using System.Diagnostics;
using System.IO.MemoryMappedFiles;
using Server;

/// <summary>Servers in a separate process that can be killed.</summary>
public sealed class ServerProcess : IDisposable
{
    public const string Command = "victim";

    /// <summary>The date on the servers' clock. No sale ends on this day, because purchases can fail when a sale ends.</summary>
    static readonly DateTimeOffset quietDay = new(2030, 1, 16, 12, 0, 0, TimeSpan.Zero);

    readonly Process process;
    readonly MemoryMappedFile markerFile;
    readonly MemoryMappedViewAccessor view;

    /// <param name="markFile">A file with one byte that shows whether a transaction is open, even after a kill.</param>
    public ServerProcess(string accounts, string markFile)
    {
        File.WriteAllBytes(markFile, [0]);
        markerFile = MemoryMappedFile.CreateFromFile(markFile, FileMode.Open);
        view = markerFile.CreateViewAccessor(0, 1);
        process = ChildProcessStarter.Start(Command, accounts, markFile);
        Gate = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The servers didn't start.");
    }

    public string Gate { get; }

    public bool IsInTransaction => view.ReadBoolean(0);

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited)
            Kill();
        process.Dispose();
        view.Dispose();
        markerFile.Dispose();
    }

    /// <summary>Runs the servers, in the process that will be killed.</summary>
    internal static void RunServers(string accounts, string markerFile)
    {
        using var file = MemoryMappedFile.CreateFromFile(markerFile, FileMode.Open);
        using var view = file.CreateViewAccessor(0, 1);
        using var servers = new LocalServers(
            new()
            {
                ContentFolder = GameFiles.Folder,
                Settings = GameFiles.Settings,
                AccountsFile = accounts,
                Clock = new WrongDateClock(TimeProvider.System) { Error = quietDay - DateTimeOffset.UtcNow },
            },
            isOpen => view.Write(0, isOpen));
        Console.WriteLine(servers.GateAddress);
        Thread.Sleep(Timeout.Infinite);
    }
}
