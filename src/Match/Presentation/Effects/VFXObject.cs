using Engine;

/// <summary>An effect from a pool: it plays when shown, and goes back when its time is over.</summary>
public sealed class VFXObject : Component
{
    const float LongestLife = 1;

    GOPool<VFXObject>? pool;
    int cacheIndex;

    /// <summary>Seconds until it goes back on its own; 0: its user returns it.</summary>
    public float PlayTime { get; init; } = 1.5f;

    /// <summary>Makes all of it larger or smaller, from its next showing on.</summary>
    public float Size
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var part in Owner.AllBelow<ParticleVisual>())
                part.Cloud.Scale = value;
        }
    } = 1;

    /// <summary>Goes over the colours of all its particles.</summary>
    public Color Tint
    {
        set
        {
            foreach (var part in Owner.AllBelow<ParticleVisual>())
                part.Cloud.Tint = value;
        }
    }

    public void ReturnToPool() => pool?.Return(cacheIndex, this);

    /// <summary>Gives off nothing more, stays where it is, and goes back when the last piece is gone.</summary>
    public void RunOut()
    {
        Owner.SetParent(pool?.Owner);
        foreach (var part in Owner.AllBelow<ParticleVisual>())
            part.Cloud.Stop();
        After(LongestLife, ReturnToPool);
    }

    internal void JoinPool(GOPool<VFXObject> home, int index) => (pool, cacheIndex) = (home, index);

    protected override void OnShown()
    {
        if (PlayTime > 0 && pool is not null)
            After(PlayTime, ReturnToPool);
    }
}
