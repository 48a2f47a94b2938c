using Engine;
using Tamrik;

/// <summary>Brings a player into a situation, simulates an event there and tests that the player can continue.</summary>
public sealed partial class InterruptionTest : GamePlaythrough
{
    /// <summary>Maximum time for the tutorial, or to return to the home page, in seconds. It is enough for a whole cup.</summary>
    const float MaxPlayTime = 1500;

    /// <summary>Maximum length of a jingle, after which the lobby must play its own music again, in seconds.</summary>
    const int LongestJingle = 20;

    static readonly BattingAccuracy skill = new(0.06f, 0.06f);

    readonly SimulatedPlayerDevice computer;
    readonly List<(string What, Func<InterruptionTest, bool> IsSo)> expectations = [];

    InterruptionTest(SimulatedPlayerDevice computer, OnlinePlayer player) : base(player)
    {
        this.computer = computer;
        BattingSkill = skill;
    }

    public static IReadOnlyList<TestStep> Situations { get; } = TestStep.All<SetupStepAttribute>();

    public static IReadOnlyList<TestStep> Events { get; } = TestStep.All<InterruptionStepAttribute>();

    App App => Player.App;

    /// <summary>Plays the tutorial. The object is reused because it remembers whether a finger is still on the screen.</summary>
    TutorialPlayer TutorialPlayer => field ??= new(App);

    bool IsClosed => ((HeadlessPlatform)App.Platform).IsClosed;

    /// <summary>Brings a player into a situation, simulates the given events in order, and returns the faults found.</summary>
    /// <returns>Returns null if the situation or an event is impossible. Only the last event may close the game.</returns>
    public static IReadOnlyList<string>? Try(TestStep situation, params IEnumerable<TestStep> interruptions)
    {
        using var computer = new SimulatedPlayerDevice(
            NoonBefore(interruptions.SelectMany(static one => one.Values).OfType<PeriodEnd>().FirstOrDefault()));
        var faults = new List<string>();
        try
        {
            List<(string What, Func<InterruptionTest, bool> IsSo)> expected;
            using (var player = computer.StartGame(seed: 1, IsTutorial(situation)))
            {
                var test = new InterruptionTest(computer, player);
                if (!situation.Do(test) || !interruptions.All(interruption => !test.IsClosed && interruption.Do(test)))
                    return null;
                if (!test.IsClosed)
                {
                    test.ReturnHome();
                    return test.FindFaults();
                }
                expected = test.expectations;
            }
            using var again = computer.StartGame(seed: 2, IsTutorial(situation));
            var next = new InterruptionTest(computer, again);
            next.expectations.AddRange(expected);
            again.App.Scenes.Load("Title");
            next.ReturnHome();
            faults.AddRange(next.FindFaults());
        }
        catch (Exception error) when (error is InvalidOperationException or TimeoutException or NullReferenceException)
        {
            faults.Add(error.ToString());
        }
        return faults;
    }

    /// <summary>Simulates an event in several situations of the same game, which is faster than separate games.</summary>
    public static IReadOnlyList<string> TryAllInOneGame(IEnumerable<TestStep> situations, TestStep interruption)
    {
        using var computer = new SimulatedPlayerDevice(NoonBefore(default));
        using var player = computer.StartGame(seed: 1, hasTutorial: false);
        var test = new InterruptionTest(computer, player);
        foreach (var situation in situations)
        {
            if (situation.Do(test))
                interruption.Do(test);
        }
        return test.FindFaults();
    }

    /// <summary>Brings a player into a situation and runs an action there.</summary>
    /// <returns>Returns false if the situation can't be reached.</returns>
    public static bool Visit(TestStep situation, Action<OnlinePlayer> act)
    {
        // Start before lastEvening, because some situations advance the clock to that time.
        using var computer = new SimulatedPlayerDevice(lastEvening.AddHours(-12));
        using var player = computer.StartGame(seed: 1, IsTutorial(situation));
        if (!situation.Do(new InterruptionTest(computer, player)))
            return false;
        act(player);
        return true;
    }

    static bool IsTutorial(TestStep situation) =>
        situation.Method.GetCustomAttributes(false).OfType<SetupStepAttribute>().Single().HasTutorial;

    /// <summary>Adds a condition that must be met at the end, even if the game was restarted.</summary>
    void Expect(string fault, Func<InterruptionTest, bool> isSo) => expectations.Add((fault, isSo));

    void AddFault(string fault) => Expect(fault, static _ => false);

