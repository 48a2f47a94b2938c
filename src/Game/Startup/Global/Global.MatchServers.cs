using SwingvaleBattle;

/// <summary>The clients of the match servers: made once, at work in every frame, connected anew for each match.</summary>
public partial class Global
{
    public BattleClient BattleClient { get; } = new();

    public void AllDisconnect() => BattleClient.Disconnect();

    protected override void OnFrame()
    {
        BattleClient.Process();
        WatchForSleep();
    }

    protected override void OnQuit()
    {
        SettingNotification(paused: true);
        AllDisconnect();
    }
}
