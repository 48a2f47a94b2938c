using Engine;

/// <summary>An effect from a pool. It plays when it is shown. Most effects return to the pool on their own.</summary>
public sealed class VFXObject : Component
{
    const float LongestLife = 1;

    GOPool<VFXObject>? pool;
    int cacheIndex;

    /// <summary>Time until the effect returns to the pool, in seconds, or 0 if the caller must return the effect.</summary>
    public float PlayTime { get; init; } = 1.5f;

    /// <summary>The scale of the effect. It must be set before the effect is shown.</summary>
    public float Size
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var part in Owner.GetAllInChildren<ParticleRenderer>())
                part.Particles.Scale = value;
        }
    } = 1;

    /// <summary>A colour that is multiplied with the colours of all particles.</summary>
    public Color Tint
    {
        set
        {
            foreach (var part in Owner.GetAllInChildren<ParticleRenderer>())
                part.Particles.Tint = value;
        }
    }

    public void ReturnToPool() => pool?.Return(cacheIndex, this);

    /// <summary>Stops creating particles. A second later, when they have disappeared, the effect returns to the pool.</summary>
    public void StopAndReturn()
    {
        Owner.SetParent(pool?.Owner);
        foreach (var part in Owner.GetAllInChildren<ParticleRenderer>())
            part.Particles.Stop();
        After(LongestLife, ReturnToPool);
    }

    internal void JoinPool(GOPool<VFXObject> home, int index) => (pool, cacheIndex) = (home, index);

    protected override void OnShown()
    {
        if (PlayTime > 0 && pool is not null)
            After(PlayTime, ReturnToPool);
    }
}
