/*
 * Builds a playable match in steps that depend on each other. Open runs Prepare, which fills the
 * global User and Match objects, and then Enter, whose coroutine Load creates the scene and
 * connects it to a ScriptedServer. Open plays frames until Load hands the scene back. Callers that
 * use Enter directly have to call Prepare first.
 */
using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>Opens a complete match against a scripted server, with the ballpark, the characters and the HUD.</summary>
public static class TestDuel
{
    const int Level = 5;

    /// <summary>
    /// Rival looks up a card by each name, so the batter table has to contain them.
    /// </summary>
    static readonly string[] rivals = ["Rocco", "Wren", "Malia"];

    public static BatterBasic CardOf(string batter) => Tables.BatterBasicTable.FindByName(batter)
        ?? throw new KeyNotFoundException($"There is no batter \"{batter}\".");

    /// <summary>Sets the data of a player who owns one batter, and selects a game mode.</summary>
    public static void LogIn(string batter, GameMode mode)
    {
        var card = CardOf(batter).BatterBasicId;
        User.SetUserData(new UserDataLoadRes
        {
            Player = new PlayerInfo
            {
                PlayerId = 1,
                Nickname = batter,
                CurrentBatter = card,
                Batters = [new BatterData { BesBasicId = card, Level = Level, Count = 1 }],
            },
        });
        User.ChallengeBatterCardId = card;
        Match.Begin(mode);
        // Built from User, so this has to come after SetUserData.
        Match.MyInfo.UserSlimData = new UserSlimData(User);
    }

    public static void Prepare(string batter, string park, GameMode mode = GameMode.PVP)
    {
        ControllerManager.Instance.Transition = new FakeSceneTransition();
        var match = Match;
        // The player takes one place, so a mode for four players gets all three rivals and a mode
        // for two gets only Rocco.
        match.SetPlayers(own: null, [.. rivals.Take(GameModeRules.Of(mode).Players - 1).Select(Rival)]);
        LogIn(batter, mode);
        match.SelectBaseballStadiumId = ParkCalled(park).StadiumId;
        match.SetSelectPitcherId();
    }

    /// <summary>
    /// Ignores case and returns the first matching row. The error message lists each park once,
    /// even if several rows share its name.
    /// </summary>
    static BaseballStadium ParkCalled(string name)
    {
        var parks = Tables.BaseballStadiumTable.Container;
        var known = string.Join(", ", parks.Select(static row => row.StadiumResource).Distinct());
        return parks.Find(row => row.StadiumResource.Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new KeyNotFoundException($"There is no park \"{name}\", only {known}.");
    }

    /// <summary>
    /// The player has ID 1, so seats 0, 1 and 2 get the IDs 2, 3 and 4.
    /// </summary>
    static UserSlimInfo Rival(string name, int seat) => new()
    {
        PlayerId = 2 + seat,
        Nickname = name,
        Batter = new BatterData2 { BesBasicId = CardOf(name).BatterBasicId, Level = Level, Count = 1 },
    };

    /// <summary>Prepares and loads a match, which <see cref="InGameController.ControlStart"/> then starts.</summary>
    public static MatchSceneBuilder Open(TestGame game, string batter, string park, GameMode mode = GameMode.PVP)
    {
        Prepare(batter, park, mode);
        MatchSceneBuilder? scene = null;
        Enter(loaded => scene = loaded);
        // Load calls back only as its last step, so a scene that is set here has also finished
        // loading.
        game.Play(() => scene is not null, atMost: 10);
        return scene!;
    }

    /// <summary>Starts to load the prepared match. This takes several frames.</summary>
    public static void Enter(Action<MatchSceneBuilder> loaded) =>
        App.Current.Scenes.Enter(new SceneObject("Loading")).Attach(new Loader()).StartCoroutine(Load(loaded));

    public static IEnumerator<Wait> Load(Action<MatchSceneBuilder> loaded)
    {
        var scene = App.Current.Scenes.Load("InGame", added: true).Get<MatchSceneBuilder>()!;
        // The server answers through the scene's controller, so it can't be created before the
        // scene.
        Match.TcpClient = new ScriptedServer(scene.Controller);
        var loading = new IngameLoading(scene);
        loading.Init();
        yield return Wait.For(scene.StartCoroutine(loading.Load(static () => { })));
        loading.OnScreenClosed();
        loaded(scene);
    }

    sealed class Loader : Component;
}
