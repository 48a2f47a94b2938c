using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

namespace Server;

/// <summary>
/// A cup with one human player and seven bots. Matches between bots are simulated, and their results are announced while the
/// human player plays or waits.
/// </summary>
sealed partial class CupTournament(
    MatchServices services, ICupResultService accounts, BaseballStadium park, PaidEntranceFee entrance, ClientConnection client,
    Entrant player)
{
    /// <summary>Time to look at the bracket before the first match.</summary>
    static readonly TimeSpan bracketTime = TimeSpan.FromSeconds(1.5);

    readonly CupBracket bracket = new();
    readonly Entrant?[] entrants = new Entrant?[CupBracket.Places];
    readonly List<BotMatch> botMatches = [];
    readonly int ownPlace = services.Random.Next(CupBracket.Places);
    IDisposable? gathering;
    bool hasGathered;

    /// <summary>The human player's latest match, or null before the first one.</summary>
    CupMatch? match;

    MatchParticipant? seat;
    bool isReady;
    bool hasPlayed;

    /// <summary>Whether the player was last disconnected because the servers' computer was asleep.</summary>
    bool wasLostInSleep;

    /// <summary>Starts a match on the match server.</summary>
    public required Action<Match> BeginMatch { get; init; }

    /// <summary>
    /// The key that the player needs to reconnect. It is the same for all matches of the cup, because players who are
    /// disconnected between two matches may miss the announcement of the next match and its key.
    /// </summary>
    public string Key { get; } = ConvertEx.ToBase62(new XXTea().Key);

    /// <summary>The player's connection. It is null if the player was disconnected after the start of the first match.</summary>
    ClientConnection? Connection => match is null ? client : seat!.Connection;

    public void Open() => gathering = services.Scheduler.StartCoroutine(Gather());

    /// <summary>Called when the player sees the bracket and is ready for the next match.</summary>
    public void Ready(ClientConnection current)
    {
        if (isOver)
        {
            SendResult(); // again, because the player may have been disconnected when the cup ended
            return;
        }
        if (match is { HasEnded: false })
        {
            SendBracket();
            match.AnnounceAgain();
            return;
        }
        client = current;
        isReady = true;
        SendBracket();
        StartReadyMatches();
    }

    /// <summary>Called when the player disconnects. Once the first match has started, the player can come back.</summary>
    public void HandleDisconnect(ClientConnection gone)
    {
        wasLostInSleep = services.IsSilentSinceSleep(gone);
        if (client != gone)
            return;
        isReady = false;
        if (match is null)
            Leave();
    }

    /// <summary>Called when the server closes. If a connected player's cup isn't over, the entrance fee is refunded.</summary>
    public void HandleShutdown()
    {
        gathering?.Dispose();
        if (Connection is null)
            Leave();
        else
            Cancel();
    }

    /// <summary>Called when the player leaves the cup for good.</summary>
    void Leave()
    {
        gathering?.Dispose();
        if (isOver)
            return;
        if (match is { HasEnded: false })
        {
            match.Leave(seat!);
        }
        else if (hasPlayed && !wasLostInSleep)
        {
            End(bracket.Users[ownPlace]!.TournamentStep, WinLoseType.Lose);
        }
        else
        {
            Cancel();
        }
    }

    /// <summary>Ends the cup and refunds the entrance fee, unless the cup is already over.</summary>
    void Cancel()
    {
        if (isOver)
            return;
        isOver = true;
        services.SaveResult(() => accounts.Refund(player.Suid, entrance));
    }

    IEnumerator<TimeSpan> Gather()
    {
        Join(ownPlace, player);
        var places = Enumerable.Range(0, CupBracket.Places).Where(place => place != ownPlace).ToArray();
        services.Random.Shuffle(places);
        foreach (var place in places)
        {
            yield return services.RandomDelay(0.4, 1.1);
            var bots = entrants.OfType<Entrant>().Where(each => each != player);
            // The trophies and skill of a new bot depend on the first player in the list, so the human player comes first.
            Join(place, services.CreateBot([player, .. bots], park));
        }
        yield return bracketTime;
        hasGathered = true;
        StartReadyMatches();
    }

    void Join(int place, Entrant entrant)
    {
        entrants[place] = entrant;
        bracket.Join(place, entrant.Profile);
        SendBracket();
    }

    void SendBracket() => Connection?.Send(new TournamentInfo { TournamentUsers = [.. bracket.Users] });

    void StartReadyMatches()
    {
        if (!hasGathered || isOver)
            return;
        while (bracket.ReadyMatches.Any(bracket.TrySkip))
            SendBracket();
        if (bracket.FindNextMatch(ownPlace) is not { } next)
        {
            End(TournamentStep.Final, WinLoseType.Win);
            return;
        }
        foreach (var ready in bracket.ReadyMatches.Where(ready => ready != next).ToList())
            PlayBotMatch(ready);
        var awaited = botMatches.FindAll(IsAwaited);
        foreach (var other in awaited)
            other.ShortenDelay();
        // The player's next match only starts after all matches of the previous round.
        if (isReady && awaited.Count == 0 && bracket.ReadyMatches.Contains(next))
            Play(next);
    }

    void Play(int number)
    {
        var (first, second) = bracket.FindPlayers(number)!.Value;
        var isFirst = first == ownPlace;
        bracket.Begin(number);
        SendBracket();
        (isReady, hasPlayed) = (false, true);
        var last = match;
        // Reset the field first. Otherwise, leaving the previous match would count as leaving the cup.
        match = null;
        last?.Leave(seat!);
        var newSeat = player.CreateSeat(services);
        (seat, client.Seat) = (newSeat, newSeat);
        (newSeat.Connection, newSeat.EntranceFee) = (client, entrance);
        var opponent = entrants[isFirst ? second : first]!.CreateSeat(services);
        match = new(services, accounts, park, newSeat, opponent)
        {
            Key = Key,
            Ended = outcome => Finish(number, isFirst, outcome),
            CanCancel = () => last is null || wasLostInSleep || isOver,
            Cancel = Cancel,
            ResultSent = SendResult,
        };
        match.Closed += () =>
        {
            if (match?.HasEnded == true)
                Leave(); // the player hasn't returned to the bracket after the match
        };
        BeginMatch(match);
    }

    void PlayBotMatch(int number)
    {
        var (first, second) = bracket.FindPlayers(number)!.Value;
        var (one, two) = (entrants[first]!, entrants[second]!);
        bracket.Begin(number);
        var simulated = SimulatedMatch.Play(
            services, park, [SimulatedMatchPlayer.Of(services.Tables, one), SimulatedMatchPlayer.Of(services.Tables, two)],
            services.Random.Next());
        services.Log.LogInformation(
            "Cup in park {StadiumId}, {Step}: {First} {FirstScore} to {SecondScore} {Second}, seed {Seed}.",
            park.StadiumId, CupBracket.StepOf(number), one.Profile.Nickname, simulated.Scores[0], simulated.Scores[1],
            two.Profile.Nickname, simulated.Seed);
        var other = new BotMatch(services, CupBracket.StepOf(number), simulated.Length, over =>
        {
            botMatches.Remove(over);
            bracket.End(number, CupBracket.OutcomeOf(simulated.Scores));
            SendBracket();
            StartReadyMatches();
        });
        botMatches.Add(other);
        other.Begin();
    }

    /// <summary>Returns whether the player must wait for the result of this match between bots.</summary>
    bool IsAwaited(BotMatch other) => isReady && other.Step < bracket.Users[ownPlace]!.TournamentStep;

    void Finish(int number, bool isFirst, WinLoseType outcome)
    {
        if (isOver)
            return;
        bracket.End(number, isFirst ? outcome : CupBracket.Opposite(outcome));
        services.Log.LogInformation(
            "Cup in park {StadiumId}: player {PlayerId}, {Step}: {Outcome}.",
            park.StadiumId, player.Profile.PlayerId, CupBracket.StepOf(number), outcome);
        if (bracket.FindNextMatch(ownPlace) is null)
        {
            End(CupBracket.StepOf(number), outcome);
            return;
        }
        SendBracket();
        StartReadyMatches();
    }
}
