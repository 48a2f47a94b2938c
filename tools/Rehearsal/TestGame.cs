using System.Diagnostics;
using System.Numerics;
using Engine;

/// <summary>
/// A game without a window, whose time is stepped by hand: the same steps always have the same outcome. An error that it logs
/// fails whoever plays it.
/// </summary>
public class TestGame : IDisposable
{
    public const float Frame = Pace.Usual;

    /// <param name="tables">None: the game loads its own, or there are none.</param>
    public TestGame(Surroundings surroundings, TableManager? tables)
    {
        var random = surroundings.Random == Random.Shared ? new Random(1) : surroundings.Random;
        App = new App(surroundings with { Random = random, HasWorkers = false });
        App.Logged += Remember;
        App.SetService(GameFiles.Settings);
        if (tables is not null)
            App.SetService(tables);
        GameScenes.AddTo(App);
        foreach (var line in MatchLines.Instance.Clients)
            line.ConnectLimit = TimeSpan.FromMinutes(1); // the server is there, however busy the computer
    }

    public App App { get; }

    /// <summary>How quickly the computer draws.</summary>
    public Pace Pace { get; set; } = Pace.All[0];

    /// <summary>Seconds that the frame to come will have taken.</summary>
    public float NextFrame => Pace.LengthOf(App.Time.Frame);

    /// <summary>Everything that went wrong in this game. A test that expects an error takes it out.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Plays frame by frame until the condition holds.</summary>
    /// <param name="atMost">Seconds of game time.</param>
    /// <param name="eachFrame">What the player does.</param>
    public void Play(Func<bool> until, float atMost = 10, Action? eachFrame = null)
    {
        for (double left = atMost; !until();)
        {
            if (left <= 0)
                throw new TimeoutException($"It didn't happen within {atMost} s.{Explain()}");
            eachFrame?.Invoke();
            left -= NextFrame;
            Step();
            ThrowErrors();
        }
    }

    /// <summary>Plays until something has come that takes its own time beside the game, such as a download.</summary>
    /// <param name="eachFrame">What the player does.</param>
    public void Await(Func<bool> until, Action? eachFrame = null)
    {
        const int patience = 5; // in minutes, for the busiest computer
        var watch = Stopwatch.StartNew();
        Play(until, atMost: float.PositiveInfinity, () =>
        {
            if (watch.Elapsed.TotalMinutes > patience)
                throw new TimeoutException($"It hasn't come within {patience} minutes.{Explain()}");
            eachFrame?.Invoke();
            Thread.Sleep(5);
        });
    }

    /// <summary>Lets time go on.</summary>
    public void Run(float seconds)
    {
        for (double left = seconds; left > 1e-5;)
        {
            left -= NextFrame;
            Step();
        }
    }

    /// <summary>A short touch in the middle of the button, and another if it came before anybody could see it.</summary>
    public void Click(Button button)
    {
        const float seeing = 0.7f;
        if (Touch(button))
            return;
        Run(seeing);
        Touch(button);
    }

    /// <param name="press">Seconds until the hand lets go.</param>
    /// <param name="rest">Seconds until it can do something else.</param>
    public void Click(Vector2 place, float press = Frame, float rest = Frame)
    {
        App.Input.Report(1, TouchPhase.Began, place);
        Run(press);
        App.Input.Report(1, TouchPhase.Ended, place);
        Run(rest);
    }

    /// <param name="press">Seconds until the hand lets go.</param>
    public void Strike(Key key, float press = Frame)
    {
        App.Input.ReportKey(key, down: true);
        Run(press);
        App.Input.ReportKey(key, down: false);
    }

    /// <returns>Whether the button went down.</returns>
    bool Touch(Button button)
    {
        var place = button.ScreenPosition;
        App.Input.Report(1, TouchPhase.Began, place);
        Step();
        var isPressed = button.Touch.IsPressed;
        App.Input.Report(1, TouchPhase.Ended, place);
        Step();
        return isPressed;
    }

    public void Dispose()
    {
        App.Dispose();
        Disposing();
        App.Logged -= Remember;
        ThrowErrors();
        GC.SuppressFinalize(this);
    }

    /// <summary>One frame.</summary>
    protected virtual void Step() => App.Step(NextFrame);

    /// <summary>Where the game stands, for the message of a wait in vain.</summary>
    protected virtual string Explain() => "";

    /// <summary>Ends what ran beside the game.</summary>
    protected virtual void Disposing()
    {
    }

    void Remember(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            Errors.Add(text);
    }

    void ThrowErrors()
    {
        if (Errors.Count > 0)
            throw new InvalidOperationException($"The game logged {Errors.Count} errors: {string.Join('\n', Errors)}");
    }
}
