/// <summary>Tests the explanation of batting in a new player's duel, battle royale or cup. The challenge has none.</summary>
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
