using System.Globalization;

namespace Engine;

/// <summary>
/// A running game with its clock, scene, input, sound and services. A process can contain several games, for example in tests.
/// </summary>
public sealed class App : IDisposable
{
    [ThreadStatic] static App? current;

    readonly Dictionary<Type, object> services = [];
    float pendingPhysicsTime;
    bool quitting;

    public App(AppOptions options)
    {
        Options = options;
        Platform = options.Platform;
        Random = options.Random;
        EffectRandom = new Random(Random.Next());
        Time = new GameTime(options.Clock);
        Coroutines = new CoroutineRunner(this);
        Scenes = new SceneRunner(this);
        Tweens = new TweenRunner();
        Triggers = new TriggerCollisionDetector();
        Cameras = new CameraSet();
        Input = new InputState(this);
        PointerEvents = new PointerEventDispatcher();
        Sound = new SoundMixer(Platform.Sound);
        Assets = new AssetManager(options.Assets, Platform.Prepare);
        Screen = new ScreenSpace(Platform);
        Activate();
    }

    /// <summary>The game that is active on the calling thread. Throws an exception on worker threads.</summary>
    public static App Current => current
        ?? throw new InvalidOperationException("No App runs on this thread. Use App.Post to return results from worker threads.");

    /// <summary>Raised for messages that are logged while this is the <see cref="Current"/> game of the thread.</summary>
    public event Action<LogLevel, string>? Logged;

    public static bool IsRunning => current is { quitting: false };

    public AppOptions Options { get; }
    public IPlatform Platform { get; }
    public GameTime Time { get; }
    public Random Random { get; }

    /// <summary>Random numbers for effects. They are separate, so that effects don't change the course of a match.</summary>
    public Random EffectRandom { get; }

    public CoroutineRunner Coroutines { get; }
    public SceneRunner Scenes { get; }
    public TweenRunner Tweens { get; }
    public TriggerCollisionDetector Triggers { get; }
    public CameraSet Cameras { get; }
    public InputState Input { get; }
    public PointerEventDispatcher PointerEvents { get; }
    public SoundMixer Sound { get; }
    public AssetManager Assets { get; }
    public ScreenSpace Screen { get; }
    public MainThreadQueue MainThreadQueue { get; } = new();

    /// <summary>Whether the game is being closed. Components are then destroyed without calling <c>OnDestroyed</c>.</summary>
    public bool IsQuitting => quitting;

    /// <summary>The culture for numbers, dates, sorting and fonts in this game. The default is that of the computer.</summary>
    public CultureInfo Culture
    {
        get;
        set
        {
            field = value;
            Activate();
        }
    } = CultureInfo.CurrentCulture;

    /// <summary>Makes this game the <see cref="Current"/> one on the calling thread.</summary>
    public void Activate()
    {
        current = this;
        CultureInfo.CurrentCulture = Culture;
    }

    /// <summary>Returns this game's only instance of a class. Creates it on first use.</summary>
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

    /// <summary>Runs an action on the game's thread, in this frame or the next. Can be called from any thread.</summary>
    public void Post(Action action) => MainThreadQueue.Post(action);

    /// <summary>Runs work on a background thread, or at once in most tests. Use <see cref="Post"/> to return results.</summary>
    public Task RunInBackground(Action work)
    {
        if (Options.HasWorkers)
            return Task.Run(work);
        work();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Runs one frame: physics steps, input, posted actions, frame steps, coroutines, late steps, animations and drawing. In a
    /// long frame, the last physics steps run after the input. Otherwise, key presses would take effect too late.
    /// </summary>
    public void Step(float realSeconds)
    {
        Activate();
        Time.BeginFrame(realSeconds);
        var beforeInput = Time.DeltaBeforeInput;
        RunPhysics(beforeInput);
        Input.Update();
        MainThreadQueue.RunAll();
        Scenes.Step(static component => component.RunFrameStep());
        RunPhysics(Time.Delta - beforeInput);
        Coroutines.RunFrame();
        Scenes.Step(static component => component.RunLateStep());
        Tweens.Update();
        Scenes.StepAnimations();
        Sound.Update(Time.RealDelta);
        Scenes.Draw();
        Coroutines.RunEndOfFrame();
        Scenes.EndFrame();
    }

    public void Run(float seconds, float frame = 1f / 60)
    {
        for (var left = seconds; left > 1e-5f; left -= frame)
            Step(MathF.Min(frame, left));
    }

    /// <summary>Runs frames until a condition holds. Returns false if it doesn't within the given number of seconds.</summary>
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
        Scenes.NotifyAll(component => component.RunPaused(paused));
    }

    public void Dispose()
    {
        if (quitting)
            return;
        Activate();
        Scenes.NotifyAll(static component => component.RunQuit());
        quitting = true;
        Scenes.Clear();
        foreach (var service in services.Values)
            (service as IDisposable)?.Dispose();
        Options.Preferences.Flush();
        Sound.Dispose();
        current = null;
    }

    internal static void RaiseLogged(LogLevel level, string text) => current?.Logged?.Invoke(level, text);

    void RunPhysics(float seconds)
    {
        pendingPhysicsTime += seconds;
        while (pendingPhysicsTime >= GameTime.PhysicsStep - 1e-6f)
        {
            pendingPhysicsTime -= GameTime.PhysicsStep;
            Scenes.Step(static component => component.RunPhysicsStep());
            Triggers.Update();
            Coroutines.RunPhysicsStep();
        }
        Time.StepFraction = Math.Clamp(pendingPhysicsTime / GameTime.PhysicsStep, 0, 1);
    }
}

/// <summary>The platform, storage and other services that a game gets from outside.</summary>
public sealed record AppOptions
{
    public IPlatform Platform { get; init; } = new HeadlessPlatform();
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public Random Random { get; init; } = Random.Shared;
    public IPreferenceStore Preferences { get; init; } = new InMemoryPreferences();
    public IAssetSource Assets { get; init; } = new EmptyAssetSource();

    /// <summary>Whether background work runs on other threads. If not, it runs at once, so that tests are reproducible.</summary>
    public bool HasWorkers { get; init; } = true;

    /// <summary>The folder in which the game stores its files, or null for a temporary folder.</summary>
    public string? FilesFolder { get; init; }
}
