using Engine;
using Tamrik;

/// <summary>What somebody brings along who plays on the servers of a <see cref="Company"/>.</summary>
public sealed record CompanionOptions
{
    public string Name { get; init; } = "Pip";

    /// <summary>What their computer remembers.</summary>
    public IPreferenceStore Preferences { get; init; } = new MemoryPreferences();

    public int Seed { get; init; } = 1;
}

/// <summary>One game of several that share their servers and their time.</summary>
public sealed class Companion : TestGame
{
    readonly Company company;
    readonly WrongClock computer;

    internal Companion(Company company, CompanionOptions options) : this(company, options, new(company.Clock))
    {
    }

    Companion(Company company, CompanionOptions options, WrongClock computer) : base(
        new Surroundings
        {
            Clock = computer,
            Random = new Random(options.Seed),
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts },
            Assets = GameFiles.Assets,
            Preferences = options.Preferences,
            HasWorkers = false,
        },
        tables: null)
    {
        (this.company, this.computer, Options) = (company, computer, options);
        GameConfig.SetGate(company.Servers.GateAddress);
        Tables.LoadGameFiles();
        App.Scenes.Load("Title");
    }

    public CompanionOptions Options { get; }

    /// <summary>What the player does in each frame.</summary>
    public Action? Act { get; set; }

    /// <summary>The computer sleeps: its lines stand, and nothing runs.</summary>
    public bool IsAway { get; set; }

    /// <summary>By how much somebody has set the computer's date wrong.</summary>
    public TimeSpan DateError
    {
        set => computer.Error = value;
    }

    public double Now => company.Now;

    /// <summary>A match has begun with the player, whose game may not have heard of it yet.</summary>
    public bool IsAwaited => !company.IsClosed && company.Servers.Matches.MatchWith(User.Suid) is not null;

    /// <summary>The same player sits down at another computer.</summary>
    public void LogInElsewhere()
    {
        using var other = Caller.Connect(GameFiles.Settings, company.Servers.GateAddress).GetAwaiter().GetResult();
        other.LogIn(Account.AccountId).GetAwaiter().GetResult();
    }

    internal void Live()
    {
        if (IsAway)
            return;
        App.Activate();
        Act?.Invoke();
        if (!App.IsQuitting)
            App.Step(Company.Frame);
    }

    internal void Settle()
    {
        App.Activate();
        ServerLines.Settle(App, company.Servers);
    }

    protected override void Step()
    {
        company.Step();
        App.Activate();
    }

    protected override void Disposing() => company.SeeOff(this);
}
