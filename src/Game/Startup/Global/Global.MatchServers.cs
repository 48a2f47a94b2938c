using SwingvaleBattle;
using SwingvaleBattleRoyale;

/// <summary>The clients of the match servers: made once, at work in every frame, connected anew for each match.</summary>
public partial class Global
{
    public BattleClient BattleClient { get; } = new();

    public BattleRoyaleClient BattleRoyaleClient { get; } = new();

    public void AllDisconnect()
    {
        BattleClient.Disconnect();
        BattleRoyaleClient.Disconnect();
    }

    protected override void OnFrame()
    {
        BattleClient.Process();
        BattleRoyaleClient.Process();
    }

    protected override void OnQuit()
    {
        SettingNotification(paused: true);
        AllDisconnect();
    }
}
