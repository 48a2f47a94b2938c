using System.Reflection;
using Engine;

/// <summary>
/// Screens with something in them, without servers: the Browser shows them, and a test reads them in all languages.
/// </summary>
public static class Samples
{
    static readonly SortedDictionary<string, Action> all = Find();

    public static IReadOnlyCollection<string> Names => all.Keys;

    /// <summary>Opens a sample in the running game, as if the player came to it from the lobby.</summary>
    public static void Show(string name)
    {
        var scenes = ControllerManager.Instance;
        scenes.Cover = new OpenStage();
        scenes.ChangeState(GameState.Lobby);
        App.Current.Scenes.Enter(new SceneObject("Lobby")).Attach(new EmptyLobby());
        SwingvaleWebClient.Instance.StandIn = App.Current.Service<LobbyAnswers>().Find;
        SamplePlayer.Some();
        all[name]();
    }

    static SortedDictionary<string, Action> Find()
    {
        const BindingFlags anyStatic =
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new SortedDictionary<string, Action>(StringComparer.OrdinalIgnoreCase);
        foreach (var method in typeof(Samples).Assembly.GetTypes().SelectMany(type => type.GetMethods(anyStatic)))
        {
            foreach (var sample in method.GetCustomAttributes<SampleAttribute>())
                found.Add(sample.Name, method.CreateDelegate<Action>());
        }
        return found;
    }

    sealed class EmptyLobby : ControllerBase;
}
