using Engine;

/// <summary>A single-player match including its loading screen, without a server or an account.</summary>
static class MatchPreviewScene
{
    [Scene("Browser/Match/{batter}")]
    static SceneObject Build(string batter)
    {
        TestDuel.LogIn(batter, GameMode.Single);
        ControllerManager.Instance.Transition = LoadingManager.Instance;
        var root = new SceneObject("Match");
        root.Attach(new MatchStart());
        return root;
    }

    [Scene("Browser/Batted/{batter}")]
    static SceneObject BuildScripted(string batter)
    {
        var root = Build(batter);
        root.Attach(new ScriptStart());
        return root;
    }

    sealed class ScriptStart : Component
    {
        protected override void OnCreated()
        {
            var script = new SceneObject("Script");
            script.Attach(new AutomaticBatter());
            App.Scenes.Enter(script);
            script.SurvivesSceneChange = true;
        }
    }

    /// <summary>
    /// An empty lobby that starts the match at once. It is needed because the game only enters matches from the lobby.
    /// </summary>
    sealed class MatchStart : ControllerBase
    {
        public override void ControlStart()
        {
            if (ControllerManager.Instance.CurrentState == GameState.Lobby)
                ControllerManager.Instance.ChangeState(GameState.InGame);
        }

        protected override void OnCreated()
        {
            App.Scenes.SceneBuilders.Add(nameof(GameState.Lobby), static () =>
            {
                var lobby = new SceneObject("Lobby");
                lobby.Attach(new MatchStart());
                return lobby;
            });
            base.OnCreated();
            if (ControllerManager.Instance.CurrentState == GameState.Title)
                ControllerManager.Instance.ChangeState(GameState.Lobby);
        }
    }
}
