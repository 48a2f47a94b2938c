using G.Util;
using Swingvale;

namespace Server;

/// <summary>The base class of the match servers for several players. Derived classes admit players and form matches.</summary>
public abstract class MultiplayerServer<TProtocol> : MatchServer<TProtocol> where TProtocol : class, IMessage
{
    readonly Dictionary<int, Match> matches = [];
    readonly IMatchEntryService accounts;

    protected MultiplayerServer(MatchServerOptions content, IMatchEntryService accounts) : base(content) =>
        this.accounts = accounts;

    /// <summary>Called when a player has logged in to play a new match. Derived classes find or start the match.</summary>
    internal abstract void Enter(ClientConnection client, TProtocol login, Entrant player);

    /// <summary>Sends the response to a successful login. Called again if the player repeats the login.</summary>
    internal abstract void Welcome(ClientConnection client);

    internal virtual void AnswerOther(ClientConnection client, TProtocol message)
    {
        if (client.Seat is { HasLeft: false } seat)
            MatchOf(seat)?.Handle(seat, message);
    }

    /// <summary>Returns the match that a player wants to reconnect to, or null.</summary>
    internal virtual Match? FindMatch(ClientConnection client, IReconnectRequest login) =>
        matches.GetValueOrDefault(login.BattleId);

    internal Match? MatchWith(long suid)
    {
        lock (Services.MatchLock)
            return matches.Values.FirstOrDefault(match => match.SeatOf(suid) is not null);
    }

    protected override void Answer(ClientConnection client, TProtocol message)
    {
        switch (message)
        {
            case ILoginMessage when client.IsEntering:
                break;
            case IReconnectRequest login:
                Reconnect(client, login);
                break;
            case ILoginMessage when client.RemoteKey is not null:
                Welcome(client);
                break;
            case ILoginMessage login:
                LogIn(client, login);
                break;
            default:
                AnswerOther(client, message);
                break;
        }
    }

    protected override void OnDisconnected(ClientConnection client)
    {
        if (client.Seat is { } seat && seat.Connection == client)
            MatchOf(seat)?.HandleDisconnect(seat);
    }

    protected override bool AbandonLostSeats(long suid)
    {
        var lost = matches.Values.Select(match => (Match: match, Seat: match.SeatOf(suid)))
            .Where(static entry => entry.Seat is { Connection: null }).ToList();
        lost.ForEach(static entry => entry.Match.RemoveDisconnected(entry.Seat!));
        return lost.Count > 0;
    }

    protected override void SettleAll()
    {
        foreach (var match in matches.Values.ToList())
            match.HandleShutdown();
    }

    /// <summary>Starts a match. It receives its players' messages until the last human player has left.</summary>
    internal void Begin(Match match)
    {
        match.Closed += () => matches.Remove(match.Id);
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

    void LogIn(ClientConnection client, ILoginMessage login)
    {
        client.IsEntering = true;
        // Close the player's other connections first. If the player is still waiting for a match there, the entrance fee is
        // refunded before the new one is charged.
        DisconnectOthers(client);
        var pass = login.AccountPass ?? "";
        Services.AccountQueue.Enqueue(
            () => accounts.FindPlayer(pass, client.Suid),
            player =>
            {
                if (!IsConnected(client))
                    return;
                if (player is null)
                {
                    Refuse(client, Result.AuthenticationFailed);
                    return;
                }
                // A player who looks for a new match can no longer return to the old one.
                AbandonLostSeats(client.Suid);
                client.PlayerId = player.Profile.PlayerId;
                Enter(client, (TProtocol)login, player);
            },
            failed: () => Refuse(client, Result.UnknownError));
    }

    void Reconnect(ClientConnection client, IReconnectRequest login)
    {
        var match = FindMatch(client, login);
        var seat = match?.SeatOf(client.Suid);
        if (match is null || seat is null)
            AnswerReconnect(client, Result.ReconnectBattleFinished);
        else if (match.Key != login.BattleKey)
            AnswerReconnect(client, Result.ReconnectKeyNotMatched);
        else
            CheckPass(client, login.AccountPass ?? "", match, seat);
    }

    void CheckPass(ClientConnection client, string pass, Match match, MatchParticipant seat)
    {
        client.IsEntering = true;
        Services.AccountQueue.Enqueue(
            () => accounts.FindPlayer(pass, client.Suid) is not null,
            isKnown =>
            {
                if (!IsConnected(client))
                    return;
                if (!isKnown || seat.HasLeft)
                {
                    AnswerReconnect(client, isKnown ? Result.ReconnectBattleFinished : Result.AuthenticationFailed);
                    return;
                }
                client.PlayerId = seat.PlayerId;
                if (client.RemoteKey is null)
                    client.MakeRemoteKey();
                AnswerReconnect(client, Result.OK);
                match.HandleReconnect(seat, client);
            },
            failed: () => Refuse(client, Result.UnknownError));
    }

    void AnswerReconnect(ClientConnection client, Result result)
    {
        client.IsEntering = false;
        if (result != Result.OK)
            DisconnectOthers(client); // the player can't return to the match, so older connections aren't needed
        var answer = MessageFactory.Of<TProtocol>().Create<IReconnectResponse>();
        (answer.Result, answer.PlayerId, answer.RemoteKey) = (result, client.PlayerId, client.RemoteKey);
        client.Send(answer, KeyIndex.Common);
    }

    Match? MatchOf(MatchParticipant seat) => matches.Values.FirstOrDefault(match => match.Seats.Contains(seat));
}
