using G.Network;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The match servers of all game modes.</summary>
sealed class MatchServers : IDisposable
{
    readonly EntranceFees entrances;
    readonly DuelServer duels;
    readonly RoyaleServer royales;
    readonly CupServer cups;

    /// <param name="hall">Provides the players' accounts.</param>
    /// <param name="content">Creates the data for one match server. Each server needs its own.</param>
    public MatchServers(LobbyServices hall, Func<MatchContent> content)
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

    /// <summary>Returns the match that a player takes part in, or null.</summary>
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

    /// <summary>
    /// Settles matches that a player has abandoned, and refunds the fees of matches that were interrupted
    /// when the servers last stopped.
    /// </summary>
    public void SettleAbandoned(long suid, bool isHost)
    {
        foreach (var server in All)
            server.SettleAbandoned(suid);
        entrances.RefundCutShort(suid, isHost);
    }

    /// <summary>
    /// Returns whether no messages are in transit between the match servers and a player. Tests check this
    /// before they advance the clock.
    /// </summary>
    public bool IsSettledWith(FrameConnection player) =>
        Array.Find(All, server => server.IsOtherEndOf(player))?.IsSettledWith(player) ?? player.Closed;

    public void Dispose()
    {
        foreach (var server in All)
            server.Dispose();
    }
}
