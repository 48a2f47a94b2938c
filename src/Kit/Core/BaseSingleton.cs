using Engine;

/// <summary>Base class of managers. Each running game has one instance, which is created on first use.</summary>
public abstract class BaseSingleton<T> where T : BaseSingleton<T>, new()
{
    public static T Instance
    {
        get
        {
            var app = App.Current;
            if (app.ServiceOrNull<T>() is { } found)
                return found;
            var instance = new T();
            app.SetService(instance);
            instance.Initialize();
            return instance;
        }
    }

    /// <summary>Called once, right after the instance was created.</summary>
    protected virtual void Initialize() { }

    /// <summary>Removes the instance. The next access to <see cref="Instance"/> creates a new one.</summary>
    public virtual void OnDestroy() => App.Current.RemoveService<T>();
}
