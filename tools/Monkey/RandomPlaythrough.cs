/*
 * Plays one seeded run of random actions and returns the problems it met. Play calls PlayAll,
 * which starts the game again and again until the time is used up; the temporary folder, the clock
 * and the local players outlast each start, so a later game meets what an earlier one left. Within
 * a start, actions are drawn by weight, and Find and Note together tie each problem to the latest
 * actions. An instance serves for one call of Play, which deletes the folder at its end.
 */
using Engine;
using Microsoft.Extensions.Time.Testing;
using Tamrik;

/// <summary>Plays the game at random, starting at the title screen. All random choices depend on the seed.</summary>
sealed class RandomPlaythrough
{
    /// <summary>Duration in seconds of game time.</summary>
    public const float Length = 20 * 60;

    const int ReportedActions = 12;

    readonly int seed;
    readonly TextWriter? log;
    readonly MonkeyPlayer monkey;
    readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 5, 1, 12, 0, 0, TimeSpan.Zero));
    readonly LocalProfileList localPlayers = new();
    readonly string folder = Directory.CreateTempSubdirectory("monkey").FullName;
    readonly List<FoundProblem> findings = [];
    readonly Queue<string> lastActions = [];

    readonly List<(string What, string Details)> waiting = [];

    float time;
    /// <summary>
    /// True only while an action runs. Find then queues its reports in waiting, and the next Note
    /// delivers them.
    /// </summary>
    bool isBusy;

    bool hasTutorial;

    public RandomPlaythrough(int seed, TextWriter? log = null)
    {
        (this.seed, this.log) = (seed, log);
        monkey = new(seed, folder, Find);
    }

    /// <summary>The template paths of all screens and widgets that were seen after an action.</summary>
    public HashSet<string> Seen { get; } = [];

    Random Chance => monkey.Random;

    public IReadOnlyList<FoundProblem> Play()
    {
        try
        {
            PlayAll();
        }
        catch (Exception error)
        {
            // With the flag still set, Find would queue this report, and no Note would follow to
            // deliver it.
            isBusy = false;
            Find($"The game has failed: {FirstLine(error.Message)}", error.ToString());
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
        return findings;
    }

    void PlayAll()
    {
        // Two runs in three begin with progress, made in a game that is closed again before the
        // first real start. The tutorial is possible only in the others, so in one run out of six.
        if (Chance.Next(3) > 0)
        {
            using var game = Start();
            game.EnterLobby();
            monkey.GiveProgress(game);
        }
        else
        {
            hasTutorial = Chance.Next(2) == 0;
        }
        while (time < Length)
            PlayUntilClosed();
    }

    OnlinePlayer Start() => new(new()
    {
        Preferences = new FilePreferences(monkey.Settings),
        AccountsFile = monkey.Accounts,
        Saving = monkey.Disk.Save,
        FilesFolder = Path.Combine(folder, "files"),
        Seed = Chance.Next(),
        Clock = clock,
        HasTutorial = hasTutorial,
        LocalPlayers = localPlayers,
    });

    void PlayUntilClosed()
    {
        // The first start is spared. Later, files are damaged only between two games, when none
        // has them open.
        if (time > 0 && Chance.Next(3) == 0)
            Damage();
        Note("start the game");
        monkey.Disk.IsFull = false;
        var player = Start();
        try
        {
            player.App.Scenes.Load("Title");
            // The connection draws from its own generator, so the number of requests doesn't shift
            // the later choices of actions.
            using var session = new MonkeySession(player, monkey) { Connection = new(new Random(Chance.Next()), clock) };
            Play(session);
        }
        catch (Exception error)
        {
            // A failure ends this game only; PlayAll starts the next one while time is left.
            isBusy = false;
            Find($"{error.GetType().Name}: {FirstLine(error.Message)}", error.ToString());
        }
        monkey.Disk.IsFull = false;
        End(player);
    }

    void Play(MonkeySession session)
    {
        var player = session.Player;
        player.Servers.FaultToInject = request =>
        {
            var fault = session.Connection!.Choose(request);
            if (fault is not null)
                session.NoteSimulatedFault();
            return fault;
        };
        var kinds = session.MakeAll<RandomAction>();
        while (time < Length && !((HeadlessPlatform)player.App.Platform).IsClosed && !session.IsStuck)
        {
            var start = session.Now;
            isBusy = true;
            var action = Choose(kinds).Do();
            isBusy = false;
            // An action's description is known only when it has finished, so this must follow Do.
            // Note then delivers the problems found meanwhile, with this action as the last in
            // their list.
            Note(action);
            player.Run(Chance.NextSingle() * 1.5f);
            // Counts the action and the pause after it, but not the time that AfterAction may
            // take.
            time += (float)(session.Now - start);
            session.AfterAction();
            Seen.UnionWith(player.App.Scenes.ScreenRoot.GetAllInChildren<Widget>().Select(static widget => widget.Template?.Name)
                .OfType<string>());
        }
    }

    RandomAction Choose(IReadOnlyList<RandomAction> kinds)
    {
        var weights = kinds.Select(static kind => kind.Weight).ToArray();
        // The draw is below the sum of the weights, which must be positive. With weights 5, 3 and
        // 2, a draw of 6 leaves 1 after the first and -2 after the second, so the second is
        // chosen. A weight of 0 is never chosen.
        var left = Chance.Next(weights.Sum());
        var choice = 0;
        while ((left -= weights[choice]) >= 0)
            choice++;
        return kinds[choice];
    }

    /// <summary>Damages or deletes one of the player's files, as a faulty disk would.</summary>
    void Damage()
    {
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        var file = files[Chance.Next(files.Length)];
        FileDamageSimulator.Apply(file, Chance);
        Note($"damage {Path.GetFileName(file)}");
    }

    void End(OnlinePlayer player)
    {
        try
        {
            player.Servers.Store.Check();
            player.Dispose();
        }
        catch (Exception error)
        {
            Find($"Closing the game has failed: {FirstLine(error.Message)}", error.ToString());
        }
    }

    /// <summary>Reports a problem. If an action is running, the report is delayed until it can include this action.</summary>
    void Find(string what, string details)
    {
        if (isBusy)
        {
            waiting.Add((what, details));
            return;
        }
        // The actions are copied, because the queue goes on changing after the report.
        var finding = new FoundProblem(seed, time, what, details, [.. lastActions]);
        findings.Add(finding);
        log?.WriteLine(finding);
    }

    void Note(string action)
    {
        lastActions.Enqueue(action);
        if (lastActions.Count > ReportedActions)
            lastActions.Dequeue();
        log?.WriteLine($"{time,7:0.0}  {action}");
        // Needs isBusy to be false, or Find would add to the list that is being enumerated here.
        foreach (var (what, details) in waiting)
            Find(what, details);
        waiting.Clear();
    }

    static string FirstLine(string text) => text.Split('\n')[0].Trim();
}
