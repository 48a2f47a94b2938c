using Engine;
using G.Network;
using Swingvale;
using SwingvaleTable;

/// <summary>What somebody saw at the end of a match.</summary>
/// <param name="Match">Kind and number, as the servers note them.</param>
/// <param name="Outcome">In the servers' words, too.</param>
/// <param name="Scores">Of all players, with their trophies.</param>
/// <param name="Places">Who stands above whom; nothing in a duel.</param>
public sealed record SeenEnd(
    string Match, long PlayerId, string Outcome, string Scores, string Places);

/// <summary>
/// Somebody who wants to play one match of a mode, and does in each frame what the screen asks for, until they are home again.
/// </summary>
public sealed class Person
{
    /// <summary>Seconds: nothing in a match takes longer without a change.</summary>
    const double Patience = 130;

    /// <summary>Seconds for which they look at a result.</summary>
    const double ReadTime = 2;

    readonly OnlinePlayer game;
    readonly string name;
    readonly GameMode mode;
    readonly Random chance;
    readonly float skill;
    readonly double start;
    readonly List<string> faults = [];
    InGameController? field;
    double since, lastLook, pageSince;
    bool hasBegun, hasBatted, wantsMore, hasNoted;

    /// <param name="mode">None for somebody who only comes home.</param>
    /// <param name="delay">Seconds until they press "play".</param>
    public Person(OnlinePlayer game, string name, GameMode? mode = null, int seed = 1, double delay = 0)
    {
        (this.game, this.name, this.mode, chance) = (game, name, mode ?? GameMode.Single, new(seed));
        skill = chance.NextSingle();
        hasBegun = mode is null;
        start = game.Company.Now + delay;
        since = lastLook = game.Company.Now;
        game.Watch = Act;
    }

    public OnlinePlayer Game => game;

    public string Name => name;

    /// <summary>How all others know them.</summary>
    public long PlayerId => Ask(static () => Match.MyInfo.PlayerId);

    public MatchMoment Moment { get; private set; }

    /// <summary>Seconds that the moment has lasted.</summary>
    public double Lasted => game.Company.Now - since;

    /// <summary>Home again after the match, with nothing left to do.</summary>
    public bool IsDone => hasBegun && Moment == MatchMoment.AtHome && Newcomer.IsFree && Lasted > 3;

    public List<SeenEnd> Ends { get; } = [];

    /// <summary>All that the game had to tell in words of its own.</summary>
    public List<string> Words { get; } = [];

    /// <summary>What this game has told of them.</summary>
    internal BallWords Balls { get; } = new();

    /// <summary>They have met a ball.</summary>
    public bool HasHit { get; private set; }

    /// <summary>Where they want to play.</summary>
    public BaseballStadium? Park { get; init; }

    /// <summary>They want as many rematches as they can have.</summary>
    public bool LikesMore { get; init; }

    /// <summary>What the game shows.</summary>
    public long Gold => Ask(static () => User.Gold);

    /// <summary>Where they are, for the report.</summary>
    public string Place => $"{Moment}, " + Ask(static () =>
        $"{ControllerManager.Instance.CurrentState}, {UIManager.Instance.GetCurrentPopup()?.Name ?? "nothing open"}");

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();

    static T? Popup<T>() where T : class => UIManager.Instance.GetPopupComponent<T>();

    /// <summary>Asks something of their game; nothing when it is closed.</summary>
    public T? Ask<T>(Func<T> question)
    {
        if (game.App.IsQuitting)
            return default;
        game.App.Activate();
        return question();
    }

    /// <summary>Presses the way out, if there is one.</summary>
    public void GoBack()
    {
        Button?[] ways =
        [
            Popup<LobbyBattlePopupUI>()?.BtnBack, Popup<LobbyBattlePopupUI>()?.Result.BtnExit,
            Popup<BattleRoyaleMatchingPopupUI>()?.BackBtn, Popup<BattleRoyaleResultPopupUI>()?.BtnExit,
            Popup<TournamentMatch>()?.BackBtn, Popup<TournamentMatchingPopupUI>()?.Result.BtnExit,
        ];
        Array.Find(ways, static way => way is { ActiveInTree: true })?.Touch.Clicked!();
    }

