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

    [Fact]
    public void TheBackKeyTakesThePopupFirst()
    {
        player.Enter(GameState.Lobby);
        var lobby = (TestPlayer.EmptyController)ControllerManager.Instance.Controller!;
        player.App.Scenes.Templates.Add("Popup", () => new Panel("Popup"));
        var stubborn = UIManager.Instance.Create(UIPanelName.Popup, "Popup", withBack: false)!;
        stubborn.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        var willing = UIManager.Instance.Create(UIPanelName.Popup, "Popup", withBack: false)!;

        PressBack();
        Assert.Equal((false, true, 0), (willing.Alive(), stubborn.Alive(), lobby.WentBack));
        PressBack();
        Assert.True(stubborn.Alive());
        stubborn.DestroyImmediate();
        PressBack();
        Assert.Equal(1, lobby.WentBack);
    }

    void PressBack()
    {
        player.App.Input.ReportKey(Key.Escape, down: true);
        player.App.Run(seconds: 0.05f);
        player.App.Input.ReportKey(Key.Escape, down: false);
    }
}
