using Engine;
using G.Network;
using Swingvale;
using SwingvaleTable;

/// <summary>The end of a match as a player saw it.</summary>
/// <param name="Match">The kind and number of the match, as in the servers' log.</param>
/// <param name="Outcome">The result, in the words of the servers' log.</param>
/// <param name="Places">The players' names by rank, or empty after a duel.</param>
public sealed record DisplayedMatchResult(
    string Match, long PlayerId, string Outcome, string Scores, string Places);

/// <summary>Plays a match and possible rematches, and returns to the lobby. Reacts to the current screen in each frame.</summary>
public sealed class AutomaticMatchPlayer
{
    /// <summary>Maximum duration of each <see cref="MatchPhase"/> outside the lobby, in seconds.</summary>
    const double Timeout = 130;

    const double ReadTime = 2;

    readonly OnlinePlayer game;
    readonly string name;
    readonly GameMode mode;
    readonly Random random;
    readonly float skill;
    readonly double start;
    readonly List<string> faults = [];
    InGameController? field;
    double since, lastLook, pageSince;
    bool hasBegun, hasBatted, wantsMore, hasNoted;

    /// <param name="mode">The mode to play, or null to only enter the lobby.</param>
    /// <param name="delay">Minimum time until the player starts matchmaking, in seconds.</param>
    public AutomaticMatchPlayer(OnlinePlayer game, string name, GameMode? mode = null, int seed = 1, double delay = 0)
    {
        (this.game, this.name, this.mode, random) = (game, name, mode ?? GameMode.Single, new(seed));
        skill = random.NextSingle();
        hasBegun = mode is null;
        start = game.Group.Now + delay;
        since = lastLook = game.Group.Now;
        game.AfterFrame = Act;
    }

    public OnlinePlayer Game => game;

    public string Name => name;

    public long PlayerId => Ask(static () => Match.MyInfo.PlayerId);

    public MatchPhase Phase { get; private set; }

    /// <summary>Seconds since the current phase began, without the time in which the computer was asleep.</summary>
    public double TimeInPhase => game.Group.Now - since;

    /// <summary>Whether the player is back in the lobby and has nothing left to do.</summary>
    public bool IsDone => hasBegun && Phase == MatchPhase.InLobby && NewPlayerSetup.IsLobbyReady && TimeInPhase > 3;

    public List<DisplayedMatchResult> Results { get; } = [];

    public List<string> DialogTexts { get; } = [];

    internal HitResultTextRecorder Balls { get; } = new();

    public bool HasHit { get; private set; }

    public BaseballStadium? Park { get; init; }

    public bool AsksForRematches { get; init; }

    /// <summary>The amount of gold that the game shows.</summary>
    public long Gold => Ask(static () => User.Gold);

    /// <summary>Describes the current screen, for reports.</summary>
    public string Place => $"{Phase}, " + Ask(static () =>
        $"{ControllerManager.Instance.CurrentState}, {UIManager.Instance.GetCurrentPopup()?.Name ?? "nothing open"}");

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();

    static T? Popup<T>() where T : class => UIManager.Instance.GetPopupComponent<T>();

    /// <summary>Activates this player's game and runs a function. Returns the default value if the game is closed.</summary>
    public T? Ask<T>(Func<T> question)
    {
        if (game.App.IsQuitting)
            return default;
        game.App.Activate();
        return question();
    }

    /// <summary>Presses the back or exit button, if there is one.</summary>
    public void GoBack()
    {
        Button?[] ways =
        [
            Popup<LobbyBattlePopupUI>()?.BtnBack, Popup<LobbyBattlePopupUI>()?.Result.BtnExit,
            Popup<BattleRoyaleMatchingPopupUI>()?.BackBtn, Popup<BattleRoyaleResultPopupUI>()?.BtnExit,
            Popup<TournamentMatch>()?.BackBtn, Popup<TournamentMatchingPopupUI>()?.Result.BtnExit,
        ];
        Array.Find(ways, static way => way is { IsActiveInTree: true })?.Touch.Clicked!();
    }

    /// <summary>Returns the errors that the game has logged and the waits that took too long, and clears both.</summary>
    public string[] TakeFaults()
    {
        string[] taken = [.. faults, .. game.Errors];
        faults.Clear();
        game.Errors.Clear();
        return taken;
    }

    void Act()
    {
        var now = Look();
        var pause = game.Group.Now - lastLook;
        lastLook = game.Group.Now;
        if (now != Phase)
            (Phase, since) = (now, game.Group.Now);
        else if (pause > 1)
            since += pause; // leaves out the time in which the computer was asleep
        if (now != MatchPhase.InLobby && TimeInPhase > Timeout)
        {
            faults.Add($"Waits forever: {Place}.");
            since = double.MaxValue;
        }
        if (Popup<DefaultPopupUI>() is { } word && !NewPlayerSetup.PressExpectedButton(game.App, name))
        {
            if (word.OKBtn.IsActiveInTree)
            {
                DialogTexts.Add($"{now}: {word.Explain.Text}");
                word.OKBtn.Touch.Clicked!();
            }
            return;
        }
        Do(now);
    }

