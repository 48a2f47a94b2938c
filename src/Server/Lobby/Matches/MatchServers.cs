/*
 * Creates the duel, royale, cup and challenge servers with the services that save their results,
 * and connects them to the lobby. Register adds the requests through which a client gets the host,
 * port and key of a match server. SettleAbandoned clears up a player's unfinished matches, first
 * on the running servers and then among the fees left from an earlier run. Dispose shuts all four
 * servers down.
 */
using G.Network;
using Swingvale;
using SwingvaleGame;

namespace Server;

sealed class MatchServers : IDisposable
{
    readonly EntranceFeeService fees;
    readonly DuelServer duels;
    readonly RoyaleServer royales;
    readonly CupServer cups;

    /// <param name="content">
    /// Creates the options for one match server. Each server needs its own options, because the random number generator in them
    /// isn't thread-safe.
    /// </param>
    public MatchServers(LobbyServices services, AccountStore store, Func<MatchServerOptions> content)
    {
        // All result services must share this one instance. It marks each fee with its own random
        // launch number and treats fees with any other number as interrupted, so a second
        // instance's fees would be refunded or forfeited during a running match.
        fees = new(services, store);
        DuelAccounts = new(services, store, fees);
        RoyaleAccounts = new(services, store, fees);
        duels = new(content(), DuelAccounts);
        royales = new(content(), RoyaleAccounts);
        CupAccounts = new(services, store, fees);
        cups = new(content(), CupAccounts);
        var rules = services.ServerTables.Rules;
        ChallengeAccounts = new(services, store, fees);
        // ChallengeObjectGold needs at least two entries, or the constructor throws.
        Challenge = new(
            content(), ChallengeAccounts,
            new(rules.ChallengeGoldPercent, rules.ChallengeObjectGold[0], rules.ChallengeObjectGold[1]));
    }

    public DuelResultService DuelAccounts { get; }

    public RoyaleResultService RoyaleAccounts { get; }

    public CupResultService CupAccounts { get; }

    public ChallengeResultService ChallengeAccounts { get; }

    public ChallengeServer Challenge { get; }

    IMatchServer[] All => [duels, royales, cups, Challenge];

    /// <summary>
    /// Asks the servers in turn and returns the first match found, or null. Challenge isn't asked.
    /// </summary>
    public Match? MatchWith(long suid) => duels.MatchWith(suid) ?? royales.MatchWith(suid) ?? cups.MatchWith(suid);

    public void Register(RequestRouter routes)
    {
        routes.On<BattleConnectReq>((context, _) =>
        {
            var (host, port, key) = duels.IssueLogin(context.Account.Suid);
            return new BattleConnectRes { BattleHost = host, BattlePort = port, BattleKey = key };
        });
        routes.On<TournamentConnectReq>((context, _) =>
        {
            var (host, port, key) = cups.IssueLogin(context.Account.Suid);
            return new TournamentConnectRes { TournamentHost = host, TournamentPort = port, TournamentKey = key };
        });
        routes.On<BattleRoyaleConnectReq>((context, _) =>
        {
            var (host, port, key) = royales.IssueLogin(context.Account.Suid);
            return new BattleRoyaleConnectRes { BattleRoyaleHost = host, BattleRoyalePort = port, BattleRoyaleKey = key };
        });
        routes.On<ChallengeConnectReq>((context, request) =>
        {
            // The entry check comes before the login is issued, so a refused player gets the
            // reason and no key.
            if (ChallengeService.CheckEntry(context, request) is not Result.OK and var reason)
                return RequestRouter.Refuse(reason);
            var (host, port, key) = Challenge.IssueLogin(context.Account.Suid);
            return new ChallengeConnectRes { ChallengeHost = host, ChallengePort = port, ChallengeKey = key };
        });
    }

    /// <summary>Settles the matches that a player has abandoned or that were interrupted when the servers stopped.</summary>
    public void SettleAbandoned(long suid, bool isHost)
    {
        foreach (var server in All)
            server.SettleAbandoned(suid);
        // Touches only fees from other launches, so a match still running keeps its fee. A host
        // with interrupted matches on two logins in one day gets the first fees back and loses the
        // second.
        fees.RefundInterrupted(suid, isHost);
    }

    /// <summary>
    /// If no server is connected to the player, there is none to ask, and the answer is whether the
    /// connection is closed.
    /// </summary>
    public bool HasNoMessagesInTransit(SocketFrameConnection player) =>
        Array.Find(All, server => server.IsConnectedTo(player))?.HasNoMessagesInTransit(player) ?? player.IsClosed;

    public void Dispose()
    {
        foreach (var server in All)
            server.Dispose();
    }
}
