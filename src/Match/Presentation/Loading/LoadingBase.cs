using Engine;

/// <summary>
/// The work that a new scene does behind the loading screen. It is divided into small parts, so that the screen keeps moving.
/// </summary>
public abstract class LoadingBase
{
    /// <summary>Number of parts of the work, for the progress bar. Subclasses set it in <see cref="Init"/>.</summary>
    public int MaxLoadingCount { get; protected set; }

    /// <summary>Prepares the work and counts its parts.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Does the work, and calls <paramref name="count"/> after each part.</summary>
    public abstract IEnumerator<Wait> Load(Action count);

    /// <summary>Called when the loading screen has been closed, just before the scene becomes visible.</summary>
    public virtual void OnScreenClosed()
    {
    }
}
