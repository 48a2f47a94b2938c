using G.Util;
using Swingvale;

namespace Server;

/// <summary>
/// A match server whose players sit in matches with others. A mode's server says who may come in, and finds the players of
/// each match.
/// </summary>
public abstract class PlayServer<TProtocol> : MatchServer<TProtocol> where TProtocol : class, IMessage
{
    readonly Dictionary<int, Match> matches = [];
    readonly IAccounts accounts;

    protected PlayServer(MatchContent content, IAccounts accounts) : base(content) => this.accounts = accounts;

    internal static Vocabulary Words => Vocabulary.Of<TProtocol>();

    /// <summary>Somebody has logged in for the first time on this connection. They have no place yet.</summary>
    internal abstract void Enter(Visitor visitor, TProtocol login, Entrant player);

    /// <summary>The same again, for a player who missed the answer.</summary>
    internal abstract void Welcome(Visitor visitor);

    internal virtual void AnswerOther(Visitor visitor, TProtocol message)
    {
        if (visitor.Seat is { HasLeft: false } seat)
            MatchOf(seat)?.Handle(seat, message);
    }

    /// <summary>Where a player wants to come back to.</summary>
    internal virtual Match? FindMatch(Visitor visitor, IReconnectQ login) => matches.GetValueOrDefault(login.BattleId);

    internal Match? MatchWith(long suid)
    {
        lock (Hall.Gate)
            return matches.Values.FirstOrDefault(match => match.SeatOf(suid) is not null);
    }

    protected override void Answer(Visitor visitor, TProtocol message)
    {
        switch (message)
        {
            case ILogin when visitor.IsEntering:
                break; // the answer is on its way
            case IReconnectQ login:
                TakeBack(visitor, login);
                break;
            case ILogin when visitor.RemoteKey is not null:
                Welcome(visitor);
                break;
            case ILogin login:
                LogIn(visitor, login);
                break;
            default:
                AnswerOther(visitor, message);
                break;
        }
    }

    protected override void Lose(Visitor visitor)
    {
        if (visitor.Seat is { } seat && seat.Visitor == visitor)
            MatchOf(seat)?.Lose(seat);
    }

    protected override bool LeaveLost(long suid)
    {
        var lost = matches.Values.Select(match => (Match: match, Seat: match.SeatOf(suid)))
            .Where(static place => place.Seat is { Visitor: null }).ToList();
        lost.ForEach(static place => place.Match.GiveUp(place.Seat!));
        return lost.Count > 0;
    }

    protected override void BreakOff()
    {
        foreach (var match in matches.Values.ToList())
            match.BreakOff();
    }

    /// <summary>Says why a player can't come in.</summary>
    protected void Refuse(Visitor visitor, Result reason)
    {
        visitor.IsEntering = false;
        var error = Words.New<IError>();
        error.Result = reason;
        visitor.Send(error, KeyIndex.Common);
    }

    /// <param name="make">Gets what the match calls when its last person has gone.</param>
    internal void Begin(Func<Action, Match> make)
    {
        Match? match = null;
        match = make(() => matches.Remove(match!.Id));
        matches.Add(match.Id, match);
        try
        {
            match.Begin();
        }
        catch
        {
            matches.Remove(match.Id);
            throw;
        }
    }

    void LogIn(Visitor visitor, ILogin login)
    {
        visitor.IsEntering = true;
        SeeOffOthers(visitor); // first, so that their fees are back before this one is paid
        var pass = login.AccountPass ?? "";
        Hall.Desk.Ask(
            () => accounts.FindPlayer(pass, visitor.Suid),
            player =>
            {
                if (!IsHere(visitor))
                    return;
                if (player is null)
                {
                    Refuse(visitor, Result.AuthenticationFailed);
                    return;
                }
                LeaveLost(visitor.Suid); // a player who looks for a new match has given the old one up
                visitor.PlayerId = player.Profile.PlayerId;
                Enter(visitor, (TProtocol)login, player);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    void TakeBack(Visitor visitor, IReconnectQ login)
    {
        var match = FindMatch(visitor, login);
        var seat = match?.SeatOf(visitor.Suid);
        if (match is null || seat is null)
            AnswerReturn(visitor, Result.ReconnectBattleFinished);
        else if (match.Key != login.BattleKey)
            AnswerReturn(visitor, Result.ReconnectKeyNotMatched);
        else
            Check(visitor, login.AccountPass ?? "", match, seat);
    }

    void Check(Visitor visitor, string pass, Match match, MatchSeat seat)
    {
        visitor.IsEntering = true;
        Hall.Desk.Ask(
            () => accounts.FindPlayer(pass, visitor.Suid) is not null,
            isKnown =>
            {
                if (!IsHere(visitor))
                    return;
                if (!isKnown || seat.HasLeft)
                {
                    AnswerReturn(visitor, isKnown ? Result.ReconnectBattleFinished : Result.AuthenticationFailed);
                    return;
                }
                visitor.PlayerId = seat.PlayerId;
                if (visitor.RemoteKey is null)
                    visitor.MakeRemoteKey();
                AnswerReturn(visitor, Result.OK);
                match.TakeBack(seat, visitor);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    void AnswerReturn(Visitor visitor, Result result)
    {
        visitor.IsEntering = false;
        if (result != Result.OK)
            SeeOffOthers(visitor); // connections that lead nowhere take nobody's place
        var answer = Words.New<IReconnectA>();
        (answer.Result, answer.PlayerId, answer.RemoteKey) = (result, visitor.PlayerId, visitor.RemoteKey);
        visitor.Send(answer, KeyIndex.Common);
    }

    Match? MatchOf(MatchSeat seat) => matches.Values.FirstOrDefault(match => match.Seats.Contains(seat));
}
