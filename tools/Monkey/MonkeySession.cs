/// <summary>A run of the game, with the state that its random actions and problem detectors share.</summary>
sealed class MonkeySession : IDisposable
{
    readonly IReadOnlyList<ProblemDetector> detectors;
    double lastTrouble = double.MinValue;

    public MonkeySession(OnlinePlayer player, MonkeyPlayer monkey)
    {
        (Player, Monkey) = (player, monkey);
        (InputSimulator, Clicks) = (new(player, monkey), new(player));
        detectors = [.. MakeAll<ProblemDetector>().OrderBy(static detector => detector.TakesTime)];
        player.AfterFrame = AfterFrame;
    }

    public OnlinePlayer Player { get; }

    public MonkeyPlayer Monkey { get; }

    public InputSimulator InputSimulator { get; }

    public ClickTracker Clicks { get; }

    /// <summary>Simulates connection faults for all games on the servers. Null in the session of a friend's game.</summary>
    public UnreliableConnection? Connection { get; init; }

    public SimulatedFriend? Friend { get; set; }

    public Random Random => Monkey.Random;

    public double Now => Player.App.Time.RealNow;

    public bool IsStuck { get; set; }

    /// <summary>Whether all lobby pages are being opened for a check. Popups that close meanwhile aren't reported.</summary>
    public bool IsCheckRunning { get; set; }

    /// <summary>Whether to compare the game's data with those of a newly started game at the next opportunity.</summary>
    public bool IsComparisonDue { get; set; }

    /// <summary>Seconds since the last simulated fault. Error messages that appear much later are problems.</summary>
    public double TimeSinceFault => Now - lastTrouble;

    /// <summary>Records that a fault is being simulated, which the game may report as an error.</summary>
    public void NoteSimulatedFault()
    {
        lastTrouble = Now;
        Friend?.Session.NoteSimulatedFault();
    }

    public void Find(string what, string details) =>
        Monkey.Find(Connection is null ? $"{what} (a friend's game)" : what, details);

    /// <summary>Creates an instance of each subclass of a type, in a fixed order.</summary>
    public IReadOnlyList<T> MakeAll<T>() =>
    [
        .. typeof(T).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(type => (T)Activator.CreateInstance(type, this)!),
    ];

    public void AfterAction()
    {
        Player.App.Activate();
        foreach (var error in Player.Errors)
            Find(error.Split('\n')[0].Trim(), error);
        Player.Errors.Clear();
        foreach (var detector in detectors)
            detector.AfterAction();
        if (Friend is null)
            return;
        Friend.Session.AfterAction();
        Player.App.Activate();
    }

    public void Dispose()
    {
        Friend?.Dispose();
        Player.App.Activate();
        foreach (var detector in detectors)
            (detector as IDisposable)?.Dispose();
    }

    void AfterFrame()
    {
        Clicks.Watch();
        foreach (var detector in detectors)
            detector.AfterFrame();
        Friend?.Act();
    }
}
