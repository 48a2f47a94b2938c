using Engine;

/// <summary>
/// Something that a new scene loads behind the loading screen, piece by piece: between two pieces the picture moves on.
/// </summary>
public abstract class LoadingBase
{
    /// <summary>How many pieces the gauge counts; known after <see cref="Init"/>.</summary>
    public int MaxLoadingCount { get; protected set; }

    /// <summary>Prepares the work and counts its pieces.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Does the work. Each finished piece calls <paramref name="count"/> once.</summary>
    public abstract IEnumerator<Wait> Load(Action count);

    /// <summary>The loading screen is gone, and the picture still dark: what was loaded is seen next.</summary>
    public virtual void Uncover()
    {
    }
}
