using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>A duel on its whole stage, against a scripted server: with park, figures, films, sounds and display.</summary>
public static class StagedDuel
{
    const int Level = 5;

    public static BatterBasic CardOf(string batter) =>
        TableManager.Instance.BatterBasicTable.Container.Values.First(card => card.BatterResource == "H_" + batter);

    /// <summary>Logs in a player with one batter, who is about to play.</summary>
    public static void LogIn(string batter, GameMode mode)
    {
        var card = CardOf(batter).BatterBasicId;
        UserData.Instance.SetUserData(new UserDataLoadRes
        {
            Player = new PlayerInfo
            {
                PlayerId = 1,
                Nickname = batter,
                CurrentBatter = card,
                Batters = [new BatterData { BesBasicId = card, Level = Level, Count = 1 }],
            },
        });
        InGameManager.Instance.Begin(mode);
        InGameManager.Instance.MyInfo.UserSlimData = new UserSlimData(UserData.Instance);
    }

    public static void Prepare(string batter, string park)
    {
        ControllerManager.Instance.Cover = new OpenStage();
        var match = InGameManager.Instance;
        var rocco = new BatterData2 { BesBasicId = CardOf("Rocco").BatterBasicId, Level = Level, Count = 1 };
        match.Seat(own: null, [new UserSlimInfo { PlayerId = 2, Nickname = "Rocco", Batter = rocco }]);
        LogIn(batter, GameMode.PVP);
        match.SelectBaseballStadiumId = match.Tables.BaseballStadiumTable.Container.Find(
            row => row.StadiumResource == park)!.StadiumId;
        match.SetSelectPitcherId();
    }

    /// <summary>Loads the scene as the loading screen does, and tells when it is whole.</summary>
    public static IEnumerator<Wait> Load(Action<InGameScene> loaded)
    {
        var scene = App.Current.Scenes.Load("InGame", added: true).Get<InGameScene>()!;
        InGameManager.Instance.TcpClient = new ScriptedServer(scene.Controller);
        var loading = new IngameLoading(scene);
        loading.Init();
        yield return Wait.For(scene.StartRoutine(loading.Load(static () => { })));
        loaded(scene);
    }
}
