using Engine;

/// <summary>Plays through the window: presses buttons that it sees, and bats whenever a pitch comes.</summary>
public sealed class RobotPlayer(WindowGame game)
{
    const int Finger = 2;
    const float Careful = 1 / 60f;
    const float LongestWait = 60;

    readonly ScreenBatter batter = new(game.App, new(game.App));

    public ScreenReader Screen { get; } = new(game.App);

    /// <summary>Length of the frames in which no pitch comes near.</summary>
    public float Frame { get; init; } = Careful;

    public int Swings => batter.Swings;

    /// <summary>Called after each frame.</summary>
    public Action? Watch { get; set; }

    /// <summary>A new player's way into the lobby.</summary>
    public void ComeIn()
    {
        Press("Confirm");
        Play(() => game.App.Scenes.Get<NicknamePopupUI>() is not null, LongestWait, "the question for a name");
        game.App.Scenes.Get<NicknamePopupUI>()!.InputField.Text = "Robot";
        Press("Next");
        Press("Collect");
        Play(() => game.App.Scenes.Get<AttendancePopup>() is null, LongestWait, "the end of the first day's gift");
    }

    /// <summary>From the lobby to the classes of battle royales, which stand right of the duels.</summary>
    public void ChooseRoyale()
    {
        ChooseMode("Next");
        Play(() => Screen.Shows("Limit"), LongestWait, "the classes");
    }

    /// <summary>From the lobby to the day's challenge, which stands left of the duels and opens after a few of them.</summary>
    public void ChooseChallenge()
    {
        while (!User.IsOpenChallengeMode())
            game.Servers.WinDuel();
        ChooseMode("Before");
        Play(() => Screen.Shows("GoldToday"), LongestWait, "the day's challenge");
    }

    /// <summary>From the lobby to the cups, right of the battle royales.</summary>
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
            Play(() => Screen.Button(side) is null, LongestWait, "the row's way");
            Play(() => Screen.Button(side == "Next" ? "Before" : "Next") is not null, LongestWait, "the end of the row's way");
        }
        Press("Play");
    }

    /// <summary>Waits for a button to come within reach.</summary>
    public Button Await(string name)
    {
        Button? button = null;
        Play(() => (button = Screen.Button(name)) is not null, LongestWait, $"the button {name}");
        return button!;
    }

    /// <summary>Waits for a button to come within reach, and presses it.</summary>
    public void Press(string name)
    {
        Await(name);
        Step(); // no hand is there as soon as the button
        var place = Await(name).ScreenPosition;
        game.App.Input.Report(Finger, TouchPhase.Began, place);
        Step();
        game.App.Input.Report(Finger, TouchPhase.Ended, place);
        Step();
    }

    /// <summary>Plays on until something is seen.</summary>
    public void Play(Func<bool> until, float atMost, string what)
    {
        for (var left = atMost; !until(); left -= Step())
        {
            if (left <= 0)
                throw new TimeoutException($"After {atMost} s there was still no sign of {what}.");
        }
    }

    float Step()
    {
        batter.Act();
        var passed = game.Step(batter.IsBusy ? Careful : Frame);
        Watch?.Invoke();
        return passed;
    }
}
