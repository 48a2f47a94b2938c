using System.Diagnostics;
using System.Numerics;
using Engine;

/// <summary>A reproducible game without a window. Tests run it frame by frame. Logged errors become exceptions.</summary>
public class TestGame : IDisposable
{
    public const float Frame = FrameTiming.NormalLength;

    /// <param name="tables">The tables, or null if the game loads its own or needs none.</param>
    public TestGame(AppOptions options, TableManager? tables)
    {
        var random = options.Random == Random.Shared ? new Random(1) : options.Random;
        App = new App(options with { Random = random, HasWorkers = false });
        App.Logged += Remember;
        App.SetService(GameFiles.Settings);
        if (tables is not null)
            App.SetService(tables);
        GameSceneRegistration.AddTo(App);
        foreach (var client in MatchServerConnections.Instance.Clients)
            client.ConnectTimeout = TimeSpan.FromMinutes(1); // the server may be slow to answer on a busy computer
    }

    public App App { get; }

    public FrameTiming FrameTiming { get; set; } = FrameTiming.All[0];

    /// <summary>The length of the next frame, in seconds.</summary>
    public float NextFrame => FrameTiming.LengthOf(App.Time.Frame);

    /// <summary>The errors that the game has logged. A test that expects an error must remove it from the list.</summary>
    public List<string> Errors { get; } = [];

    /// <param name="atMost">Maximum duration, in seconds of game time.</param>
    public void Play(Func<bool> until, float atMost = 10, Action? eachFrame = null)
    {
        for (double left = atMost; !until();)
        {
            if (left <= 0)
                throw new TimeoutException($"The expected state wasn't reached within {atMost} s.{DescribeState()}");
            eachFrame?.Invoke();
            left -= NextFrame;
            Step();
            ThrowErrors();
        }
    }

    /// <summary>Runs the game until something has finished that happens in real time, such as a download.</summary>
    public void Await(Func<bool> until, Action? eachFrame = null)
    {
        const int timeout = 5; // in minutes, enough for a very busy computer
        var watch = Stopwatch.StartNew();
        Play(until, atMost: float.PositiveInfinity, () =>
        {
            if (watch.Elapsed.TotalMinutes > timeout)
                throw new TimeoutException($"The expected state wasn't reached within {timeout} minutes.{DescribeState()}");
            eachFrame?.Invoke();
            Thread.Sleep(5);
        });
    }

    public void Run(float seconds)
    {
        for (double left = seconds; left > 1e-5;)
        {
            left -= NextFrame;
            Step();
        }
    }

    /// <summary>Clicks on the centre of a button, and again if it had only just appeared and ignored the first click.</summary>
    public void Click(Button button)
    {
        const float seeing = 0.7f;
        if (Touch(button))
            return;
        Run(seeing);
        Touch(button);
    }

    /// <param name="press">Duration of the click, in seconds.</param>
    /// <param name="rest">Pause after the click, in seconds.</param>
    public void Click(Vector2 place, float press = Frame, float rest = Frame)
    {
        App.Input.Report(1, TouchPhase.Began, place);
        Run(press);
        App.Input.Report(1, TouchPhase.Ended, place);
        Run(rest);
    }

    /// <param name="press">Time for which the key is held, in seconds.</param>
    public void PressKey(Key key, float press = Frame)
    {
        App.Input.ReportKey(key, down: true);
        Run(press);
        App.Input.ReportKey(key, down: false);
    }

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

    protected virtual void Step() => App.Step(NextFrame);

    /// <summary>Describes the state of the game for the message of a timeout.</summary>
    protected virtual string DescribeState() => "";

    /// <summary>Called after the game was disposed, to clean up other resources.</summary>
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
