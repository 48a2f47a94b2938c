/// <summary>New players can choose any mode for their first match.</summary>
public sealed class BattingCoachTests
{
    [Theory]
    [InlineData(GameMode.PVP)]
    [InlineData(GameMode.BattleRoyale)]
    [InlineData(GameMode.Tournament)]
    public void FirstMatch_ExplainsBatting(GameMode mode)
    {
        using var player = new OnlinePlayer();
        player.EnterLobby();
        player.Enter(mode);
        player.Play(() => player.App.Scenes.Get<BattingCoach>() is { AdviceLabel.IsActiveInTree: true }, atMost: 90);
    }
}
