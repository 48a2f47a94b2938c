using G.Util;
using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>The match server of cups. Players stay connected between the matches of a cup.</summary>
public sealed class CupServer(MatchServerOptions content, ICupResultService accounts)
    : MultiplayerServer<Protocol>(content, accounts)
{
    /// <summary>The latest cup of each player, by account ID. Finished cups are included.</summary>
    readonly Dictionary<long, CupTournament> cups = [];

    internal override void Enter(ClientConnection client, Protocol login, Entrant player)
    {
        var (type, round) = (((AuthQ)login).TournamentType, ((AuthQ)login).Round);
        if (CupParks.Find(Services.Tables, type, round) is not { Enable: true } park)
        {
            Refuse(client, Result.TournamentNotExists);
            return;
        }
        Services.AccountQueue.Enqueue(
            () => accounts.PayEntrance(player.Suid, park.StadiumId),
            entrance =>
            {
                if (entrance is not { } paid)
                {
                    Refuse(client, round == 1 ? Result.TournamentInsufficientGold : Result.TournamentInsufficientCash);
                    return;
                }
                if (!IsConnected(client))
                {
                    Services.SaveResult(() => accounts.Refund(player.Suid, paid));
                    return;
                }
                client.MakeRemoteKey();
                var cup = cups[player.Suid] = new(Services, accounts, park, paid, client, player) { BeginMatch = Begin };
                Welcome(client);
                cup.Open();
            },
            failed: () => Refuse(client, Result.UnknownError));
    }

    internal override void Welcome(ClientConnection client) => client.Send(
        new AuthA { RemoteId = (int)client.PlayerId, RemoteKey = client.RemoteKey, TournamentKey = cups[client.Suid].Key },
        KeyIndex.Common);

    internal override void AnswerOther(ClientConnection client, Protocol message)
    {
        var cup = cups.GetValueOrDefault(client.Suid);
        switch (message)
        {
            case BattleReady: cup?.Ready(client); break;
            case DoubleRewardQ: cup?.DoublePrize(); break;
            default: base.AnswerOther(client, message); break;
        }
    }

    /// <summary>Returns the player's current match. Players' games don't know its ID in cups, so it isn't compared.</summary>
    internal override Match? FindMatch(ClientConnection client, IReconnectRequest login) => MatchWith(client.Suid);

    protected override void OnDisconnected(ClientConnection client)
    {
        base.OnDisconnected(client);
        cups.GetValueOrDefault(client.Suid)?.HandleDisconnect(client);
    }

    protected override void SettleAll()
    {
        foreach (var cup in cups.Values)
            cup.HandleShutdown();
        base.SettleAll();
    }
}
