using G.Network;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The servers to which the lobby sends players for their matches.</summary>
sealed class MatchServers : IDisposable
{
    readonly OpenEntrances entrances;
    readonly DuelServer duels;
    readonly RoyaleServer royales;
    readonly CupServer cups;

    /// <param name="hall">Keeps the accounts.</param>
    /// <param name="content">Makes a new one of whatever each server needs for itself.</param>
    public MatchServers(LobbyHall hall, Func<MatchContent> content)
    {
        entrances = new(hall);
        DuelAccounts = new(hall, entrances);
        RoyaleAccounts = new(hall, entrances);
        duels = new(content(), DuelAccounts);
        royales = new(content(), RoyaleAccounts);
        CupAccounts = new(hall, entrances);
        cups = new(content(), CupAccounts);
        var rules = hall.Prizes.Rules;
        ChallengeAccounts = new(hall, entrances);
        Challenge = new(
            content(), ChallengeAccounts,
            new(rules.ChallengeGoldPercent, rules.ChallengeObjectGold[0], rules.ChallengeObjectGold[1]));
    }

    public DuelAccounts DuelAccounts { get; }

    public RoyaleAccounts RoyaleAccounts { get; }

    public CupAccounts CupAccounts { get; }

    public ChallengeAccounts ChallengeAccounts { get; }

    public ChallengeServer Challenge { get; }

    IMatchServer[] All => [duels, royales, cups, Challenge];

    /// <summary>Where a player bats now.</summary>
    public Match? MatchWith(long suid) => duels.MatchWith(suid) ?? royales.MatchWith(suid) ?? cups.MatchWith(suid);

    public void Register(Routes routes)
    {
        routes.On<BattleConnectReq>((visit, _) =>
        {
            var (host, port, key) = duels.Invite(visit.Account.Suid);
            return new BattleConnectRes { BattleHost = host, BattlePort = port, BattleKey = key };
        });
        routes.On<TournamentConnectReq>((visit, _) =>
        {
            var (host, port, key) = cups.Invite(visit.Account.Suid);
            return new TournamentConnectRes { TournamentHost = host, TournamentPort = port, TournamentKey = key };
        });
        routes.On<BattleRoyaleConnectReq>((visit, _) =>
        {
            var (host, port, key) = royales.Invite(visit.Account.Suid);
            return new BattleRoyaleConnectRes { BattleRoyaleHost = host, BattleRoyalePort = port, BattleRoyaleKey = key };
        });
        routes.On<ChallengeConnectReq>((visit, request) =>
        {
            if (Challenges.MayEnter(visit, request) is not Result.OK and var reason)
                return Routes.Refuse(reason);
            var (host, port, key) = Challenge.Invite(visit.Account.Suid);
            return new ChallengeConnectRes { ChallengeHost = host, ChallengePort = port, ChallengeKey = key };
        });
    }

    /// <summary>Books what a player who comes in again has left behind, and pays back what earlier servers took.</summary>
    public void SettleLost(long suid, bool isHost)
    {
        foreach (var server in All)
            server.SettleLost(suid);
        entrances.RefundCutShort(suid, isHost);
    }

    /// <summary>For tests that step the time: nothing is on its way between the match servers and this player.</summary>
    public bool IsSettledWith(FrameConnection player) =>
        Array.Find(All, server => server.IsOtherEndOf(player))?.IsSettledWith(player) ?? player.Closed;

    public void Dispose()
    {
        foreach (var server in All)
            server.Dispose();
    }
}
