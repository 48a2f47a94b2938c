using G.Network;
using SwingvaleBattle;
using SwingvaleBattleRoyale;
using SwingvaleChallenge;
using SwingvaleTournament;

/// <summary>The clients of the match servers: made once, at work in every frame, reconnected for each match.</summary>
public partial class Global
{
    public BattleClient BattleClient { get; } = new();

    public BattleRoyaleClient BattleRoyaleClient { get; } = new();

    public TournamentClient TournamentClient { get; } = new();

    public ChallengeClient ChallengeClient { get; } = new();

    public IReadOnlyList<TcpClient> MatchClients =>
        field ??= [BattleClient, TournamentClient, BattleRoyaleClient, ChallengeClient];

    /// <summary>Leaves for good: rivals hear it at once, and don't wait for somebody who may come back.</summary>
    public void AllDisconnect()
    {
        BattleClient.SendGameOutQ();
        BattleRoyaleClient.SendGameOutQ();
        foreach (var client in MatchClients)
            client.Disconnect();
    }

    /// <summary>Play has ended. A cup in which the player is still in goes on.</summary>
    public void EndMatchConnections()
    {
        foreach (var client in MatchClients)
        {
            if (client != TournamentClient || !TournamentClient.GoesOn)
                client.Disconnect();
        }
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < MatchClients.Count; i++)
            MatchClients[i].Process();
        WatchDate();
        BeginAnewWhenNeeded();
    }

    protected override void OnQuit()
    {
        SettingNotification(paused: true);
        AllDisconnect();
    }
}
