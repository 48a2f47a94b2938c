using Engine;

/// <summary>The scenes of the game; each name is the scene's name too.</summary>
public enum GameState { None = -1, Title = 0, Lobby = 1, InGame = 2 }

/// <summary>Knows which scene runs and changes it.</summary>
public sealed class ControllerManager : BaseSingleton<ControllerManager>
{
    /// <summary>Seconds in which the screen darkens before another scene, and lights up after it.</summary>
    public const float FadeTime = 0.5f;

    /// <summary>The scene that runs.</summary>
    public GameState CurrentState { get; private set; } = GameState.Title;

    /// <summary>The scene that is on its way; otherwise the one that runs.</summary>
    public GameState ReserveState { get; private set; } = GameState.Title;

    public GameState PrevState { get; private set; } = GameState.Title;

    public ControllerBase? Controller { get; private set; }

    /// <summary>Called by each scene, before it does anything: the first one sets up what outlasts them all.</summary>
    public Action Beginning { get; set; } = static () => { };

    public ISceneCover Cover { get; set; } = new NoCover();

    /// <summary>The scene that was asked for is there.</summary>
    public bool IsSceneLoad => CurrentState == ReserveState;

    /// <summary>The game is about to start over: whatever the ending scene still asks for no longer counts.</summary>
    public bool IsStartingOver => ReserveState == GameState.Title && !IsSceneLoad;

    /// <summary>The old scene's controller has gone: what outlasts scenes forgets what it knew of this one.</summary>
    public event Action? SceneEnded;

    /// <summary>
    /// Goes to another scene. This returns at once: until the screen is dark, callers may still write what the new scene
    /// reads. Another call on the way changes the goal, unless that is the title.
    /// </summary>
    public void ChangeState(GameState state)
    {
        if (state != ReserveState && !IsStartingOver)
            Leave(state);
    }

    /// <summary>The running scene once more, from its beginning.</summary>
    public void Restart()
    {
        if (IsSceneLoad)
            Leave(CurrentState);
    }

    void Leave(GameState state)
    {
        (PrevState, ReserveState) = (CurrentState, state);
        Cover.FadeOutAndIn(LoadScene, FadeTime, FadeTime);
    }

    /// <summary>A new scene is there: the old one goes.</summary>
    internal void TakeOver(ControllerBase next)
    {
        Controller?.ControlEnd();
        Controller = next;
        CurrentState = ReserveState;
    }

    internal void Forget(ControllerBase controller)
    {
        if (Controller != controller)
            return;
        Controller = null;
        SceneEnded?.Invoke();
    }

    /// <summary>
    /// Scenes with much to load come behind the loading screen while the picture keeps moving. The others are built at once: then
    /// the light, which comes back in real time, doesn't wait for them.
    /// </summary>
    void LoadScene()
    {
        var scenes = App.Current.Scenes;
        if (PrevState != GameState.Title && ReserveState != GameState.Title)
        {
            Cover.StartLoading();
            scenes.LoadLater(ReserveState.ToString());
        }
        else
        {
            Cover.SkipLoading();
            scenes.Load(ReserveState.ToString());
        }
    }
}
