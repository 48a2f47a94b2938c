using Engine;

/// <summary>Plays the game in a window, by pressing visible buttons and swinging at pitches.</summary>
public sealed class RobotPlayer(WindowedTestGame game)
{
    const int Finger = 2;
    const float Careful = 1 / 60f;
    const float LongestWait = 60;

    readonly ScreenReadingBatter batter = new(game.App, new(game.App));

    public VisibleWidgetFinder Screen { get; } = new(game.App);

    /// <summary>Length of a frame in seconds, unless a ball is close to the batter. Long frames make tests faster.</summary>
    public float Frame { get; init; } = Careful;

    public int Swings => batter.Swings;

    public Action? FrameCompleted { get; set; }

    public void EnterLobby()
    {
        Press("Confirm");
        Play(() => game.App.Scenes.Get<NicknamePopupUI>() is not null, LongestWait, "the name input");
        game.App.Scenes.Get<NicknamePopupUI>()!.InputField.Text = "Robot";
        Press("Next");
        Press("Collect");
        Play(() => game.App.Scenes.Get<AttendancePopup>() is null, LongestWait, "the end of the first day's gift");
    }

    /// <summary>Opens the battle royale selection in the lobby.</summary>
    public void ChooseRoyale()
    {
        ChooseMode("Next");
        Play(() => Screen.Shows("Limit"), LongestWait, "the classes");
    }

    /// <summary>Opens the daily challenge in the lobby. If it is locked, the won duels that unlock it are added first.</summary>
    public void ChooseChallenge()
    {
        while (!User.IsOpenChallengeMode())
            game.Servers.WinDuel();
        ChooseMode("Before");
        Play(() => Screen.Shows("GoldToday"), LongestWait, "the day's challenge");
    }

    /// <summary>Opens the cup selection in the lobby.</summary>
    public void ChooseCup()
    {
        ChooseMode("Next", steps: 2);
        Play(() => Screen.Shows("Track"), LongestWait, "the cups");
    }

    void ChooseMode(string side, int steps = 1)
    {
        Press("Modes");
        for (var step = 0; step < steps; step++)
        {
            Press(side);
            Play(() => Screen.Button(side) is null, LongestWait, "the start of the scrolling");
            Play(() => Screen.Button(side == "Next" ? "Before" : "Next") is not null, LongestWait, "the end of the scrolling");
        }
        Press("Play");
    }

    public Button Await(string name)
    {
        Button? button = null;
        Play(() => (button = Screen.Button(name)) is not null, LongestWait, $"the button {name}");
        return button!;
    }

    public void Press(string name)
    {
        Await(name);
        Step(); // a player needs at least a frame to react
        var place = Await(name).ScreenPosition;
        game.App.Input.Report(Finger, TouchPhase.Began, place);
        Step();
        game.App.Input.Report(Finger, TouchPhase.Ended, place);
        Step();
    }

    public void Play(Func<bool> until, float atMost, string what)
    {
        for (var left = atMost; !until(); left -= Step())
        {
            if (left <= 0)
                throw new TimeoutException($"Waiting for {what} has timed out after {atMost} s.");
        }
    }

    float Step()
    {
        batter.Act();
        var passed = game.Step(batter.IsBusy ? Careful : Frame);
        FrameCompleted?.Invoke();
        return passed;
    }
}
