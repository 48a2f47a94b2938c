using Engine;

/// <summary>Base class of managers that are components and survive scene changes. Each running game has one instance.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    /// <summary>The instance, created if needed. While the game closes, check <see cref="IsValidInstance"/> first.</summary>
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
                // Stored before the component's callbacks run, because they may already use Instance.
                instance = new T();
                app.SetService(instance);
                var holder = new SceneObject(typeof(T).Name) { SurvivesSceneChange = true };
                app.Scenes.Enter(holder);
                holder.Attach(instance);
            }
            else if (app.Scenes.Roots.SelectMany(static root => root.GetAllInChildren<T>()).Skip(1).Any())
            {
                Log.Error($"[SceneSingleton] duplicated: {typeof(T).Name}");
            }
            app.SetService(instance);
            instance.Initialize();
            return instance;
        }
    }

    public static bool IsValidInstance() => App.IsRunning && App.Current.ServiceOrNull<T>() is { IsDestroyed: false };

    /// <summary>Called once, when the instance was found in the scene or created.</summary>
    protected virtual void Initialize() { }
}
