using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A running game with the data of one player. Responses are serialised as by a server.</summary>
sealed class TestPlayer : IDisposable
{
    readonly App app;

    public TestPlayer(long suid = 1, string? files = null, IPreferenceStore? preferences = null)
    {
        preferences ??= new InMemoryPreferences();
        app = new App(new AppOptions { Clock = Clock, FilesFolder = files, Preferences = preferences });
        app.SetService(GameFiles.Tables);
        app.SetService(GameFiles.Settings);
        Data.Suid = suid;
        app.Logged += Remember;
    }

    public TestClock Clock { get; } = new();

    /// <summary>The player's game. Reading this property makes it the active game.</summary>
    public App App
    {
        get
        {
            app.Activate();
            return app;
        }
    }

    public UserData Data
    {
        get
        {
            app.Activate();
            return User;
        }
    }

    public List<string> Warnings { get; } = [];

    /// <summary>Serialises and deserialises a response.</summary>
    public static T Receive<T>(T answer) where T : ProtocolRes =>
        (T)MessageSerializer.Deserialize<ProtocolRes>(MessageSerializer.Serialize<ProtocolRes>(answer));

    public void Load(PlayerInfo player, UserDataLoadRes? rest = null)
    {
        var answer = rest ?? new UserDataLoadRes();
        answer.Player = player;
        Data.SetUserData(Receive(answer));
    }

    /// <summary>Switches the game to a state, such as the lobby, with an empty scene.</summary>
    public void Enter(GameState state)
    {
        App.Scenes.SceneBuilders.Add(state.ToString(), () =>
        {
            var root = new SceneObject(state.ToString());
            root.Attach(new EmptyController());
            return root;
        });
        ControllerManager.Instance.ChangeState(state);
        App.Run(seconds: 0.1f);
        Assert.Equal(state, ControllerManager.Instance.CurrentState);
    }

    public void Dispose() => App.Dispose();

    void Remember(LogLevel level, string text)
    {
        if (level != LogLevel.Info)
            Warnings.Add(text);
    }

    public sealed class EmptyController : ControllerBase
    {
        public int WentBack { get; private set; }

        protected override void GoBack() => WentBack++;
    }
}
