using Engine;

/// <summary>
/// Loads a new scene behind the loading screen. The work is divided into small steps, so that the screen keeps moving.
/// </summary>
public abstract class LoadingBase
{
    /// <summary>Number of loading steps, for the progress bar. Subclasses set it in <see cref="Init"/>.</summary>
    public int MaxLoadingCount { get; protected set; }

    /// <summary>Prepares the loading steps and sets <see cref="MaxLoadingCount"/>.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Runs the loading steps, and calls <paramref name="count"/> after each of them.</summary>
    public abstract IEnumerator<Wait> Load(Action count);

    /// <summary>Called when the loading screen has been closed, just before the scene becomes visible.</summary>
    public virtual void OnScreenClosed()
    {
    }
}
