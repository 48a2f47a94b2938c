using G.Util;
using Swingvale;

namespace Server;

/// <summary>
/// The base class of the match servers on which players compete with each other. Derived classes decide who
/// can enter, and form the matches.
/// </summary>
public abstract class MultiplayerServer<TProtocol> : MatchServer<TProtocol> where TProtocol : class, IMessage
{
    readonly Dictionary<int, Match> matches = [];
    readonly IAccounts accounts;

    protected MultiplayerServer(MatchContent content, IAccounts accounts) : base(content) => this.accounts = accounts;

    internal static MessageFactory Messages => MessageFactory.Of<TProtocol>();

    /// <summary>
    /// Called when a player has logged in for the first time on this connection. They aren't in a queue or match yet.
    /// </summary>
    internal abstract void Enter(ClientConnection visitor, TProtocol login, Entrant player);

    /// <summary>Repeats the response to the login, for a player who has missed it.</summary>
    internal abstract void Welcome(ClientConnection visitor);

    internal virtual void AnswerOther(ClientConnection visitor, TProtocol message)
    {
        if (visitor.Seat is { HasLeft: false } seat)
            MatchOf(seat)?.Handle(seat, message);
    }

    /// <summary>Returns the match that a player wants to reconnect to, or null.</summary>
    internal virtual Match? FindMatch(ClientConnection visitor, IReconnectQ login) => matches.GetValueOrDefault(login.BattleId);

    internal Match? MatchWith(long suid)
    {
        lock (Services.MatchLock)
            return matches.Values.FirstOrDefault(match => match.SeatOf(suid) is not null);
    }

    protected override void Answer(ClientConnection visitor, TProtocol message)
    {
        switch (message)
        {
            case ILogin when visitor.IsEntering:
                break; // the first login is still being processed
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

    protected override void OnDisconnected(ClientConnection visitor)
    {
        if (visitor.Seat is { } seat && seat.Connection == visitor)
            MatchOf(seat)?.HandleDisconnect(seat);
    }

    protected override bool AbandonLostSeats(long suid)
    {
        var lost = matches.Values.Select(match => (Match: match, Seat: match.SeatOf(suid)))
            .Where(static place => place.Seat is { Connection: null }).ToList();
        lost.ForEach(static place => place.Match.RemoveDisconnected(place.Seat!));
        return lost.Count > 0;
    }

    protected override void SettleAll()
    {
        foreach (var match in matches.Values.ToList())
            match.BreakOff();
    }

    /// <summary>Refuses a login and sends the reason to the player.</summary>
    protected void Refuse(ClientConnection visitor, Result reason)
    {
        visitor.IsEntering = false;
        var error = Messages.Create<IError>();
        error.Result = reason;
        visitor.Send(error, KeyIndex.Common);
    }

    /// <param name="make">
    /// Creates the match. Its argument is the callback that the match must call when its last person has left.
    /// </param>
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

    void LogIn(ClientConnection visitor, ILogin login)
    {
        visitor.IsEntering = true;
        // Disconnect them first, so that their fees are refunded before the new one is charged.
        DisconnectOthers(visitor);
        var pass = login.AccountPass ?? "";
        Services.AccountQueue.Ask(
            () => accounts.FindPlayer(pass, visitor.Suid),
            player =>
            {
                if (!IsConnected(visitor))
                    return;
                if (player is null)
                {
                    Refuse(visitor, Result.AuthenticationFailed);
                    return;
                }
                // A player who looks for a new match has given up the old one.
                AbandonLostSeats(visitor.Suid);
                visitor.PlayerId = player.Profile.PlayerId;
                Enter(visitor, (TProtocol)login, player);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    void TakeBack(ClientConnection visitor, IReconnectQ login)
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

    void Check(ClientConnection visitor, string pass, Match match, MatchSeat seat)
    {
        visitor.IsEntering = true;
        Services.AccountQueue.Ask(
            () => accounts.FindPlayer(pass, visitor.Suid) is not null,
            isKnown =>
            {
                if (!IsConnected(visitor))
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
                match.HandleReconnect(seat, visitor);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    void AnswerReturn(ClientConnection visitor, Result result)
    {
        visitor.IsEntering = false;
        if (result != Result.OK)
            DisconnectOthers(visitor); // without a match, the player needs only one connection
        var answer = Messages.Create<IReconnectA>();
        (answer.Result, answer.PlayerId, answer.RemoteKey) = (result, visitor.PlayerId, visitor.RemoteKey);
        visitor.Send(answer, KeyIndex.Common);
    }

    Match? MatchOf(MatchSeat seat) => matches.Values.FirstOrDefault(match => match.Seats.Contains(seat));
}
