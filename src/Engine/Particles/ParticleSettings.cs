using System.Numerics;

namespace Engine;

/// <summary>The settings of a particle effect. In ranges, X is the minimum and Y the maximum.</summary>
public sealed record ParticleSettings
{
    /// <summary>Names of sprites. Each particle uses one of them at random.</summary>
    public required string[] Sprites { get; init; }

    public int MaxParticles { get; init; } = 100;
    public float SpawnRate { get; init; }

    /// <summary>Number of particles that appear at once when the effect starts.</summary>
    public int Burst { get; init; }

    /// <summary>Time in seconds during which new particles appear, or 0 to continue until the effect is stopped.</summary>
    public float Duration { get; init; }

    public Vector2 Life { get; init; } = new(0.5f, 1);
    public Vector2 Speed { get; init; } = new(1, 2);

    /// <summary>Time in seconds that particles move before they appear, so that they don't start at the same point.</summary>
    public float HeadStart { get; init; }

    public Vector2 Size { get; init; } = new(0.1f, 0.2f);
    public Vector2 Spin { get; init; }

    /// <summary>Size of a particle at the end of its life, relative to its initial size.</summary>
    public float EndSize { get; init; } = 1;

    public Vector3 Direction { get; init; } = Vector3.UnitY;

    /// <summary>Maximum angle between a particle's path and the main direction, in degrees. 180 allows all directions.</summary>
    public float Spread { get; init; } = 180;

    /// <summary>Half the size of the box in which particles appear.</summary>
    public Vector3 SpawnExtent { get; init; }

    /// <summary>Rotations per second around the horizontal axis. Particles then look like falling paper.</summary>
    public float Flutter { get; init; }

    public float Gravity { get; init; }

    /// <summary>How fast particles slow down. At 1, they lose 63 % of their speed in each second.</summary>
    public float Drag { get; init; }
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>The last part of a particle's life, in which it fades out, as a fraction of the whole.</summary>
    public float FadeOutFraction { get; init; } = 0.4f;

    /// <summary>Whether particles shrink instead of fading out. Fading sprites with an outline look grey and dirty.</summary>
    public bool IsShrinking { get; init; }

    /// <summary>Whether particles grow upwards from their position. Otherwise, dust would sink into the ground.</summary>
    public bool IsBottomAnchored { get; init; }

    public bool IsAdditive { get; init; }

    /// <summary>Stretches particles along their movement, in proportion to their speed. Used for sparks.</summary>
    public float Stretch { get; init; }
}