    /// <summary>What their game has complained about, and where they had to wait.</summary>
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
        var pause = game.Company.Now - lastLook;
        lastLook = game.Company.Now;
        if (now != Moment)
            (Moment, since) = (now, game.Company.Now);
        else if (pause > 1)
            since += pause; // the computer has slept
        if (now != MatchMoment.AtHome && Lasted > Patience)
        {
            faults.Add($"Waits without an end: {Place}.");
            since = double.MaxValue;
        }
        if (Popup<DefaultPopupUI>() is { } word && !Newcomer.Act(game.App, name))
        {
            if (word.OKBtn.ActiveInTree)
            {
                Words.Add($"{now}: {word.Explain.Text}");
                word.OKBtn.Touch.Clicked!();
            }
            return;
        }
        Do(now);
    }

    MatchMoment Look()
    {
        if (Popup<LobbyBattlePopupUI>() is { Result.BtnExit.ActiveSelf: true } or { Result.BtnNextRival.ActiveSelf: true }
            || Popup<BattleRoyaleResultPopupUI>() is { BtnExit.ActiveSelf: true }
            || Popup<TournamentMatchingPopupUI>() is { Result.BtnExit.ActiveSelf: true })
        {
            return wantsMore ? MatchMoment.Rematch : MatchMoment.Result;
        }
        if (Play is { Playing: true })
            return Match.RemainTime < TimeSpan.FromSeconds(10) ? MatchMoment.Ending : MatchMoment.Batting;
        if (ControllerManager.Instance.CurrentState == GameState.InGame)
            return wantsMore ? MatchMoment.Rematch : hasBatted ? MatchMoment.Ending : MatchMoment.Meeting;
        if (Popup<IMatchRoom>() is null)
            return Popup<TournamentMatchingPopupUI>() is null ? MatchMoment.AtHome : MatchMoment.Meeting;
        return game.IsAwaited ? MatchMoment.Meeting : MatchMoment.Waiting;
    }

    void Do(MatchMoment now)
    {
        switch (now)
        {
            case MatchMoment.AtHome:
                BeAtHome();
                break;
            case MatchMoment.Batting or MatchMoment.Ending:
                Bat();
                break;
            case MatchMoment.Result:
                Note();
                if (Lasted > ReadTime)
                    Leave();
                break;
            case MatchMoment.Rematch:
                if (Popup<LobbyBattlePopupUI>() is { Result: { BtnNextRival.ActiveSelf: true, BtnExit.ActiveSelf: true } result })
                    result.BtnExit.Touch.Clicked!();
                break;
        }
    }

    void BeAtHome()
    {
        if (!Newcomer.IsFree)
        {
            Newcomer.CloseNews(game.App, name);
            return;
        }
        if (hasBegun || game.Company.Now < start)
            return;
        switch (mode)
        {
            case GameMode.PVP:
                Match.SelectBaseballStadiumId = Park!.StadiumId;
                LobbyBattlePopupUI.Open();
                hasBegun = true;
                break;
            case GameMode.BattleRoyale:
                Begin<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect, page => WaysIn.WayInto(page, Park!));
                break;
            case GameMode.Tournament:
                Begin<TournamentSelectUI>(LobbyPage.TournamentSelect, page => WaysIn.WayInto(page, Park!));
                break;
            default:
                throw new InvalidOperationException($"Nobody knows yet how to enter {mode}.");
        }
    }

    void Begin<T>(LobbyPage page, Func<T, Button> play) where T : Component
    {
        const double rest = 2;
        if (game.Company.Now < pageSince + rest)
            return;
        if (game.App.Scenes.Get<T>() is not { Owner.ActiveInTree: true } there)
        {
            LobbyController.Current!.ChangePage(page);
            pageSince = game.Company.Now;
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
        HasHit |= Match.Hits > 0;
        if (play.UiInGame is UIInGame display)
            Balls.Look(display);
        if (field != play)
            StepBatter.BatFor(field = play, () => FickleBatter.MissBy(chance, skill));
    }

    void Leave()
    {
        if (Popup<LobbyBattlePopupUI>() is { Result: var duel })
        {
            if (duel.BtnRematch is { ActiveInTree: true } && (LikesMore || chance.Next(2) == 0))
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
            return; // nobody else sees it
        var scores = string.Join(", ", Match.UserInfos.Append(Match.MyInfo).Where(static user => user.PlayerId != 0)
            .OrderBy(static user => user.PlayerId)
            .Select(static user => $"{user.NickName} {user.Score}, trophies {user.UserSlimData?.Trophy}"));
        if (Popup<BattleRoyaleResultPopupUI>() is { } royale)
        {
            var names = royale.Places.Select(static place => place.NameLabel.Text).ToList();
            var place = Match.Draw ? names.Count : names.IndexOf(User.NickName) + 1;
            var id = MatchLines.Instance.BattleRoyaleClient.BattleId;
            Ends.Add(new($"Battle {id}", Match.MyInfo.PlayerId, $"{place}", scores, string.Join(", ", names)));
        }
        else
        {
            var outcome = Match.Draw ? "Draw" : Match.Win ? "Won" : "Lost";
            Ends.Add(new($"Duel {MatchLines.Instance.BattleClient.BattleId}", Match.MyInfo.PlayerId, outcome, scores, ""));
        }
    }
}
