using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>
/// Several games on one set of servers, stepped side by side: time goes on for all of them, and only when no message is on its
/// way.
/// </summary>
public sealed class Company : IDisposable
{
    /// <summary>A slow computer's pace: nobody looks, and several games take their time.</summary>
    internal const float Frame = 1f / 30;

    readonly List<Companion> companions = [];
    readonly string accounts = Path.GetTempFileName();
    readonly int seed;

    public Company(int seed = 1)
    {
        this.seed = seed;
        Servers = OpenServers();
    }

    public FakeTimeProvider Clock { get; } = new();

    /// <summary>What the servers said about matches, and what they complained about.</summary>
    public ServerNotes Notes { get; } = new();

    public LocalServers Servers { get; private set; }

    /// <summary>The servers have gone, and nobody has started them again.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Seconds on the clock that all share.</summary>
    public double Now => Clock.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>Another game begins, at the title.</summary>
    public Companion Join(CompanionOptions options)
    {
        var companion = new Companion(this, options);
        companions.Add(companion);
        return companion;
    }

    /// <summary>One frame for everybody who is awake.</summary>
    public void Step()
    {
        Settle(); // what the games have said reaches the servers in their old time
        Clock.Advance(TimeSpan.FromSeconds(Frame));
        Settle();
        foreach (var companion in companions.ToArray())
            companion.Live();
    }

    /// <summary>Whoever has the servers closes their game.</summary>
    public void CloseServers()
    {
        Servers.Dispose();
        IsClosed = true;
    }

    /// <summary>They start again, with the same accounts and at another address.</summary>
    public void ReopenServers()
    {
        if (!IsClosed)
            CloseServers();
        Servers = OpenServers();
        IsClosed = false;
    }

    public void Dispose()
    {
        foreach (var companion in companions.ToArray())
            companion.Dispose();
        if (!IsClosed)
            CloseServers();
        File.Delete(accounts);
    }

    internal void SeeOff(Companion companion) => companions.Remove(companion);

    LocalServers OpenServers() => new(new()
    {
        ContentFolder = GameFiles.Folder,
        Settings = GameFiles.Settings,
        AccountsFile = accounts,
        Clock = Clock,
        Seed = seed,
        Log = Notes,
        SkipsLessons = true,
    });

    /// <summary>What one says, others hear: once more for those who were asked first.</summary>
    void Settle()
    {
        if (IsClosed)
            return;
        for (var round = 0; round < 2; round++)
        {
            foreach (var companion in companions)
            {
                if (!companion.IsAway)
                    companion.Settle();
            }
        }
    }
}
