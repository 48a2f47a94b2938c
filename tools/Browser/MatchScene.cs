using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A match in single play, from its loading on, without a server or an account.</summary>
static class MatchScene
{
    [Scene("Browser/Match/{batter}")]
    static SceneObject Build(string batter)
    {
        var tables = TableManager.Instance;
        var card = tables.BatterBasicTable.Container.Values.First(card => card.BatterResource == "H_" + batter);
        var answer = new UserDataLoadRes
        {
            Player = new PlayerInfo
            {
                PlayerId = 1,
                Nickname = batter,
                CurrentBatter = card.BatterBasicId,
                Batters = [new BatterData { BesBasicId = card.BatterBasicId, Level = 5, Count = 1 }],
            },
        };
        UserData.Instance.SetUserData(answer);
        var match = InGameManager.Instance;
        match.GameMode = GameMode.Single;
        match.MyInfo.UserSlimData = new UserSlimData(UserData.Instance);
        ControllerManager.Instance.Cover = LoadingManager.Instance;
        var root = new SceneObject("Match");
        root.Attach(new MatchStart());
        return root;
    }

    /// <summary>Stands for the lobby: matches are entered from there, behind the loading screen.</summary>
    sealed class MatchStart : ControllerBase
    {
        public override void ControlStart()
        {
            if (ControllerManager.Instance.CurrentState == GameState.Lobby)
                ControllerManager.Instance.ChangeState(GameState.InGame);
        }

        protected override void OnCreated()
        {
            App.Scenes.Builders.Add(nameof(GameState.Lobby), static () =>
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
