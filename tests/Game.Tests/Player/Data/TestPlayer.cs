using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A running game of one player, to whom answers come as the bytes that a server would send.</summary>
sealed class TestPlayer : IDisposable
{
    readonly App app;

    public TestPlayer(long suid = 1, string? files = null, IPreferenceStore? preferences = null)
    {
        preferences ??= new MemoryPreferences();
        app = new App(new Surroundings { Clock = Clock, FilesFolder = files, Preferences = preferences });
        app.SetService(GameFiles.Tables);
        app.SetService(GameFiles.Settings);
        Data.Suid = suid;
        app.Logged += Remember;
    }

    public TestClock Clock { get; } = new();

    /// <summary>The game, made the one that runs.</summary>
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

    /// <summary>An answer after its way over the wire.</summary>
    public static T Receive<T>(T answer) where T : ProtocolRes => (T)Wire.Read<ProtocolRes>(Wire.Write<ProtocolRes>(answer));

    public void Load(PlayerInfo player, UserDataLoadRes? rest = null)
    {
        var answer = rest ?? new UserDataLoadRes();
        answer.Player = player;
        Data.SetUserData(Receive(answer));
    }

    /// <summary>Goes to another scene, as far as the model cares.</summary>
    public void Enter(GameState state)
    {
        App.Scenes.Builders.Add(state.ToString(), () =>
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

    /// <summary>A scene with nothing in it.</summary>
    public sealed class EmptyController : ControllerBase
    {
        public int WentBack { get; private set; }

        protected override void GoBack() => WentBack++;
    }
}
