/*
 * Enters a cup round, switches to the title and checks that the player is no longer in a match.
 */
using G.Network;

/// <summary>Tests that players who return to the title leave their match.</summary>
public sealed class ReturnToTitleTests
{
    [Fact]
    public void ReturnToTitleScreen_RemovesPlayerFromCup()
    {
        using var player = new OnlinePlayer();
        player.GoToLobby();
        var cups = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect);
        player.Click(cups.Items[0].Rounds[0].PlayBtn);
        // The title must not be requested before the tournament connection stands, or there would
        // be no match to leave.
        player.Play(static () => MatchServerConnections.Instance.TournamentClient.State == TcpState.Connected);

        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Play(static () => ControllerManager.Instance.Controller is TitleController);
        player.Run(seconds: 0.1f);
        Assert.False(Global.Instance.IsInMatch);
    }
}
