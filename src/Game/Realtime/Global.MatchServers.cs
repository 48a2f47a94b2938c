using SwingvaleBattle;

/// <summary>The clients of the match servers. They are made once, work once per frame, and connect again for each match.</summary>
public partial class Global
{
    public BattleClient BattleClient { get; } = new();

    public void AllDisconnect() => BattleClient.Disconnect();

    protected override void OnFrame() => BattleClient.Process();

    protected override void OnQuit() => AllDisconnect();
}