    MatchPhase Look()
    {
        if (Popup<LobbyBattlePopupUI>() is { Result.BtnExit.IsActiveSelf: true }
            or { Result.NextOpponentButton.IsActiveSelf: true }
            || Popup<BattleRoyaleResultPopupUI>() is { BtnExit.IsActiveSelf: true }
            || Popup<TournamentMatchingPopupUI>() is { Result.BtnExit.IsActiveSelf: true })
        {
            return wantsMore ? MatchPhase.Rematch : MatchPhase.Result;
        }
        if (Play is { Playing: true })
            return Match.RemainTime < TimeSpan.FromSeconds(10) ? MatchPhase.Ending : MatchPhase.Batting;
        if (ControllerManager.Instance.CurrentState == GameState.InGame)
            return wantsMore ? MatchPhase.Rematch : hasBatted ? MatchPhase.Ending : MatchPhase.Starting;
        if (Popup<IMatchmakingScreen>() is null)
            return Popup<TournamentMatchingPopupUI>() is null ? MatchPhase.InLobby : MatchPhase.Starting;
        return game.HasServerMatch ? MatchPhase.Starting : MatchPhase.Matchmaking;
    }

    void Do(MatchPhase now)
    {
        switch (now)
        {
            case MatchPhase.InLobby:
                BeAtHome();
                break;
            case MatchPhase.Batting or MatchPhase.Ending:
                Bat();
                break;
            case MatchPhase.Result:
                Note();
                if (TimeInPhase > ReadTime)
                    Leave();
                break;
            case MatchPhase.Rematch:
                if (Popup<LobbyBattlePopupUI>()
                    is { Result: { NextOpponentButton.IsActiveSelf: true, BtnExit.IsActiveSelf: true } result })
                {
                    result.BtnExit.Touch.Clicked!();
                }
                break;
        }
    }

    void BeAtHome()
    {
        if (!NewPlayerSetup.IsLobbyReady)
        {
            NewPlayerSetup.ClosePopups(game.App, name);
            return;
        }
        if (hasBegun || game.Group.Now < start)
            return;
        switch (mode)
        {
            case GameMode.PVP:
                Match.SelectBaseballStadiumId = Park!.StadiumId;
                LobbyBattlePopupUI.Open();
                hasBegun = true;
                break;
            case GameMode.BattleRoyale:
                Begin<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect, page => MatchStarter.FindPlayButton(page, Park!));
                break;
            case GameMode.Tournament:
                Begin<TournamentSelectUI>(LobbyPage.TournamentSelect, page => MatchStarter.FindPlayButton(page, Park!));
                break;
            default:
                throw new InvalidOperationException($"Entering {mode} isn't implemented here.");
        }
    }

    void Begin<T>(LobbyPage page, Func<T, Button> play) where T : Component
    {
        const double rest = 2;
        if (game.Group.Now < pageSince + rest)
            return;
        if (game.App.Scenes.Get<T>() is not { Owner.IsActiveInTree: true } there)
        {
            LobbyController.Current!.ChangePage(page);
            pageSince = game.Group.Now;
        }
        else
        {
            play(there).Touch.Clicked!();
            hasBegun = true;
        }
    }

    void Bat()
    {
        if (Play is not { Playing: true } play)
            return;
        (hasBatted, wantsMore, hasNoted) = (true, false, false);
        HasHit |= Match.FairBallCount > 0;
        if (play.UiInGame is UIInGame display)
            Balls.Update(display);
        if (field != play)
            ExactTimingBattingBot.BatFor(field = play, () => RandomBattingBot.GetRandomError(random, skill));
    }

    void Leave()
    {
        if (Popup<LobbyBattlePopupUI>() is { Result: var duel })
        {
            if (duel.BtnRematch is { IsActiveInTree: true } && (AsksForRematches || random.Next(2) == 0))
            {
                wantsMore = true;
                duel.BtnRematch.Touch.Clicked!();
            }
            else
            {
                duel.BtnExit.Touch.Clicked!();
            }
        }
        Popup<BattleRoyaleResultPopupUI>()?.BtnExit.Touch.Clicked!();
        Popup<TournamentMatchingPopupUI>()?.Result.BtnExit.Touch.Clicked!();
    }

    void Note()
    {
        if (hasNoted)
            return;
        hasNoted = true;
        if (mode == GameMode.Tournament)
            return; // results of cups aren't compared, because each player sees a different match
        var scores = string.Join(", ", Match.UserInfos.Append(Match.MyInfo).Where(static user => user.PlayerId != 0)
            .OrderBy(static user => user.PlayerId)
            .Select(static user => $"{user.NickName} {user.Score}, trophies {user.UserSlimData?.Trophy}"));
        if (Popup<BattleRoyaleResultPopupUI>() is { } royale)
        {
            var names = royale.PlayersByRank.Select(static place => place.NameLabel.Text).ToList();
            var place = Match.Draw ? names.Count : names.IndexOf(User.NickName) + 1;
            var id = MatchServerConnections.Instance.BattleRoyaleClient.BattleId;
            Results.Add(new($"Battle {id}", Match.MyInfo.PlayerId, $"{place}", scores, string.Join(", ", names)));
        }
        else
        {
            var outcome = Match.Draw ? "Draw" : Match.Win ? "Won" : "Lost";
            var duel = $"Duel {MatchServerConnections.Instance.BattleClient.BattleId}";
            Results.Add(new(duel, Match.MyInfo.PlayerId, outcome, scores, ""));
        }
    }
}
