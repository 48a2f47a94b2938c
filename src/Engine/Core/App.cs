using System.Globalization;

namespace Engine;

/// <summary>
/// One running game: its clock, scene, input, sound and services. Several can live in one process;
/// the one whose step runs on this thread is <see cref="Current"/>.
/// </summary>
public sealed class App : IDisposable
{
    [ThreadStatic] static App? current;

    readonly Dictionary<Type, object> services = [];
    float unspentStep;
    bool quitting;

    public App(Surroundings surroundings)
    {
        Surroundings = surroundings;
        Platform = surroundings.Platform;
        Random = surroundings.Random;
        EffectRandom = new Random(Random.Next());
        Time = new GameTime(surroundings.Clock);
        Routines = new RoutineRunner(this);
        Scenes = new SceneRunner(this);
        Tweens = new TweenRunner();
        Contacts = new ContactField();
        Cameras = new CameraSet();
        Input = new InputState(this);
        Pointers = new Pointers();
        Sound = new SoundMixer(Platform.Sound);
        Assets = new AssetStore(surroundings.Assets, Platform.Prepare);
        Screen = new ScreenSpace(Platform);
        Activate();
    }

    /// <summary>The game that runs on this thread.</summary>
    public static App Current => current
        ?? throw new InvalidOperationException("No App runs on this thread. Worker threads hand results over with App.Post.");

    /// <summary>Hears what this game reports on its own thread.</summary>
    public event Action<LogLevel, string>? Logged;

    public static bool IsRunning => current is { quitting: false };

    public Surroundings Surroundings { get; }
    public IPlatform Platform { get; }
    public GameTime Time { get; }
    public Random Random { get; }

    /// <summary>For what is only seen or heard: so another puff of dust doesn't change how a match goes.</summary>
    public Random EffectRandom { get; }

    public RoutineRunner Routines { get; }
    public SceneRunner Scenes { get; }
    public TweenRunner Tweens { get; }
    public ContactField Contacts { get; }
    public CameraSet Cameras { get; }
    public InputState Input { get; }
    public Pointers Pointers { get; }
    public SoundMixer Sound { get; }
    public AssetStore Assets { get; }
    public ScreenSpace Screen { get; }
    public MainThreadQueue Queue { get; } = new();

    /// <summary>True once the game is being closed: scene objects then go without a word.</summary>
    public bool IsQuitting => quitting;

    /// <summary>How numbers and dates are written on this game's screens, whatever the computer's country.</summary>
    public CultureInfo Culture
    {
        get;
        set
        {
            field = value;
            Activate();
        }
    } = CultureInfo.CurrentCulture;

    /// <summary>Makes this the game that runs on the calling thread, until another is activated.</summary>
    public void Activate()
    {
        current = this;
        CultureInfo.CurrentCulture = Culture;
    }

    /// <summary>The one instance of a type that this game holds, made at first use.</summary>
    public T Service<T>() where T : class, new()
    {
        if (services.TryGetValue(typeof(T), out var found))
            return (T)found;
        var made = new T();
        services[typeof(T)] = made;
        return made;
    }

    public T? ServiceOrNull<T>() where T : class => services.GetValueOrDefault(typeof(T)) as T;

    public void SetService<T>(T service) where T : class => services[typeof(T)] = service;

    public bool RemoveService<T>() where T : class => services.Remove(typeof(T));

    /// <summary>Runs an action at the next frame on the game's own thread; may be called from any thread.</summary>
    public void Post(Action action) => Queue.Post(action);

    /// <summary>Does work beside the game, such as reading files; it hands over its results with <see cref="Post"/>.</summary>
    public Task DoAside(Action work)
    {
        if (Surroundings.HasWorkers)
            return Task.Run(work);
        work();
        return Task.CompletedTask;
    }

    /// <summary>
    /// One frame: due physics steps, input, queue, frame steps, routines, late steps, animation, drawing. What the hands did in a
    /// long frame happened somewhere within it, so part of its physics steps come after them.
    /// </summary>
    public void Step(float realSeconds)
    {
        Activate();
        Time.BeginFrame(realSeconds);
        var beforeHands = Time.DeltaBeforeHands;
        RunPhysics(beforeHands);
        Input.Update();
        Queue.RunAll();
        Scenes.Step(static component => component.RunFrameStep());
        RunPhysics(Time.Delta - beforeHands);
        Routines.RunFrame();
        Scenes.Step(static component => component.RunLateStep());
        Tweens.Update();
        Scenes.StepAnimations();
        Sound.Update(Time.RealDelta);
        Scenes.Draw();
        Routines.RunEndOfFrame();
        Scenes.EndFrame();
    }

    /// <summary>Steps the game by hand, as tests do.</summary>
    public void Run(float seconds, float frame = 1f / 60)
    {
        for (var left = seconds; left > 1e-5f; left -= frame)
            Step(MathF.Min(frame, left));
    }

    /// <summary>Steps until the condition holds; false when it doesn't within the given game seconds.</summary>
    public bool RunUntil(Func<bool> condition, float atMost, float frame = 1f / 60)
    {
        for (var left = atMost; left > 0; left -= frame)
        {
            if (condition())
                return true;
            Step(frame);
        }
        return condition();
    }

    public void Pause(bool paused)
    {
        Activate();
        Sound.Pause(paused);
        Scenes.Tell(component => component.RunPaused(paused));
    }

    public void Dispose()
    {
        if (quitting)
            return;
        Activate();
        Scenes.Tell(static component => component.RunQuit());
        quitting = true;
        Scenes.Clear();
        foreach (var service in services.Values)
            (service as IDisposable)?.Dispose();
        Surroundings.Preferences.Flush();
        Sound.Dispose();
        current = null;
    }

    internal static void TellLogged(LogLevel level, string text) => current?.Logged?.Invoke(level, text);

    void RunPhysics(float seconds)
    {
        unspentStep += seconds;
        while (unspentStep >= GameTime.PhysicsStep - 1e-6f)
        {
            unspentStep -= GameTime.PhysicsStep;
            Scenes.Step(static component => component.RunPhysicsStep());
            Contacts.Update();
            Routines.RunPhysicsStep();
        }
        Time.StepShare = Math.Clamp(unspentStep / GameTime.PhysicsStep, 0, 1);
    }
}

/// <summary>What a game gets from outside.</summary>
public sealed record Surroundings
{
    public IPlatform Platform { get; init; } = new HeadlessPlatform();
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public Random Random { get; init; } = Random.Shared;
    public IPreferenceStore Preferences { get; init; } = new MemoryPreferences();
    public IAssetSource Assets { get; init; } = new NoAssets();

    /// <summary>Off: what is done beside the game is done at once, so that the same steps always have the same outcome.</summary>
    public bool HasWorkers { get; init; } = true;

    /// <summary>Folder for the game's own files; none: a temporary one.</summary>
    public string? FilesFolder { get; init; }
}
