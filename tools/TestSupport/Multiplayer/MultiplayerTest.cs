using Engine;
using Microsoft.Extensions.Time.Testing;
using SwingvaleTable;

/// <summary>Tests that all players see the same match, even if some of their games are disrupted.</summary>
public sealed class MultiplayerTest : IDisposable
{
    /// <summary>Length of a frame, in seconds. It is long because nothing is shown and several games run at once.</summary>
    const float Frame = 1f / 20;

    /// <summary>Maximum duration of each part of the test, in seconds of game time.</summary>
    const double MaxDuration = 900;

    /// <summary>Time for which the other games continue after the servers have closed, in seconds.</summary>
    const double TimeAfterClosing = 60;

    readonly GameMode mode;
    readonly BaseballStadium park;
    readonly ServerLogCollector log = new();
    readonly string folder = Directory.CreateTempSubdirectory("company").FullName;
    readonly MultiplayerTestSession group;
    readonly List<TestedPlayer> players = [];
    readonly Random random;
    double closedAt;

    public MultiplayerTest(GameMode mode, int seed, IReadOnlyList<(MatchDisruption Event, MatchPhase When)> events)
    {
        (this.mode, random) = (mode, new(seed));
        var parks = MatchStarter.ParksOf(mode).FindAll(static park => park.StadiumId != MatchStarter.MastersFinalPark.StadiumId);
        park = parks[(seed - 1) % parks.Count];
        var clock = new FakeTimeProvider();
        group = new(clock, new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            AccountsFile = Path.Combine(folder, "accounts.db"),
            Clock = clock,
            Seed = seed,
            Log = log,
            SkipsTutorial = true,
        });
        foreach (var (place, (playerEvent, when)) in events.Index())
        {
            var computer = new OnlinePlayerOptions
            {
                Group = group,
                Seed = seed + place,
                Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts, CollectsDrawList = false },
            };
            var name = $"Player{(char)('A' + place)}";
            players.Add(new(name, computer, playerEvent, when, random.NextDouble() * LatestIn(when))
            {
                Person = Start(name, computer),
            });
        }
    }

    public List<string> Faults { get; } = [];

    public List<string> Log { get; } = [];

    /// <summary>Number of planned disruptions that have happened. Some can't happen if a match skips their phase.</summary>
    public int AppliedEvents { get; private set; }

    /// <summary>Whether any player has hit a ball. Otherwise all matches look the same and there is nothing to compare.</summary>
    public bool HasHits => players.Exists(static player => player.HasHit);

    public void Play()
    {
        try
        {
            PlayAll();
        }
        catch (TimeoutException)
        {
            Faults.Add("The test was stopped by a timeout.");
        }
        Faults.AddRange(log.Faults);
    }

    public void Dispose()
    {
        group.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static AutomaticMatchPlayer Start(string name, OnlinePlayerOptions computer)
    {
        var game = new OnlinePlayer(computer);
        game.App.Scenes.Load("Title");
        return new(game, name);
    }

    /// <summary>Returns the latest time for a disruption in a phase, in seconds after the start of the phase.</summary>
    static double LatestIn(MatchPhase moment) => moment switch
    {
        MatchPhase.Batting => 75,
        MatchPhase.Ending => 10,
        MatchPhase.Starting => 5,
        _ => 1.5,
    };

    void PlayAll()
    {
        PlayUntil(static player => player.Person.IsDone, "enter the lobby");
        players.ForEach(Equip);
        var maxDelay = random.Next(3); // the players start within this many seconds
        foreach (var player in players)
        {
            player.Gold = MatchResultComparer.Find(group, player.Person).Wallet.AllGold;
            player.IsFree = player.Event == MatchDisruption.None;
            player.Person = new(player.Person.Game, player.Name, mode, random.Next(), random.NextDouble() * maxDelay)
            {
                Park = park,
                AsksForRematches = players.Exists(static player => player.When == MatchPhase.Rematch),
            };
        }
        PlayUntil(static player => player.IsBack, "return to the lobby", ApplyEvent);
        if (group.IsClosed)
        {
            group.ReopenServers();
            players.ForEach(RestartGame);
            PlayUntil(static player => player.Person.IsDone, "return after the restart");
        }
        var comparer = new MatchResultComparer(group, log, park);
        foreach (var player in players)
            comparer.Compare($"{player}", player.Person, player.Gold, () => group.Step(Frame));
        comparer.Compare([.. players.SelectMany(static player => player.Ends.Concat(player.Person.Results))]);
        comparer.Compare(
            [.. players.Where(static player => player.Event == MatchDisruption.None).Select(static player => player.Person)]);
        Faults.AddRange(comparer.Faults);
        Log.AddRange(comparer.Log);
        Log.AddRange(players.Select(static player =>
            $"{player} has seen these messages: {string.Join(" | ", player.Words.Concat(player.Person.DialogTexts))}"));
    }

    /// <summary>Gives a player random equipment and a random number of trophies.</summary>
    void Equip(TestedPlayer player)
    {
        var game = player.Person.Game;
        game.App.Activate();
        game.EquipAtRandom(random);
        game.Change(account =>
        {
            var parks = MatchStarter.ParksOf(GameMode.PVP);
            foreach (var other in parks)
                account.Parks.Trophies.TryAdd(other.StadiumId, other.MaxTrophy / 2);
            var own = mode == GameMode.PVP ? park : parks[0];
            account.Parks.Trophies[own.StadiumId] = Math.Clamp(random.Next(-own.MaxTrophy, 2 * own.MaxTrophy), 0, own.MaxTrophy);
        });
    }

    void PlayUntil(Func<TestedPlayer, bool> isOver, string aim, Action<TestedPlayer>? eachFrame = null)
    {
        for (var end = group.Now + MaxDuration; !players.TrueForAll(IsOver);)
        {
            if (group.Now > end)
            {
                foreach (var player in players.Where(player => !IsOver(player)))
                    Faults.Add($"{player} doesn't {aim} in time: {player.Person.Place}.");
                throw new TimeoutException();
            }
            if (eachFrame is not null)
                players.ForEach(eachFrame);
            group.Step(Frame);
            foreach (var player in players)
                Faults.AddRange(player.Person.TakeFaults().Select(fault => $"{player}: {fault}"));
        }

        bool IsOver(TestedPlayer player) =>
            group.IsClosed ? group.Now > closedAt + TimeAfterClosing : player.Person.Ask(() => isOver(player));
    }

    /// <summary>Applies a player's <see cref="MatchDisruption"/> in the chosen phase, and brings the player back later.</summary>
    void ApplyEvent(TestedPlayer player)
    {
        var script = player.Person;
        if (player.ReturnsAt <= group.Now && !group.IsClosed)
        {
            player.ReturnsAt = double.MaxValue;
            if (script.Game.IsAsleep)
                script.Game.IsAsleep = false;
            else
                RestartGame(player);
        }
        if (player.IsFree || script.Phase != player.When || script.TimeInPhase < player.Delay)
            return;
        player.IsFree = true;
        AppliedEvents++;
        Log.Add($"{player} after {script.TimeInPhase:0.0} s");
        script.Game.App.Activate();
        RunEvent(player, script);
    }

    void RunEvent(TestedPlayer player, AutomaticMatchPlayer script)
    {
        switch (player.Event)
        {
            case MatchDisruption.LosesConnection:
                NetworkIdleWaiter.OfMatch?.Close();
                break;
            case MatchDisruption.SleepsBriefly or MatchDisruption.SleepsLong:
                script.Game.IsAsleep = true;
                player.ReturnsAt = group.Now + (player.Event == MatchDisruption.SleepsLong ? 100 : 30);
                break;
            case MatchDisruption.IsKilled:
                NetworkIdleWaiter.OfMatch?.Close();
                End(player);
                break;
            case MatchDisruption.ClosesTheGame:
                End(player);
                break;
            case MatchDisruption.ClosesTheServers:
                End(player);
                group.CloseServers();
                closedAt = group.Now;
                break;
            case MatchDisruption.LogsInElsewhere:
                script.Game.LogInElsewhere();
                break;
            case MatchDisruption.SetsTheClock:
                script.Game.DateError = TimeSpan.FromHours(1);
                break;
            case MatchDisruption.GoesBack:
                script.GoBack();
                break;
        }
    }

    void End(TestedPlayer player)
    {
        player.Keep();
        player.Person.Game.Dispose();
        player.ReturnsAt = group.Now + (random.NextDouble() * 100);
    }

    void RestartGame(TestedPlayer player)
    {
        if (!player.Person.Game.App.IsQuitting)
        {
            player.Keep();
            player.Person.Game.Dispose();
        }
        player.Person = Start(player.Name, player.Computer);
    }

    /// <summary>One of the players, whose game can be restarted during the test.</summary>
    sealed record TestedPlayer(string Name, OnlinePlayerOptions Computer, MatchDisruption Event, MatchPhase When, double Delay)
    {
        bool hasHit;

        public required AutomaticMatchPlayer Person { get; set; }

        /// <summary>Whether this player's disruption has already happened. Also true if none was planned.</summary>
        public bool IsFree { get; set; }

        public double ReturnsAt { get; set; } = double.MaxValue;

        /// <summary>The player's gold before the match.</summary>
        public long Gold { get; set; }

        public List<DisplayedMatchResult> Ends { get; } = [];

        public List<string> Words { get; } = [];

        public bool HasHit => hasHit || Person.HasHit;

        public bool IsBack => ReturnsAt == double.MaxValue && Person.IsDone;

        /// <summary>Saves the results and messages that the player has seen, because the game is about to be closed.</summary>
        public void Keep()
        {
            Ends.AddRange(Person.Results);
            Words.AddRange(Person.DialogTexts);
            hasHit |= Person.HasHit;
        }

        public override string ToString() => Event == MatchDisruption.None ? Name : $"{Name} ({Event}, {When})";
    }
}
