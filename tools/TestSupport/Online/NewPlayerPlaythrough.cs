using Engine;

/// <summary>Plays the tutorial and several duels, and measures how long there was nothing to do.</summary>
public sealed class NewPlayerPlaythrough : GamePlaythrough
{
    const float GlanceTime = 1.5f, Lessons = 900;

    /// <summary>The player's accuracy in each duel, which varies between good and bad.</summary>
    static readonly BattingAccuracy[] skills =
    [
        new(0.07f, 0.08f), new(0.012f, 0.014f), new(0.16f, 0.22f), new(0.025f, 0.027f), new(0.1f, 0.12f),
        new(0.13f, 0.16f), new(0.06f, 0.07f), new(0.09f, 0.11f), new(0.11f, 0.14f), new(0.08f, 0.09f),
    ];

    readonly PlayerIdleTimeMeter idleTime;

    static readonly int[] rematchDuels = [2, 8];

    public NewPlayerPlaythrough(OnlinePlayer player) : base(player)
    {
        idleTime = new(player.App);
        player.AfterFrame = idleTime.Update;
    }

    public required Action<string> Noted { get; init; }

    /// <summary>The time from the first start to the first home run without the coach's help, in seconds.</summary>
    public double FirstHomerun { get; private set; }

    /// <summary>The longest time with nothing to do or see before the first home run without help, in seconds.</summary>
    public double LongestWait { get; private set; }

    double Now => Player.App.Time.RealNow;

    static bool CanAskForRematch => Popup<LobbyBattlePopupUI>() is { Result.BtnRematch.IsActiveInTree: true };

    public void Play(int duels = 10)
    {
        PlayTutorial();
        for (var duel = 0; duel < duels; duel++)
            PlayDuel(duel);
    }

    void PlayTutorial()
    {
        Player.App.Scenes.Load("Title");
        var (next, home) = (0d, false);
        Player.Play(() => Lobby is not null, Timeout, () =>
        {
            if (Now >= next && NewPlayerSetup.PressExpectedButton(Player.App))
                next = Now + 2 * GlanceTime;
        });
        Note("the lobby");
        var tutorialPlayer = new TutorialPlayer(Player.App)
        {
            Mouse = skills[0],
            ThinkingTime = static instruction => GlanceTime / 3 + TextOf(instruction.Text).Length * 0.05f,
            InstructionReceived = instruction =>
            {
                Note($"the coach: {TextOf(instruction.Text)}");
                ReportStep(instruction.Text.ToString());
            },
        };
        Player.Play(() => Get<LeagueAssignPopupUI>() is not null, Lessons, () =>
        {
            tutorialPlayer.Act();
            if (home || TutorialManager.TutorialDetailStep != TutorialDetailStep.BattingPracticeOver
                || Get<InGameController>()?.BattedBall is not { IsHomeRun: true })
            {
                return;
            }
            (home, FirstHomerun, LongestWait) = (true, Now, idleTime.Longest.Length);
            Note($"the first home run without help; at most {LongestWait:0.0} s without anything to do or see");
        });
        WaitAndReportStep("league");
        Press(() => Get<LeagueAssignPopupUI>()?.BtnConfirm);
        ReturnToLobby("home");
        Note("the end of the tutorial");
    }

    void PlayDuel(int number)
    {
        BattingSkill = skills[number % skills.Length];
        var asks = rematchDuels.Contains(number) && CanAskForRematch;
        if (!asks)
            Leave();
        Press(() => asks ? Popup<LobbyBattlePopupUI>()?.Result.BtnRematch : Lobby?.Home?.Card.StartButton);
        var start = Now;
        idleTime.Reset();
        var isRematch = asks && AwaitRematch();
        var pace = new PitchIntervalMeter();
        BatUntil(() => Get<InGameController>() is { Playing: true, Mine.PitchingBall.IsFlying: true });
        var first = Now - start;
        ReportStep($"duel {number + 1}");
        BatUntil(() =>
        {
            pace.Look(Get<InGameController>(), Now);
            return Popup<LobbyBattlePopupUI>() is { Result.BtnExit.IsActiveInTree: true };
        });
        var match = Match;
        Note($"duel {number + 1}{(isRematch ? ", rematch" : "")}, "
            + $"{BattingSkill.Timing * 1000:0} ms / {BattingSkill.Aim * 100:0} cm: "
            + $"{match.MyInfo.Score} : {match.OpponentInfo.Score}; first ball after {first:0.0} s, {pace}; "
            + $"longest wait {idleTime.Longest.Length:0.0} s");
        WaitAndReportStep($"result {number + 1}");
    }

    /// <summary>Waits for the answer to a request for a rematch. Returns false if another opponent follows instead.</summary>
    bool AwaitRematch()
    {
        Player.Play(static () => !CanAskForRematch, Timeout);
        if (Popup<LobbyBattlePopupUI>() is not { Result.NextOpponentButton.IsActiveInTree: true })
            return true;
        Press(static () => Popup<LobbyBattlePopupUI>()?.Result.NextOpponentButton);
        return false;
    }

    /// <summary>Returns from the result to the home page, opens a finished box and starts the next countdown.</summary>
    void Leave()
    {
        if (Popup<LobbyBattlePopupUI>() is null)
            return;
        Press(() => Popup<LobbyBattlePopupUI>()?.Result.BtnExit);
        ReturnToLobby("home");
        if (User.RewardBoxes.Find(static box => box.IsReady) is { } ready)
        {
            PressBox(ready);
            Await<BoxOpenEffectUI>("box");
            ReturnToLobby("home");
        }
        if (!RewardBoxRequests.IsOneOpening && User.RewardBoxes.Find(static box => box.IsLock) is { } locked)
        {
            PressBox(locked);
            Press(() => Popup<RewardBoxInfoPopupUI>()?.MainButton);
            ReturnToLobby("a box that opens");
        }
    }

    void Note(string what) => Noted($"{TimeSpan.FromSeconds(Now):m\\:ss}  {what}");

    /// <summary>Measures the average time until the next pitch, separately after home runs, fouls and other hits.</summary>
    sealed class PitchIntervalMeter
    {
        readonly Dictionary<string, (double Sum, int Count)> waits = [];
        string? what;
        double since;

        public void Look(InGameController? play, double now)
        {
            if (play is not { Playing: true })
                return;
            if (play.BattedBall is { } ball)
            {
                since = what is null ? now : since;
                what = ball.IsHomeRun ? "home run" : ball.IsFoul ? "foul" : "hit";
            }
            else if (what is not null && play.Mine.Pitcher.IsPitchComing)
            {
                var (sum, count) = waits.GetValueOrDefault(what);
                waits[what] = (sum + now - since, count + 1);
                what = null;
            }
        }

        public override string ToString() => string.Join(
            ", ", waits.Select(wait => $"{wait.Key} to wind-up {wait.Value.Sum / wait.Value.Count:0.0} s"));
    }
}
