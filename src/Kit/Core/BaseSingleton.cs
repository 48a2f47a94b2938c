using Engine;

/// <summary>A manager of which each running game has one, made and initialised at first use.</summary>
public abstract class BaseSingleton<T> where T : BaseSingleton<T>, new()
{
    public static T Instance
    {
        get
        {
            var app = App.Current;
            if (app.ServiceOrNull<T>() is { } found)
                return found;
            var made = new T();
            app.SetService(made);
            made.Initialize();
            return made;
        }
    }

    /// <summary>Called once, right after creation.</summary>
    protected virtual void Initialize() { }

    /// <summary>Forgets the instance: the next use makes a fresh one.</summary>
    public virtual void OnDestroy() => App.Current.RemoveService<T>();
}
