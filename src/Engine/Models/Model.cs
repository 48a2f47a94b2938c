using System.Numerics;

namespace Engine;

/// <summary>A 3D model. Figures also have a skeleton and animation clips.</summary>
public sealed class Model(string name)
{
    public string Name { get; } = name;
    public required Mesh[] Meshes { get; init; }
    public Skeleton? Skeleton { get; init; }
    public SkeletalAnimationClip[] Clips { get; init; } = [];

    /// <summary>The path of the model whose clips are used, or empty if this model has its own.</summary>
    public string ClipsFrom { get; init; } = "";

    /// <summary>Named points on the model, such as the one where a figure holds its bat.</summary>
    public Anchor[] Anchors { get; init; } = [];
}

/// <param name="Bone">The bone with which the anchor moves, or empty if it doesn't move.</param>
public sealed record Anchor(string Name, string Bone, Vector3 Position, Quaternion Rotation);

/// <summary>The bones of a model. Each bone comes after its parent.</summary>
public sealed class Skeleton
{
    public required string[] Names { get; init; }
    public required int[] Parents { get; init; }
    public required BoneTransform[] Rest { get; init; }

    /// <summary>For each bone, the matrix from the model's space to the space of the bone in the rest pose.</summary>
    public required Matrix4x4[] InverseRest { get; init; }

    public int Count => Names.Length;
    public int Find(string bone) => Array.IndexOf(Names, bone);
}

/// <summary>The position, rotation and scale of a bone relative to its parent or, in clips, to its own rest pose.</summary>
public record struct BoneTransform(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static readonly BoneTransform Rest = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public static BoneTransform Blend(in BoneTransform a, in BoneTransform b, float share) => new(
        Vector3.Lerp(a.Position, b.Position, share),
        Quaternion.Slerp(a.Rotation, b.Rotation, share),
        Vector3.Lerp(a.Scale, b.Scale, share));
}

/// <summary>
/// An animation clip for a skeleton. It stores how far all bones differ from the rest pose, so that figures with different
/// proportions can share clips.
/// </summary>
public sealed class SkeletalAnimationClip
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool IsLooping { get; init; }
    public AnimationEvent[] Events { get; init; } = [];

    /// <summary>The transforms of all bones for the first frame, then for the second, up to the end of the clip.</summary>
    public required BoneTransform[] Frames { get; init; }

    public int FrameCount { get; init; }

    /// <summary>Calculates the pose at a time between 0 and the length of the clip.</summary>
    public void Sample(float time, Span<BoneTransform> pose)
    {
        var at = FrameCount < 2 || Length <= 0 ? 0 : Math.Clamp(time / Length, 0, 1) * (FrameCount - 1);
        var first = Math.Min((int)at, FrameCount - 1);
        var second = Math.Min(first + 1, FrameCount - 1);
        var share = at - first;
        for (var bone = 0; bone < pose.Length; bone++)
            pose[bone] = BoneTransform.Blend(Frames[first * pose.Length + bone], Frames[second * pose.Length + bone], share);
    }
}

/// <summary>An event in an animation or cutscene, with a name and an optional text and number for its handler.</summary>
public sealed record AnimationEvent(float Time, string Call, string Text = "", int Number = 0);
