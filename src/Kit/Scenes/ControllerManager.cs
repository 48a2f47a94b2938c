using Engine;

/// <summary>The scenes of the game. Their names are also used to load them.</summary>
public enum GameState { None = -1, Title = 0, Lobby = 1, InGame = 2 }

/// <summary>Keeps track of the current scene and changes to other scenes.</summary>
public sealed class ControllerManager : BaseSingleton<ControllerManager>
{
    /// <summary>Duration of the fade-out before a scene change and of the fade-in after it, in seconds.</summary>
    public const float FadeTime = 0.5f;

    public GameState CurrentState { get; private set; } = GameState.Title;

    /// <summary>The scene that is being loaded, or the current scene if none is being loaded.</summary>
    public GameState ReserveState { get; private set; } = GameState.Title;

    public GameState PrevState { get; private set; } = GameState.Title;

    public ControllerBase? Controller { get; private set; }

    /// <summary>Called when a scene starts, to create the objects that all scenes share.</summary>
    public Action SceneStarting { get; set; } = static () => { };

    public ISceneTransition Transition { get; set; } = new InstantSceneTransition();

    /// <summary>Whether the current scene is the one that was requested last. False during a change to another scene.</summary>
    public bool IsSceneLoad => CurrentState == ReserveState;

    /// <summary>Whether the game is returning to the title screen. No other scene can be requested then.</summary>
    public bool IsReturningToTitle => ReserveState == GameState.Title && !IsSceneLoad;

    /// <summary>Raised when the previous scene has ended, so that surviving objects can discard its data.</summary>
    public event Action? SceneEnded;

    /// <summary>
    /// Changes to another scene. This method returns at once, and the scene is loaded when the screen is dark. Before that,
    /// callers can still set the data that the new scene needs. Another call replaces the requested scene, unless that is the
    /// title screen.
    /// </summary>
    public void ChangeState(GameState state)
    {
        if (state != ReserveState && !IsReturningToTitle)
            StartChange(state);
    }

    public void Restart()
    {
        if (IsSceneLoad)
            StartChange(CurrentState);
    }

    void StartChange(GameState state)
    {
        (PrevState, ReserveState) = (CurrentState, state);
        Transition.FadeOutAndIn(LoadScene, FadeTime, FadeTime);
    }

    /// <summary>Called by the controller of a new scene. Ends the previous scene.</summary>
    internal void SetController(ControllerBase next)
    {
        Controller?.ControlEnd();
        Controller = next;
        CurrentState = ReserveState;
    }

    internal void RemoveController(ControllerBase controller)
    {
        if (Controller != controller)
            return;
        Controller = null;
        SceneEnded?.Invoke();
    }

    /// <summary>
    /// Loads the next scene when the screen is dark. Changes between the lobby and a match take long, so the loading screen is
    /// shown while the scene is loaded in the background. Changes from or to the title screen are fast and don't need it.
    /// </summary>
    void LoadScene()
    {
        var scenes = App.Current.Scenes;
        if (PrevState != GameState.Title && ReserveState != GameState.Title)
        {
            Transition.StartLoading();
            scenes.LoadLater(ReserveState.ToString());
        }
        else
        {
            Transition.SkipLoading();
            scenes.Load(ReserveState.ToString());
        }
    }
}
