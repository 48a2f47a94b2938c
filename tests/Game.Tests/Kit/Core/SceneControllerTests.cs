using Engine;

public sealed class SceneControllerTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void SceneChange_ClosesPreviousScene()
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
    public void ReturnToTitle_HasPriorityOverOtherSceneChanges()
    {
        player.Enter(GameState.Lobby);
        var manager = ControllerManager.Instance;
        player.App.Scenes.SceneBuilders.Add("InGame", () => new SceneObject("InGame"));

        manager.ChangeState(GameState.InGame);
        Assert.Equal((GameState.Lobby, false), (manager.CurrentState, manager.IsSceneLoad));
        manager.ChangeState(GameState.Title);
        manager.ChangeState(GameState.Lobby);
        Assert.Equal(GameState.Title, manager.ReserveState);
        player.Enter(GameState.Title);

        Assert.True(manager.IsSceneLoad);
    }

    [Theory]
    [InlineData(GameState.Title)]
    [InlineData(GameState.Lobby)]
    public void SceneChangeDuringMatchLoading_RemovesLoadingScreen(GameState nextState)
    {
        GameSceneRegistration.AddTo(player.App);
        player.Enter(GameState.Lobby);
        player.App.Scenes.SceneBuilders.Add("InGame", () =>
        {
            LoadingManager.Instance.AddLoadingBase(new EndlessLoading());
            var root = new SceneObject("InGame");
            root.Attach(new TestPlayer.EmptyController());
            return root;
        });
        var manager = ControllerManager.Instance;
        manager.Transition = LoadingManager.Instance;
        manager.ChangeState(GameState.InGame);
        Assert.True(player.App.RunUntil(() => manager.CurrentState == GameState.InGame, atMost: 5));
        player.App.Run(seconds: 2);
        Assert.NotNull(player.App.Scenes.Get<LoadingScreen>());

        player.App.Scenes.SceneBuilders.Add(nextState.ToString(), () =>
        {
            var root = new SceneObject("Instead");
            root.Attach(new TestPlayer.EmptyController());
            return root;
        });
        manager.ChangeState(nextState);
        Assert.True(player.App.RunUntil(() => manager.CurrentState == nextState, atMost: 5));
        player.App.Run(seconds: 5);
        Assert.Null(player.App.Scenes.Get<LoadingScreen>());
        Assert.True(ScreenFadeManager.Instance.IsFadeEnd);
    }

    /// <summary>The game must end with an error report, because the screen would otherwise stay dark or empty.</summary>
    [Theory]
    [InlineData(GameState.Title, true)]
    [InlineData(GameState.Title, false)]
    [InlineData(GameState.Lobby, true)]
    [InlineData(GameState.Lobby, false)]
    public void ErrorWhileOpeningScene_StopsGameWithException(GameState before, bool isBuilt)
    {
        GameSceneRegistration.AddTo(player.App);
        player.Enter(before);
        ControllerManager.Instance.Transition = LoadingManager.Instance;
        player.App.Scenes.SceneBuilders.Add("InGame", () =>
        {
            var root = new SceneObject("InGame");
            root.Attach(isBuilt ? new BrokenController() : throw new InvalidOperationException());
            return root;
        });
        ControllerManager.Instance.ChangeState(GameState.InGame);
        Assert.Throws<InvalidOperationException>(() => player.App.Run(seconds: 5));
    }

    [Fact]
    public void BackKey_ClosesOpenPopupsBeforeLeavingScene()
    {
        player.Enter(GameState.Lobby);
        var lobby = (TestPlayer.EmptyController)ControllerManager.Instance.Controller!;
        player.App.Scenes.Templates.Add("Popup", () => new Panel("Popup"));
        var permanentPopup = UIManager.Instance.Create(UIPanelName.Popup, "Popup", withBack: false)!;
        permanentPopup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        var closablePopup = UIManager.Instance.Create(UIPanelName.Popup, "Popup", withBack: false)!;

        PressBack();
        Assert.Equal((false, true, 0), (closablePopup.Alive(), permanentPopup.Alive(), lobby.WentBack));
        PressBack();
        Assert.True(permanentPopup.Alive());
        permanentPopup.DestroyImmediate();
        PressBack();
        Assert.Equal(1, lobby.WentBack);
    }

    [Fact]
    public void BackKey_IsIgnoredWhilePopupIsBusy()
    {
        GameSceneRegistration.AddTo(player.App);
        player.Enter(GameState.Lobby);
        var lobby = (TestPlayer.EmptyController)ControllerManager.Instance.Controller!;
        var popup = UIManager.Instance.ShowMessage("Buying");
        UIManager.Instance.BusyIndicator.Begin(popup);
        PressBack();
        Assert.Equal((true, 0), (popup.Alive(), lobby.WentBack));

        popup.Owner.Destroy();
        player.App.Run(seconds: 0.1f);
        Assert.False(UIManager.Instance.BusyIndicator.IsWaiting);
        PressBack();
        Assert.Equal(1, lobby.WentBack);
    }

    [Fact]
    public void HoldingEscapeKey_ClosesOnlyOneWindow()
    {
        GameSceneRegistration.AddTo(player.App);
        player.Enter(GameState.Lobby);
        UIManager.Instance.ShowMessage("Below");
        UIManager.Instance.ShowMessage("Above");
        player.App.Input.ReportKey(Key.Escape, down: true);
        for (var i = 0; i < 5; i++)
        {
            player.App.Run(seconds: 0.05f);
            player.App.Input.ReportKey(Key.Escape, down: true);
        }
        Assert.Equal(1, UIManager.Instance.GetPopupCount());
    }

    [Fact]
    public void BackKey_IsIgnoredDuringSceneChange()
    {
        GameSceneRegistration.AddTo(player.App);
        player.Enter(GameState.Lobby);
        var manager = ControllerManager.Instance;
        var left = (TestPlayer.EmptyController)manager.Controller!;
        player.App.Scenes.SceneBuilders.Add("InGame", static () =>
        {
            var root = new SceneObject("InGame");
            root.Attach(new TestPlayer.EmptyController());
            return root;
        });
        manager.Transition = LoadingManager.Instance;
        manager.ChangeState(GameState.InGame);
        do
            PressBack();
        while (!manager.IsSceneLoad || !ScreenFadeManager.Instance.IsFadeEnd);

        var next = (TestPlayer.EmptyController)manager.Controller!;
        Assert.Equal((0, 0), (left.WentBack, next.WentBack));
        PressBack();
        Assert.Equal(1, next.WentBack);
    }

    /// <summary>Tests the switch from the title screen to the lobby, which fades in without a loading screen.</summary>
    [Fact]
    public void FadeInCallback_RunsAfterFadeInEnds()
    {
        var manager = ControllerManager.Instance;
        manager.Transition = LoadingManager.Instance;
        FadeStateRecorder? lobby = null;
        player.App.Scenes.SceneBuilders.Add("Lobby", () =>
        {
            var root = new SceneObject("Lobby");
            lobby = root.Attach(new FadeStateRecorder());
            return root;
        });
        manager.ChangeState(GameState.Lobby);
        Assert.True(player.App.RunUntil(() => lobby is not null, atMost: 5));
        Assert.Null(lobby!.WasDark);
        player.App.Run(seconds: 2);
        Assert.False(lobby.WasDark);
    }

    sealed class FadeStateRecorder : ControllerBase
    {
        public bool? WasDark { get; private set; }

        public override void FadeInCallback() => WasDark = !ScreenFadeManager.Instance.IsFadeEnd;
    }

    sealed class BrokenController : ControllerBase
    {
        public override void ControlStart() => throw new InvalidOperationException();
    }

    sealed class EndlessLoading : LoadingBase
    {
        public override IEnumerator<Wait> Load(Action count)
        {
            while (true)
                yield return Wait.Frame;
        }
    }

    void PressBack()
    {
        player.App.Input.ReportKey(Key.Escape, down: true);
        player.App.Run(seconds: 0.05f);
        player.App.Input.ReportKey(Key.Escape, down: false);
    }
}
