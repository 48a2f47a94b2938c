using System.Reflection;
using Engine;

/// <summary>
/// Screens with something in them, without servers: the Browser shows them, and a test reads them in all languages.
/// </summary>
public static class Samples
{
    static readonly SortedDictionary<string, (Action Open, float Seconds)> all = Find();

    public static IReadOnlyCollection<string> Names => all.Keys;

    /// <summary>Seconds after which a sample has come to rest.</summary>
    public static float RestOf(string name) => all[name].Seconds;

    /// <summary>Opens a sample in the running game, as if the player came to it from the lobby.</summary>
    /// <param name="overHome">Windows have the home page behind them: nicer to look at, and twice the work.</param>
    public static void Show(string name, bool overHome = false)
    {
        var scenes = ControllerManager.Instance;
        scenes.Cover = new OpenStage();
        scenes.ChangeState(GameState.Lobby);
        App.Current.Scenes.Enter(new SceneObject("Lobby")).Attach(new EmptyLobby());
        Web.StandIn = App.Current.Service<LobbyAnswers>().Find;
        SamplePlayer.Some();
        UIManager.Instance.Create(UIPanelName.Default, LobbyBack.Path);
        all[name].Open();
        if (!overHome || !SamplePages.IsWindowAlone)
            return;
        LobbySamples.FillHome();
        SamplePages.Open(LobbyPage.Home);
    }

    static SortedDictionary<string, (Action Open, float Seconds)> Find()
    {
        const BindingFlags anyStatic =
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new SortedDictionary<string, (Action Open, float Seconds)>(StringComparer.OrdinalIgnoreCase);
        foreach (var method in typeof(Samples).Assembly.GetTypes().SelectMany(type => type.GetMethods(anyStatic)))
        {
            foreach (var sample in method.GetCustomAttributes<SampleAttribute>())
                found.Add(sample.Name, (method.CreateDelegate<Action>(), sample.Rest));
        }
        return found;
    }

    sealed class EmptyLobby : ControllerBase;
}
