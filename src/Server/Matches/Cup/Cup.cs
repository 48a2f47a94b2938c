using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

namespace Server;

/// <summary>
/// A cup from the first entrant to the prize. One of the eight is a person; the other matches are batted by the server, and
/// told while the person plays or waits.
/// </summary>
sealed partial class Cup(
    MatchHall hall, ICupAccounts accounts, BaseballStadium park, Entrance entrance, Visitor visitor, Entrant player)
{
    /// <summary>Between all being there and the first match.</summary>
    static readonly TimeSpan look = TimeSpan.FromSeconds(1.5);

    readonly CupBracket bracket = new();
    readonly Entrant?[] entrants = new Entrant?[CupBracket.Places];
    readonly List<OtherMatch> others = [];
    readonly int own = hall.Random.Next(CupBracket.Places);
    IDisposable? gathering;
    bool hasGathered;

    /// <summary>The person's last match; null before the first. It keeps their seat until the next one begins.</summary>
    CupMatch? match;

    MatchSeat? seat;
    bool isReady;
    bool hasPlayed;

    /// <summary>The servers' computer has slept until the person's game gave up.</summary>
    bool wasLostInSleep;

    /// <summary>Starts a match on the server. It gets what the match calls when its last person has gone.</summary>
    public required Action<Func<Action, Match>> BeginMatch { get; init; }

    /// <summary>The same in all its matches: whoever is lost in the bracket may not have heard of the next one.</summary>
    public string Key { get; } = ConvertEx.ToBase62(new XXTea().Key);

    /// <summary>Null while the connection is lost.</summary>
    Visitor? Line => match is null ? visitor : seat!.Visitor;

    public void Open() => gathering = hall.Schedule.Tell(Gather());

    /// <summary>The person sees the bracket and wants to play.</summary>
    public void Ready(Visitor here)
    {
        if (isOver)
        {
            TellResult(); // it may have ended while they were away
            return;
        }
        if (match is { HasEnded: false })
        {
            Tell();
            match.AnnounceAgain();
            return;
        }
        visitor = here;
        isReady = true;
        Tell();
        GoOn();
    }

    /// <summary>The connection has ended. Where a match keeps the person's seat, the next one waits for them.</summary>
    public void Lose(Visitor gone)
    {
        wasLostInSleep = hall.HasSleptThrough(gone);
        if (visitor != gone)
            return;
        isReady = false;
        if (match is null)
            GiveUp();
    }

    /// <summary>The person leaves. Before the first match it costs nothing; later the cup is lost.</summary>
    public void GiveUp()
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
            End(bracket.Users[own]!.TournamentStep, WinLoseType.Lose);
        }
        else
        {
            CallOff();
        }
    }

    /// <summary>The server closes. Whoever is still here has paid for a cup that can't go on.</summary>
    public void BreakOff()
    {
        gathering?.Dispose();
        if (Line is null)
            GiveUp();
        else
            CallOff();
    }

    /// <summary>Its first match and the cup itself hear that the server closes; the fee goes back once.</summary>
    void CallOff()
    {
        if (isOver)
            return;
        isOver = true;
        hall.Book(() => accounts.Refund(player.Suid, entrance));
    }

    IEnumerator<TimeSpan> Gather()
    {
        Join(own, player);
        var places = Enumerable.Range(0, CupBracket.Places).Where(place => place != own).ToArray();
        hall.Random.Shuffle(places);
        foreach (var place in places)
        {
            yield return hall.Between(0.4, 1.1);
            // The person comes first: all others should fit them.
            var rivals = entrants.OfType<Entrant>().Where(each => each != player);
            Join(place, hall.FindRival([player, .. rivals], park));
        }
        yield return look;
        hasGathered = true;
        GoOn();
    }

    void Join(int place, Entrant entrant)
    {
        entrants[place] = entrant;
        bracket.Join(place, entrant.Profile);
        Tell();
    }

    void Tell() => Line?.Send(new TournamentInfo { TournamentUsers = [.. bracket.Users] });

    /// <summary>Begins whatever can begin.</summary>
    void GoOn()
    {
        if (!hasGathered || isOver)
            return;
        while (bracket.Ready.Any(bracket.PassBy))
            Tell();
        if (bracket.NextOf(own) is not { } next)
        {
            End(TournamentStep.Final, WinLoseType.Win); // nobody was left to play the final against
            return;
        }
        foreach (var ready in bracket.Ready.Where(ready => ready != next).ToList())
            PlayOther(ready);
        var awaited = others.FindAll(IsAwaited);
        foreach (var other in awaited)
            other.Hurry();
        // A round begins for all at once: the player sees its matches counted in together.
        if (isReady && awaited.Count == 0 && bracket.Ready.Contains(next))
            Play(next);
    }

    void Play(int number)
    {
        var (first, second) = bracket.PairOf(number)!.Value;
        var isFirst = first == own;
        bracket.Begin(number);
        Tell();
        (isReady, hasPlayed) = (false, true);
        var last = match;
        match = null; // first, or the match would take its person's farewell for the cup's end
        last?.Leave(seat!);
        var chair = player.TakeSeat(hall);
        (seat, visitor.Seat) = (chair, chair);
        (chair.Visitor, chair.Entrance) = (visitor, entrance);
        var rival = entrants[isFirst ? second : first]!.TakeSeat(hall);
        BeginMatch(over => match = new(hall, accounts, park, chair, rival)
        {
            Key = Key,
            Over = () =>
            {
                over();
                if (match?.HasEnded == true)
                    GiveUp(); // a winner who didn't come back to the bracket
            },
            Ended = outcome => Finish(number, isFirst, outcome),
            CupGoesOn = () => !isOver,
            MayCallOff = () => last is null || wasLostInSleep,
            CallOff = CallOff,
            ResultSent = TellResult,
        });
    }

    void PlayOther(int number)
    {
        var (first, second) = bracket.PairOf(number)!.Value;
        var (one, two) = (entrants[first]!, entrants[second]!);
        bracket.Begin(number);
        var batted = BattedMatch.Play(
            hall, park, [BattedPlayer.Of(hall.Tables, one), BattedPlayer.Of(hall.Tables, two)], hall.Random.Next());
        hall.Log.LogInformation(
            "Cup in park {StadiumId}, {Step}: {First} {FirstScore} to {SecondScore} {Second}, seed {Seed}.",
            park.StadiumId, CupBracket.StepOf(number), one.Profile.Nickname, batted.Scores[0], batted.Scores[1],
            two.Profile.Nickname, batted.Seed);
        var other = new OtherMatch(hall, CupBracket.StepOf(number), batted.Length, over =>
        {
            others.Remove(over);
            bracket.End(number, CupBracket.OutcomeOf(batted.Scores));
            Tell();
            GoOn();
        });
        others.Add(other);
        other.Begin();
    }

    /// <summary>The person waits for the next round. What is played beside their own match takes as long as that.</summary>
    bool IsAwaited(OtherMatch other) => isReady && other.Step < bracket.Users[own]!.TournamentStep;

    void Finish(int number, bool isFirst, WinLoseType outcome)
    {
        if (isOver)
            return; // the server closes
        bracket.End(number, isFirst ? outcome : CupBracket.Opposite(outcome));
        hall.Log.LogInformation(
            "Cup in park {StadiumId}: player {PlayerId}, {Step}: {Outcome}.",
            park.StadiumId, player.Profile.PlayerId, CupBracket.StepOf(number), outcome);
        if (bracket.NextOf(own) is null)
        {
            End(CupBracket.StepOf(number), outcome);
            return;
        }
        Tell();
        GoOn();
    }
}
