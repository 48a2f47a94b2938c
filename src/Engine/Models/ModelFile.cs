using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Reads and writes models in the game's own binary format.</summary>
public static class ModelFile
{
    const uint Signature = 0x334D5653; // "SVM3" in little-endian byte order
    const int MaxListLength = 4_000_000;

    public static byte[] Write(Model model)
    {
        using var stream = new MemoryStream();
        using (var writer = new BinaryWriter(stream, Encoding.UTF8))
        {
            writer.Write(Signature);
            writer.Write(model.Meshes.Length);
            foreach (var mesh in model.Meshes)
                Write(writer, mesh);
            writer.Write(model.Skeleton is not null);
            if (model.Skeleton is { } skeleton)
                Write(writer, skeleton);
            writer.Write(model.ClipsFrom);
            writer.Write(model.Clips.Length);
            foreach (var clip in model.Clips)
                Write(writer, clip);
            writer.Write(model.Anchors.Length);
            foreach (var anchor in model.Anchors)
            {
                writer.Write(anchor.Name);
                writer.Write(anchor.Bone);
                WriteAll(writer, [anchor.Position]);
                WriteAll(writer, [anchor.Rotation]);
            }
        }
        return stream.ToArray();
    }

    /// <param name="findClips">Returns the clips of another model, for models that share them.</param>
    public static Model Read(string name, byte[] bytes, Func<string, SkeletalAnimationClip[]> findClips)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        try
        {
            if (reader.ReadUInt32() != Signature)
                throw new InvalidDataException("not a model file");
            var meshes = ReadList(reader, ReadMesh);
            var skeleton = reader.ReadBoolean() ? ReadSkeleton(reader) : null;
            var clipsFrom = reader.ReadString();
            var clips = ReadList(reader, ReadClip);
            return new Model(name)
            {
                Meshes = meshes,
                Skeleton = skeleton,
                ClipsFrom = clipsFrom,
                Clips = clipsFrom.Length > 0 ? findClips(clipsFrom) : clips,
                Anchors = ReadList(reader, ReadAnchor),
            };
        }
        catch (EndOfStreamException)
        {
            throw new InvalidDataException("the file ends too early");
        }
    }

    static void Write(BinaryWriter writer, Mesh mesh)
    {
        writer.Write(mesh.Name);
        WriteAll(writer, mesh.Positions);
        WriteAll(writer, mesh.Normals);
        WriteAll(writer, mesh.LitColors);
        WriteAll(writer, mesh.ShadeColors);
        WriteAll(writer, mesh.Indices);
        WriteAll(writer, mesh.Bones ?? []);
        WriteAll(writer, mesh.Weights ?? []);
        WriteAll(writer, [mesh.Centre, mesh.Extent]);
    }

    static Mesh ReadMesh(BinaryReader reader)
    {
        var name = reader.ReadString();
        var positions = ReadAll<Vector3>(reader);
        var normals = ReadAll<Vector3>(reader);
        var lit = ReadAll<Color>(reader);
        var unlit = ReadAll<Color>(reader);
        var indices = ReadAll<ushort>(reader);
        var bones = ReadAll<byte>(reader);
        var weights = ReadAll<float>(reader);
        var box = ReadAll<Vector3>(reader);
        if (normals.Length != positions.Length || lit.Length != positions.Length || unlit.Length != positions.Length
            || box.Length != 2
            || Array.Exists(indices, index => index >= positions.Length) || (
                bones.Length > 0 && (bones.Length != positions.Length * 4 || weights.Length != bones.Length)))
        {
            throw new InvalidDataException($"the lists of mesh \"{name}\" have different lengths");
        }

        return new Mesh(name)
        {
            Positions = positions,
            Normals = normals,
            LitColors = lit,
            ShadeColors = unlit,
            Indices = indices,
            Bones = bones.Length == 0 ? null : bones,
            Weights = weights.Length == 0 ? null : weights,
            Centre = box[0],
            Extent = box[1],
        };
    }

    static void Write(BinaryWriter writer, Skeleton skeleton)
    {
        writer.Write(skeleton.Count);
        foreach (var bone in skeleton.Names)
            writer.Write(bone);
        WriteAll(writer, skeleton.Parents);
        WriteAll(writer, skeleton.Rest);
        WriteAll(writer, skeleton.InverseRest);
    }

    static Skeleton ReadSkeleton(BinaryReader reader)
    {
        var skeleton = new Skeleton
        {
            Names = ReadList(reader, static r => r.ReadString()),
            Parents = ReadAll<int>(reader),
            Rest = ReadAll<BoneTransform>(reader),
            InverseRest = ReadAll<Matrix4x4>(reader),
        };
        if (skeleton.Parents.Length != skeleton.Count || skeleton.Rest.Length != skeleton.Count
            || skeleton.InverseRest.Length != skeleton.Count)
        {
            throw new InvalidDataException("the skeleton's lists have different lengths");
        }
        for (var i = 0; i < skeleton.Count; i++)
        {
            if (skeleton.Parents[i] >= i)
                throw new InvalidDataException("a bone is stored before its parent");
        }

        return skeleton;
    }

    static void Write(BinaryWriter writer, SkeletalAnimationClip clip)
    {
        writer.Write(clip.Name);
        writer.Write(clip.Length);
        writer.Write(clip.IsLooping);
        writer.Write(clip.FrameCount);
        WriteAll(writer, clip.Frames);
        writer.Write(clip.Events.Length);
        foreach (var clipEvent in clip.Events)
        {
            writer.Write(clipEvent.Time);
            writer.Write(clipEvent.Call);
            writer.Write(clipEvent.Text);
            writer.Write(clipEvent.Number);
        }
    }

    static SkeletalAnimationClip ReadClip(BinaryReader reader) => new()
    {
        Name = reader.ReadString(),
        Length = reader.ReadSingle(),
        IsLooping = reader.ReadBoolean(),
        FrameCount = reader.ReadInt32(),
        Frames = ReadAll<BoneTransform>(reader),
        Events = ReadList(reader, static r => new AnimationEvent(r.ReadSingle(), r.ReadString(), r.ReadString(), r.ReadInt32())),
    };

    static Anchor ReadAnchor(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadString(), ReadAll<Vector3>(reader)[0], ReadAll<Quaternion>(reader)[0]);

    static void WriteAll<T>(BinaryWriter writer, ReadOnlySpan<T> values) where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }

    static T[] ReadAll<T>(BinaryReader reader) where T : unmanaged
    {
        var values = new T[ReadCount(reader)];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    static T[] ReadList<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var values = new T[ReadCount(reader)];
        for (var i = 0; i < values.Length; i++)
            values[i] = read(reader);
        return values;
    }

    static int ReadCount(BinaryReader reader)
    {
        var count = reader.ReadInt32();
        return count is >= 0 and <= MaxListLength ? count : throw new InvalidDataException($"invalid list length {count}");
    }
}
