using System.Numerics;

namespace Engine;

/// <summary>How a cloud of particles behaves. Ranges are (least, most).</summary>
public sealed record ParticleSettings
{
    /// <summary>Names of atlas sprites; each particle takes one.</summary>
    public required string[] Sprites { get; init; }

    public int Most { get; init; } = 100;
    public float PerSecond { get; init; }

    /// <summary>How many come at once when it starts.</summary>
    public int Burst { get; init; }

    /// <summary>How long it goes on giving off particles; 0: until stopped.</summary>
    public float Duration { get; init; }

    public Vector2 Life { get; init; } = new(0.5f, 1);
    public Vector2 Speed { get; init; } = new(1, 2);

    /// <summary>Seconds of its way that a particle has behind it when it appears: otherwise a burst begins as one lump.</summary>
    public float Lead { get; init; }

    public Vector2 Size { get; init; } = new(0.1f, 0.2f);
    public Vector2 Spin { get; init; }

    /// <summary>Size at the end of life, as a share of the first.</summary>
    public float EndSize { get; init; } = 1;

    public Vector3 Direction { get; init; } = Vector3.UnitY;

    /// <summary>Degrees around the direction; 180 is all around.</summary>
    public float Spread { get; init; } = 180;

    /// <summary>Half size of the box in which particles begin.</summary>
    public Vector3 Room { get; init; }

    /// <summary>Turns a second about their own width, as falling paper does: they show broad, then thin.</summary>
    public float Flutter { get; init; }

    public float Gravity { get; init; }

    /// <summary>Share of the speed lost in a second.</summary>
    public float Drag { get; init; }

    /// <summary>Each particle takes one; they fade out over the last part of life.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>Last share of life in which a particle fades.</summary>
    public float FadeShare { get; init; } = 0.4f;

    /// <summary>It shrinks away instead: pictures with an ink line turn grey and dirty while they fade.</summary>
    public bool Shrinks { get; init; }

    /// <summary>They stand on their places and grow upwards: from their middles, dust would sink into the ground.</summary>
    public bool Stands { get; init; }

    public bool Adds { get; init; }

    /// <summary>Stretches particles along their way, for rain and sparks.</summary>
    public float Stretch { get; init; }
}
