using Engine;

/// <summary>A loading step of a new scene. Steps consist of small parts, so that the loading screen keeps moving.</summary>
public abstract class LoadingBase
{
    /// <summary>The number of parts for the progress bar, which <see cref="Init"/> sets.</summary>
    public int MaxLoadingCount { get; protected set; }

    /// <summary>Prepares the step and counts its parts.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Runs the step. <paramref name="count"/> is called after each part.</summary>
    public abstract IEnumerator<Wait> Load(Action count);

    /// <summary>Called when the loading screen has been closed, just before the scene becomes visible.</summary>
    public virtual void OnScreenClosed()
    {
    }
}
