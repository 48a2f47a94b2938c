using System.Diagnostics;
using System.IO.MemoryMappedFiles;
using Server;

/// <summary>Servers in a process of their own, which is there to be killed.</summary>
public sealed class Victim : IDisposable
{
    public const string Command = "victim";

    /// <summary>Nothing in the lobby ends near it: a sale that did would refuse a purchase, and that would be no fault.</summary>
    static readonly DateTimeOffset quietDay = new(2030, 1, 16, 12, 0, 0, TimeSpan.Zero);

    readonly Process process;
    readonly MemoryMappedFile mark;
    readonly MemoryMappedViewAccessor view;

    /// <param name="accounts">The file that the servers work on.</param>
    /// <param name="markFile">For a byte that outlives the process: whether a transaction is open.</param>
    public Victim(string accounts, string markFile)
    {
        File.WriteAllBytes(markFile, [0]);
        mark = MemoryMappedFile.CreateFromFile(markFile, FileMode.Open);
        view = mark.CreateViewAccessor(0, 1);
        process = OwnProgram.Start(Command, accounts, markFile);
        Gate = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The servers didn't start.");
    }

    public string Gate { get; }

    public bool IsInTransaction => view.ReadBoolean(0);

    /// <summary>Ends it without a warning.</summary>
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
        mark.Dispose();
    }

    /// <summary>What the process does.</summary>
    internal static void Live(string accounts, string mark)
    {
        using var file = MemoryMappedFile.CreateFromFile(mark, FileMode.Open);
        using var view = file.CreateViewAccessor(0, 1);
        using var servers = new LocalServers(
            new()
            {
                ContentFolder = GameFiles.Folder,
                Settings = GameFiles.Settings,
                AccountsFile = accounts,
                Clock = new WrongClock(TimeProvider.System) { Error = quietDay - DateTimeOffset.UtcNow },
            },
            isOpen => view.Write(0, isOpen));
        Console.WriteLine(servers.GateAddress);
        Thread.Sleep(Timeout.Infinite);
    }
}
