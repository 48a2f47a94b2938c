/*
 * Checks how often the ballpark is drawn behind the loading screen. The test enters an empty
 * lobby, switches on the loading transition, starts a match and counts consecutive drawn frames
 * until loading is over.
 */
using Engine;
using Swingvale;

public class LoadingScreenTests
{
    /// <summary>The hidden ballpark is drawn now and then to prepare its graphics. More frames would slow down loading.</summary>
    [Fact]
    public void HiddenBallpark_IsNeverDrawnTwoFramesInARowWhileLoading()
    {
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);
        game.App.Scenes.SceneBuilders.Add("Lobby", static () =>
        {
            var root = new SceneObject("Lobby");
            root.Attach(new TestPlayer.EmptyController());
            return root;
        });
        ControllerManager.Instance.ChangeState(GameState.Lobby);
        game.Play(static () => ControllerManager.Instance.CurrentState == GameState.Lobby);
        // Set only after the lobby is reached, so that the loading screen belongs to the change to
        // the match alone.
        ControllerManager.Instance.Transition = LoadingManager.Instance;
        TestDuel.LogIn("Pippa", GameMode.Single);
        ControllerManager.Instance.ChangeState(GameState.InGame);

        var (inARow, most) = (0, 0);
        game.Play(static () => App.Current.Scenes.Get<InGameController>() is { State: > IngameState.Loading }, atMost: 30, () =>
        {
            var isDrawn = game.App.Scenes.Get<LoadingScreen>() is not null && game.App.Cameras.Main is { IsEnabled: true };
            inARow = isDrawn ? inARow + 1 : 0;
            most = Math.Max(most, inARow);
        });
        // Exactly 1 means that the park was drawn at least once, but not in two consecutive
        // frames. A result of 0 would mean that nothing was prepared.
        Assert.Equal(1, most);
        Assert.True(game.App.Cameras.Main!.IsEnabled);
    }
}
