using System.Numerics;

namespace Engine;

/// <summary>A thing made in the art folder: meshes, and for figures a skeleton with clips.</summary>
public sealed class Model(string name)
{
    public string Name { get; } = name;
    public required Mesh[] Meshes { get; init; }
    public Skeleton? Skeleton { get; init; }
    public PoseClip[] Clips { get; init; } = [];

    /// <summary>Path of the model whose clips it shares; empty when it has its own.</summary>
    public string ClipsFrom { get; init; } = "";

    /// <summary>Named points, for instance where gear is held.</summary>
    public Anchor[] Anchors { get; init; } = [];
}

/// <param name="Bone">The bone it moves with; empty when it stands still.</param>
public sealed record Anchor(string Name, string Bone, Vector3 Position, Quaternion Rotation);

/// <summary>Bones in an order in which parents come first.</summary>
public sealed class Skeleton
{
    public required string[] Names { get; init; }
    public required int[] Parents { get; init; }
    public required BonePlace[] Rest { get; init; }

    /// <summary>From the model's space to each bone's at rest.</summary>
    public required Matrix4x4[] InverseRest { get; init; }

    public int Count => Names.Length;
    public int Find(string bone) => Array.IndexOf(Names, bone);
}

/// <summary>A bone's place relative to its parent, or how it departs from its rest.</summary>
public record struct BonePlace(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static readonly BonePlace Rest = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public static BonePlace Blend(in BonePlace a, in BonePlace b, float share) => new(
        Vector3.Lerp(a.Position, b.Position, share),
        Quaternion.Slerp(a.Rotation, b.Rotation, share),
        Vector3.Lerp(a.Scale, b.Scale, share));
}

/// <summary>
/// A movement of a skeleton: how all bones depart from their rest, at even steps of time.
/// So figures of different build share clips and keep the length of their limbs.
/// </summary>
public sealed class PoseClip
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loops { get; init; }
    public ClipEvent[] Events { get; init; } = [];

    /// <summary>Frame by frame, bone by bone; the last frame stands at <see cref="Length"/>.</summary>
    public required BonePlace[] Frames { get; init; }

    public int FrameCount { get; init; }

    /// <summary>Writes the pose at a time between 0 and the clip's length.</summary>
    public void Sample(float time, Span<BonePlace> pose)
    {
        var at = FrameCount < 2 || Length <= 0 ? 0 : Math.Clamp(time / Length, 0, 1) * (FrameCount - 1);
        var first = Math.Min((int)at, FrameCount - 1);
        var second = Math.Min(first + 1, FrameCount - 1);
        var share = at - first;
        for (var bone = 0; bone < pose.Length; bone++)
            pose[bone] = BonePlace.Blend(Frames[first * pose.Length + bone], Frames[second * pose.Length + bone], share);
    }
}

/// <summary>Something that happens at a moment of a clip: a named call with a text or a number.</summary>
public sealed record ClipEvent(float Time, string Call, string Text = "", int Number = 0);
