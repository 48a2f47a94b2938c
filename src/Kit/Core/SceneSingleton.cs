using Engine;

/// <summary>A manager that lives in the scene and stays through scene changes. Each running game has one.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    /// <summary>
    /// Adopts the one that stands in the scene, or makes it. Never none: code that runs at shutdown asks <see
    /// cref="IsValidInstance"/>.
    /// </summary>
    public static T Instance
    {
        get
        {
            var app = App.Current;
            if (app.ServiceOrNull<T>() is { IsDestroyed: false } known)
                return known;
            var instance = app.Scenes.Get<T>();
            if (instance is null)
            {
                // Stored before its callbacks run, so that they can already reach it.
                instance = new T();
                app.SetService(instance);
                var holder = new SceneObject(typeof(T).Name) { SurvivesSceneChange = true };
                app.Scenes.Enter(holder);
                holder.Attach(instance);
            }
            else if (app.Scenes.Roots.SelectMany(static root => root.AllBelow<T>()).Skip(1).Any())
            {
                Log.Error($"[SceneSingleton] duplicated: {typeof(T).Name}");
            }
            app.SetService(instance);
            instance.Initialize();
            return instance;
        }
    }

    public static bool IsValidInstance() => App.IsRunning && App.Current.ServiceOrNull<T>() is { IsDestroyed: false };

    /// <summary>Called once, when the instance is adopted or made.</summary>
    protected virtual void Initialize() { }
}
