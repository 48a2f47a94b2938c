using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>A match in single play, from its loading on, without a server or an account.</summary>
static class MatchScene
{
    [Scene("Browser/Match/{batter}")]
    static SceneObject Build(string batter)
    {
        Prepare(batter, GameMode.Single);
        ControllerManager.Instance.Cover = LoadingManager.Instance;
        var root = new SceneObject("Match");
        root.Attach(new MatchStart());
        return root;
    }

    /// <summary>A player with one batter, who is about to play.</summary>
    public static void Prepare(string batter, GameMode mode)
    {
        var card = CardOf(batter).BatterBasicId;
        UserData.Instance.SetUserData(new UserDataLoadRes
        {
            Player = new PlayerInfo
            {
                PlayerId = 1,
                Nickname = batter,
                CurrentBatter = card,
                Batters = [new BatterData { BesBasicId = card, Level = 5, Count = 1 }],
            },
        });
        var match = InGameManager.Instance;
        match.GameMode = mode;
        match.MyInfo.UserSlimData = new UserSlimData(UserData.Instance);
    }

    public static BatterBasic CardOf(string batter) =>
        TableManager.Instance.BatterBasicTable.Container.Values.First(card => card.BatterResource == "H_" + batter);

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