    /// <summary>Finishes the player's current activity, such as a match, and returns to the home page.</summary>
    void ReturnHome()
    {
        MouseBattingBot? batter = null;
        do
        {
            Player.Play(static () => IsFree, MaxPlayTime, Act);
            batter?.Release();
            Player.Run(Moment); // the rewards of a match open popups after a moment
            if (!IsFree)
                continue;
            ReturnToLobby("back in the lobby");
            if (!IsQuiet)
                continue; // another popup has opened, for example with the results of another season
            GoTo(LobbyPage.Home);
            ReturnToLobby("home");
        }
        while (!IsQuiet); // an invitation link may open a popup once the home page is free

        void Act()
        {
            if (NewPlayerSetup.PressExpectedButton(App))
                return;
            if ((TutorialManager.IsRunning && Lobby is not null) || Get<TutorialPracticeMatch>() is not null)
                TutorialPlayer.Act();
            else if (Get<InGameController>() is { Playing: true })
                batter = MouseBattingBot.ContinueBatting(App, skill, batter);
            else if (ExitButton is { } exit)
                exit.Touch.Clicked!();
            else if (Popup<MaintenancePopupUI>() is { BtnOK: { IsActiveInTree: true } again })
                again.Touch.Clicked!();
            else
                Popup<DefaultPopupUI>()?.ClickOK();
        }
    }

    /// <summary>Whether the player is in the lobby, with no tutorial, match or result to finish. Popups may be open.</summary>
    static bool IsFree => Lobby is not null && ScreenFadeManager.Instance.IsFadeEnd && !TutorialManager.IsRunning
        && !Global.Instance.IsInMatch && !Global.Instance.IsLoginProcess && !IsEnteringMatch && ExitButton is null;

    static bool IsQuiet => IsFree && NewPlayerSetup.IsLobbyReady;

    /// <summary>Whether the player is waiting for a match to start, and no message is open.</summary>
    static bool IsEnteringMatch => Popup<DefaultPopupUI>() is null
        && (Screens.GetPopupComponent<IMatchmakingScreen>() is not null || Popup<TournamentMatchingPopupUI>() is not null);

    static Button? ExitButton => Array.Find(
        [
            Popup<LobbyBattlePopupUI>()?.Result.BtnExit, Popup<BattleRoyaleResultPopupUI>()?.BtnExit,
            Popup<TournamentMatchingPopupUI>()?.Result.BtnExit, Get<UIInGame>()?.ChallengeResult?.LeaveBtn,
            Get<UIPracticeResult>()?.LeaveButton, Get<LeagueAssignPopupUI>()?.BtnConfirm, Popup<ChallengePopupUI>()?.BackBtn,
        ],
        static button => button is { IsActiveInTree: true });

    List<string> FindFaults()
    {
        Player.Run(3);
        List<string> faults = [.. expectations.Where(expected => !expected.IsSo(this)).Select(static expected => expected.What)];
        Player.Servers.Store.Change(User.Suid, account =>
        {
            if (account.Entrances.Count > 0)
                faults.Add("a fee was paid for a match that was neither recorded nor cancelled");
            return false;
        });
        if (computer.Reminders.All.Count > 0)
            faults.Add($"{computer.Reminders.All.Count} reminders are scheduled while the game is open");
        App.Pause(true);
        if (computer.Reminders.All.Count > 0 != SaveData.Instance.Push)
            faults.Add($"{computer.Reminders.All.Count} reminders are scheduled while the game is paused");
        App.Pause(false);
        faults.AddRange(App.Scenes.ScreenRoot.GetAllInChildren<Label>()
            .Where(static label => label.IsActiveInTree && UntranslatedTextFinder.IsUntranslated(label.Text))
            .Select(static label => $"\"{label.Text}\" is in another language"));
        var music = SaveData.Instance.BGMVolume > 0 ? LobbyPageDefinition.Of(Lobby!.CurrentPage).Music + " 1.0" : "";
        for (var time = 0; time < LongestJingle && MusicHeard != music; time++)
            Player.Run(1);
        if (MusicHeard != music)
            faults.Add($"the music should be \"{music}\", but is \"{MusicHeard}\"");
        return faults;
    }

    /// <summary>The names and volumes of all music that is playing.</summary>
    string MusicHeard => string.Join(" and ", App.Sound.Voices
        .Where(static voice => voice is { IsPlaying: true, IsPaused: false, Volume: > 0, Clip.Seconds: > 5 })
        .Select(static voice => $"{voice.Clip!.Name[(voice.Clip.Name.LastIndexOf('/') + 1)..]} {voice.Volume:F1}"));
}
