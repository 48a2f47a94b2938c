using Engine;
using SwingvaleBattle;

/// <summary>Holds the clients of the match servers for the whole run and lets each of them work once per frame.</summary>
public sealed class MatchClients : SceneSingleton<MatchClients>
{
    public BattleClient Battle { get; } = new();

    public void AllDisconnect() => Battle.Disconnect();

    protected override void OnFrame() => Battle.Process();

    protected override void OnQuit() => AllDisconnect();
}
