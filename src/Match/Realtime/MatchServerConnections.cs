using G.Network;
using SwingvaleBattle;
using SwingvaleBattleRoyale;
using SwingvaleChallenge;
using SwingvaleTournament;

public sealed class MatchServerConnections : BaseSingleton<MatchServerConnections>, IMatchServerConnections
{
    public BattleClient BattleClient { get; } = new();

    public BattleRoyaleClient BattleRoyaleClient { get; } = new();

    public TournamentClient TournamentClient { get; } = new();

    public ChallengeClient ChallengeClient { get; } = new();

    public IReadOnlyList<TcpClient> Clients =>
        field ??= [BattleClient, TournamentClient, BattleRoyaleClient, ChallengeClient];

    public bool IsConnected => Clients.Any(static client => client.State != TcpState.Disconnected);

    public bool IsInCup => TournamentClient is { State: TcpState.Connected, TournamentResult: false };

    public bool IsCupContinuing => TournamentClient.HasNextMatch;

    public void Process()
    {
        for (var i = 0; i < Clients.Count; i++)
            Clients[i].Process();
    }

    public void AllDisconnect()
    {
        BattleClient.SendGameOutQ();
        BattleRoyaleClient.SendGameOutQ();
        foreach (var client in Clients)
            client.Disconnect();
    }

    /// <summary>Ends all connections after a match, except for a tournament in which the player has another match.</summary>
    public void EndMatch()
    {
        foreach (var client in Clients)
        {
            if (client != TournamentClient || !TournamentClient.HasNextMatch)
                client.Disconnect();
        }
    }

    protected override void Initialize() => Global.Instance.MatchClients = this;
}
