using System.Numerics;
using System.Text.Json;
using Engine;

/// <summary>Reads the skeleton and the animation clips of a glTF file.</summary>
sealed class GlbSkeletonReader
{
    const float FramesPerSecond = 60;

    readonly GlbFile file;
    readonly int[] joints;
    readonly Dictionary<int, int> boneOfNode = [];

    public GlbSkeletonReader(GlbFile file)
    {
        this.file = file;
        var skin = file.List("skins").First();
        joints = skin.GetProperty("joints").Deserialize<int[]>()!;
        for (var i = 0; i < joints.Length; i++)
            boneOfNode[joints[i]] = i;
        var parents = Enumerable.Repeat(-1, joints.Length).ToArray();
        for (var i = 0; i < joints.Length; i++)
        {
            if (Node(i).TryGetProperty("children", out var children))
            {
                foreach (var child in children.EnumerateArray())
                {
                    if (boneOfNode.TryGetValue(child.GetInt32(), out var bone))
                        parents[bone] = i;
                }
            }
        }

        var rest = joints.Select((_, bone) => Rest(Node(bone))).ToArray();
        Skeleton = new Skeleton
        {
            Names = [.. joints.Select((_, bone) => Node(bone).GetProperty("name").GetString()!)],
            Parents = parents,
            Rest = rest,
            InverseRest = InverseRest(rest, parents),
        };
    }

    public Skeleton Skeleton { get; }

    public SkeletalAnimationClip ReadClip(string name, float length, bool loops, AnimationEvent[] events)
    {
        var clip = file.List("animations").FirstOrDefault(animation => animation.GetProperty("name").GetString() == name);
        if (clip.ValueKind == JsonValueKind.Undefined)
            throw new InvalidDataException($"The clip \"{name}\" is listed, but missing in the model.");
        var frameCount = Math.Max(2, (int)MathF.Round(length * FramesPerSecond) + 1);
        var frames = Enumerable.Repeat(BoneTransform.Rest, frameCount * joints.Length).ToArray();
        foreach (var channel in clip.GetProperty("channels").EnumerateArray())
        {
            var target = channel.GetProperty("target");
            if (!boneOfNode.TryGetValue(target.GetProperty("node").GetInt32(), out var bone))
                continue;
            var track = new AnimationTrack(file, clip.GetProperty("samplers")[channel.GetProperty("sampler").GetInt32()]);
            var rest = Skeleton.Rest[bone];
            for (var frame = 0; frame < frameCount; frame++)
            {
                ref var place = ref frames[frame * joints.Length + bone];
                var time = length * frame / (frameCount - 1);
                switch (target.GetProperty("path").GetString())
                {
                    case "translation": place.Position = track.Vector(time) * new Vector3(1, 1, -1) - rest.Position; break;
                    case "rotation": place.Rotation = Quaternion.Inverse(rest.Rotation) * track.Turn(time); break;
                    case "scale": place.Scale = track.Vector(time) / rest.Scale; break;
                }
            }
        }
        return new SkeletalAnimationClip
        {
            Name = name,
            Length = length,
            IsLooping = loops,
            Events = events,
            Frames = frames,
            FrameCount = frameCount,
        };
    }

    JsonElement Node(int bone) => file.Root.GetProperty("nodes")[joints[bone]];

    static BoneTransform Rest(JsonElement node) => new(
        GlbFile.Floats(node, "translation") is [var x, var y, var z] ? new Vector3(x, y, -z) : Vector3.Zero,
        GlbFile.Floats(node, "rotation") is { } turn ? GlbFile.ToRotation(turn) : Quaternion.Identity,
        GlbFile.Floats(node, "scale") is { } scale ? new Vector3(scale) : Vector3.One);

    static Matrix4x4[] InverseRest(BoneTransform[] rest, int[] parents)
    {
        var places = new Matrix4x4[rest.Length];
        for (var i = 0; i < rest.Length; i++)
        {
            if (parents[i] >= i)
                throw new InvalidDataException("A bone is stored before its parent.");
            var own = AngleMath.CreateMatrix(rest[i].Position, rest[i].Rotation, rest[i].Scale);
            places[i] = parents[i] < 0 ? own : own * places[parents[i]];
        }
        return
        [
            .. places.Select(
                place =>
                    Matrix4x4.Invert(place, out var inverse) ? inverse : throw new InvalidDataException("A bone's scale is 0.")),
        ];
    }

    /// <summary>An animation track with linear or stepped interpolation.</summary>
    sealed class AnimationTrack(GlbFile file, JsonElement sampler)
    {
        readonly float[] times = file.ReadNumbers(sampler.GetProperty("input").GetInt32());
        readonly float[] values = file.ReadNumbers(sampler.GetProperty("output").GetInt32());
        readonly bool steps = sampler.TryGetProperty("interpolation", out var way) && way.GetString() == "STEP";

        public Vector3 Vector(float time)
        {
            var (from, to, share) = Find(time);
            return Vector3.Lerp(new Vector3(values.AsSpan(from * 3)), new Vector3(values.AsSpan(to * 3)), share);
        }

        public Quaternion Turn(float time)
        {
            var (from, to, share) = Find(time);
            return Quaternion.Slerp(
                GlbFile.ToRotation(values.AsSpan(from * 4, 4)), GlbFile.ToRotation(values.AsSpan(to * 4, 4)), share);
        }

        (int From, int To, float Share) Find(float time)
        {
            var next = Array.FindIndex(times, moment => moment > time);
            if (next < 0)
                return (times.Length - 1, times.Length - 1, 0);
            if (next == 0)
                return (0, 0, 0);
            var share = steps ? 0 : (time - times[next - 1]) / (times[next] - times[next - 1]);
            return (next - 1, next, share);
        }
    }
}
