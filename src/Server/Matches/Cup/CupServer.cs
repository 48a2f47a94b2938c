using G.Util;
using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>The match server of cups. Players keep their connection for the whole cup.</summary>
public sealed class CupServer(MatchContent content, ICupAccounts accounts) : MultiplayerServer<Protocol>(content, accounts)
{
    /// <summary>The latest cup of each player, by account ID. Finished cups are included.</summary>
    readonly Dictionary<long, Cup> cups = [];

    internal override void Enter(ClientConnection visitor, Protocol login, Entrant player)
    {
        var (type, round) = (((AuthQ)login).TournamentType, ((AuthQ)login).Round);
        if (CupParks.Find(Services.Tables, type, round) is not { Enable: true } park)
        {
            Refuse(visitor, Result.TournamentNotExists);
            return;
        }
        Services.AccountQueue.Ask(
            () => accounts.PayEntrance(player.Suid, park.StadiumId),
            entrance =>
            {
                if (entrance is not { } paid)
                {
                    Refuse(visitor, round == 1 ? Result.TournamentInsufficientGold : Result.TournamentInsufficientCash);
                    return;
                }
                if (!IsConnected(visitor))
                {
                    Services.SaveResult(() => accounts.Refund(player.Suid, paid));
                    return;
                }
                visitor.MakeRemoteKey();
                var cup = cups[player.Suid] = new(Services, accounts, park, paid, visitor, player) { BeginMatch = Begin };
                Welcome(visitor);
                cup.Open();
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    internal override void Welcome(ClientConnection visitor) => visitor.Send(
        new AuthA { RemoteId = (int)visitor.PlayerId, RemoteKey = visitor.RemoteKey, TournamentKey = cups[visitor.Suid].Key },
        KeyIndex.Common);

    internal override void AnswerOther(ClientConnection visitor, Protocol message)
    {
        var cup = cups.GetValueOrDefault(visitor.Suid);
        switch (message)
        {
            case BattleReady: cup?.Ready(visitor); break;
            case DoubleRewardQ: cup?.Double(); break;
            default: base.AnswerOther(visitor, message); break;
        }
    }

    /// <summary>
    /// Returns the player's match. Cup players can only be in one match, so their reconnect message doesn't contain a match ID.
    /// </summary>
    internal override Match? FindMatch(ClientConnection visitor, IReconnectQ login) => MatchWith(visitor.Suid);

    protected override void OnDisconnected(ClientConnection visitor)
    {
        base.OnDisconnected(visitor);
        cups.GetValueOrDefault(visitor.Suid)?.Lose(visitor);
    }

    protected override void SettleAll()
    {
        foreach (var cup in cups.Values)
            cup.BreakOff();
        base.SettleAll();
    }
}
