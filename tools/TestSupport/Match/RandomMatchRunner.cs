using Engine;
using G.Network;
using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Plays whole matches in random conditions and collects problems that players must never encounter.</summary>
public sealed partial class RandomMatchRunner : IDisposable
{
    const float LongestMatch = 400;

    /// <summary>On average, a loss of the connection is planned for one out of this many matches.</summary>
    const int LosesOneIn = 4;

    readonly int seed;
    readonly Random random;
    readonly ServerErrorList serverErrors = new() { IncludesRejectedResults = true };
    readonly OnlinePlayer player;

    public RandomMatchRunner(int seed)
    {
        this.seed = seed;
        random = new(seed);
        player = new(new() { Seed = seed, Log = serverErrors }) { FrameTiming = FrameTiming.All[seed % FrameTiming.All.Count] };
        // Test all qualities, because the display has fewer parts at low quality.
        SaveData.Instance.Graphic = (GraphicsOption)(seed % 3);
        var languages = LanguageSettings.LanguageList.ToList();
        LanguageSettings.Current = languages[seed % languages.Count];
        player.AfterFrame = new MatchTextChecker(player, fault => Statistics.Faults.Add($"Seed {seed}: {fault}")).Read;
    }

    public TestMatchStatistics Statistics { get; } = new();

    static UIManager Screens => UIManager.Instance;

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();

    static bool IsLeavingPlay => ControllerManager.Instance.ReserveState != GameState.InGame;

    /// <summary>The result of a daily challenge, or null if it isn't shown.</summary>
    static UIChallengeResult? Result =>
        Play is { State: IngameState.GameResult, UiInGame: UIInGame display } ? display.ChallengeResult : null;

    /// <summary>Plays a match, or several duels in a row. The player starts in the lobby and returns there.</summary>
    public void PlayMatch(GameMode mode)
    {
        try
        {
            ComeHome();
            player.EquipAtRandom(random);
            switch (mode)
            {
                case GameMode.PVP: PlayDuel(); break;
                case GameMode.BattleRoyale: PlayRoyale(); break;
                case GameMode.Tournament: PlayCup(); break;
                case GameMode.Challenge: PlayRun(); break;
                default: throw new ArgumentOutOfRangeException(nameof(mode), mode, "No server supports this mode.");
            }
            ComeHome();
            foreach (var difference in RestartStateComparer.FindDifferences(player))
                Find(mode, difference);
        }
        catch (Exception error)
        {
            Find(mode, error.Message);
            throw new InvalidOperationException($"Seed {seed} has failed after a match of {mode}.", error);
        }
    }

    public void Dispose() => player.Dispose();

    /// <summary>Returns a random ballpark that is open to the player. Cups are open to all.</summary>
    BaseballStadium AnyParkOf(GameMode mode)
    {
        var open = MatchStarter.ParksOf(mode).FindAll(
            park => mode == GameMode.Tournament || park.StadiumOpenTrophy <= User.Trophy);
        return open[random.Next(open.Count)];
    }

    void PlayRoyale()
    {
        player.Enter(GameMode.BattleRoyale, AnyParkOf(GameMode.BattleRoyale));
        Bat(GameMode.BattleRoyale, static () => Popup<BattleRoyaleResultPopupUI>() is { BtnExit.IsActiveSelf: true });
        Leave(Popup<BattleRoyaleResultPopupUI>()!.BtnExit);
    }

    void PlayCup()
    {
        player.Enter(GameMode.Tournament, AnyParkOf(GameMode.Tournament));
        TournamentMatchingPopupUI? end;
        do
        {
            Bat(GameMode.Tournament, static () =>
                Popup<TournamentMatchingPopupUI>() is not null && Play is { State: IngameState.GameResult });
            player.Play(
                static () => Popup<TournamentMatchingPopupUI>() is { Result.BtnExit.IsActiveSelf: true }
                    || Popup<TournamentMatch>() is not null, atMost: 60);
            end = Popup<TournamentMatchingPopupUI>();
        }
        while (end is null);
        Leave(end.Result.BtnExit);
    }

    void PlayRun()
    {
        player.Enter(GameMode.Challenge);
        Bat(GameMode.Challenge, static () => Result is { LeaveBtn.IsActiveInTree: true } || Popup<DefaultPopupUI>() is not null);
        player.Run(seconds: 3);
        if (Popup<DefaultPopupUI>() is { } word)
            player.Click(word.OKBtn);
        else
            player.Click(Result!.LeaveBtn);
        player.Play(
            static () => Popup<ChallengePopupUI>() is not null
                || (LobbyController.Current is { CurrentPage: LobbyPage.Home } && NewPlayerSetup.IsLobbyReady),
            atMost: 60);
        Screens.ClearPopup();
        if (LobbyController.Current is { CurrentPage: not LobbyPage.Home } lobby)
            lobby.ChangePage(LobbyPage.Home);
    }

    void Bat(GameMode mode, Func<bool> isOver)
    {
        player.Play(static () => Play is { Playing: true }, atMost: 120);
        Statistics.Matches[mode] = Statistics.Matches.GetValueOrDefault(mode) + 1;
        var batter = new RandomBattingBot(Play!, random, skill: random.NextSingle());
        var watch = new MatchRuleChecker(player, Statistics, fault => Find(mode, fault));
        var loss = random.Next(LosesOneIn) == 0 ? player.App.Time.RealNow + random.Next(5, 85) : double.MaxValue;
        player.Play(isOver, LongestMatch, () =>
        {
            if (Play is not { } play)
                return;
            batter.Act();
            watch.Check(play);
            if (player.App.Time.RealNow < loss || !play.Playing)
                return;
            loss = double.MaxValue;
            Statistics.LostConnections++;
            NetworkIdleWaiter.OfMatch?.Close();
        });
        batter.Release();
        player.Run(seconds: 1);
        watch.CheckDisplay();
        Statistics.PitchesWithoutSwing += batter.PitchesWithoutSwing;
        foreach (var serverError in serverErrors.Take())
            Find(mode, serverError);
    }

    void Leave(Button exit)
    {
        player.Click(exit);
        player.Play(static () => IsLeavingPlay, atMost: 20);
    }

    static T? Popup<T>() where T : class => Screens.GetPopupComponent<T>();

    void ComeHome()
    {
        if (LobbyController.Current is null && Play is null)
            player.OpenTitleScreen();
        player.Play(static () => NewPlayerSetup.IsLobbyReady, atMost: 120, () => NewPlayerSetup.ClosePopups(player.App));
    }

    void Find(GameMode mode, string fault) => Statistics.Faults.Add($"Seed {seed}, {mode}, {player.FrameTiming}: {fault}");
}
