using Engine;

public sealed class ControllerTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void TheNewSceneEndsTheOldOne()
    {
        player.Enter(GameState.Lobby);
        var manager = ControllerManager.Instance;
        var lobby = manager.Controller!;

        var ended = 0;
        manager.SceneEnded += () => ended++;
        manager.ChangeState(GameState.Lobby);
        Assert.True(manager.IsSceneLoad);
        player.Enter(GameState.InGame);

        Assert.Equal(1, ended);
        Assert.False(lobby.Alive());
        Assert.Equal(GameState.Lobby, manager.PrevState);
    }

    [Fact]
    public void TheLastWishCounts()
    {
        player.Enter(GameState.Lobby);
        var manager = ControllerManager.Instance;
        player.App.Scenes.Builders.Add("InGame", () => new SceneObject("InGame"));

        manager.ChangeState(GameState.InGame);
        Assert.Equal((GameState.Lobby, false), (manager.CurrentState, manager.IsSceneLoad));
        player.Enter(GameState.Title);

        Assert.True(manager.IsSceneLoad);
    }
}
