using G.Network;
using SwingvaleBattle;
using SwingvaleBattleRoyale;
using SwingvaleChallenge;

/// <summary>The clients of the match servers: made once, at work in every frame, connected anew for each match.</summary>
public partial class Global
{
    public BattleClient BattleClient { get; } = new();

    public BattleRoyaleClient BattleRoyaleClient { get; } = new();

    public ChallengeClient ChallengeClient { get; } = new();

    public IReadOnlyList<TcpClient> MatchClients => field ??= [BattleClient, BattleRoyaleClient, ChallengeClient];

    public void AllDisconnect()
    {
        foreach (var client in MatchClients)
            client.Disconnect();
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < MatchClients.Count; i++)
            MatchClients[i].Process();
    }

    protected override void OnQuit()
    {
        SettingNotification(paused: true);
        AllDisconnect();
    }
}
