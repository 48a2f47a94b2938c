/// <summary>Tests the explanation of batting in a player's first match, which can be in any mode.</summary>
public sealed class BattingHintsTests
{
    [Theory]
    [InlineData(GameMode.PVP)]
    [InlineData(GameMode.BattleRoyale)]
    [InlineData(GameMode.Tournament)]
    public void FirstMatch_ShowsPlayerHowToBat(GameMode mode)
    {
        using var player = new OnlinePlayer();
        player.EnterLobby();
        player.Enter(mode);
        player.Play(() => player.App.Scenes.Get<BattingHints>() is { AdviceLabel.IsActiveInTree: true }, atMost: 90);
    }
}
