using System.Reflection;
using Engine;
using Tamrik;

/// <summary>Opens screens with sample data, for the Browser tool and for tests.</summary>
public static class SampleScreens
{
    static readonly SortedDictionary<string, (Action Open, float Seconds)> all = Find();

    public static IReadOnlyCollection<string> Names => all.Keys;

    public static float GetDuration(string name) => all[name].Seconds;

    /// <summary>Opens a sample as if the player came from the lobby.</summary>
    /// <param name="overHome">Whether to show the home page behind popups. This looks better, but takes twice as long.</param>
    public static void Show(string name, bool overHome = false)
    {
        var scenes = ControllerManager.Instance;
        scenes.Transition = new FakeSceneTransition();
        scenes.ChangeState(GameState.Lobby);
        App.Current.Scenes.Enter(new SceneObject("Lobby")).Attach(new EmptyLobby());
        Web.ResponseOverride = App.Current.Service<SampleLobbyResponses>().Find;
        WebClient.GetInstance("http://127.0.0.1:1"); // no server uses this port, so logins fail
        SampleUserData.CreateTypicalPlayer();
        UIManager.Instance.Create(UIPanelName.Default, LobbyBack.Path);
        all[name].Open();
        if (!overHome || !SampleLobbyPages.IsPopupWithoutPage)
            return;
        LobbyScreenSamples.FillHome();
        SampleLobbyPages.Open(LobbyPage.Home);
    }

    static SortedDictionary<string, (Action Open, float Seconds)> Find()
    {
        const BindingFlags anyStatic =
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new SortedDictionary<string, (Action Open, float Seconds)>(StringComparer.OrdinalIgnoreCase);
        foreach (var method in typeof(SampleScreens).Assembly.GetTypes().SelectMany(type => type.GetMethods(anyStatic)))
        {
            foreach (var sample in method.GetCustomAttributes<SampleScreenAttribute>())
                found.Add(sample.Name, (method.CreateDelegate<Action>(), sample.Duration));
        }
        return found;
    }

    sealed class EmptyLobby : ControllerBase;
}
