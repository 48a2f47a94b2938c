using G.Network;
using SwingvaleBattle;
using SwingvaleBattleRoyale;
using SwingvaleChallenge;
using SwingvaleTournament;

/// <summary>The clients of the match servers: made once, at work in every frame, reconnected for each match.</summary>
public sealed class MatchLines : BaseSingleton<MatchLines>, IMatchLines
{
    public BattleClient BattleClient { get; } = new();

    public BattleRoyaleClient BattleRoyaleClient { get; } = new();

    public TournamentClient TournamentClient { get; } = new();

    public ChallengeClient ChallengeClient { get; } = new();

    public IReadOnlyList<TcpClient> Clients =>
        field ??= [BattleClient, TournamentClient, BattleRoyaleClient, ChallengeClient];

    public bool AreOpen => Clients.Any(static client => client.State != TcpState.Disconnected);

    public bool IsInCup => TournamentClient is { State: TcpState.Connected, TournamentResult: false };

    public bool CupGoesOn => TournamentClient.GoesOn;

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

    /// <summary>Play has ended. A cup in which the player is still in goes on.</summary>
    public void EndMatch()
    {
        foreach (var client in Clients)
        {
            if (client != TournamentClient || !TournamentClient.GoesOn)
                client.Disconnect();
        }
    }

    protected override void Initialize() => Global.Instance.Lines = this;
}
