using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Native;

/// <summary>A mesh in the graphics card's memory.</summary>
internal sealed unsafe class MeshBuffer : IDisposable
{
    [StructLayout(LayoutKind.Sequential)]
    private struct Vertex
    {
        public Vector3 Position;
        public uint Normal;
        public Color Lit;
        public Color Unlit;
        public uint Bones;
        public uint Weights;
    }

    private readonly uint vertices;
    private readonly uint indices;
    private readonly uint attributes;

    public MeshBuffer(int id, Mesh mesh, uint copies)
    {
        Id = id;
        IndexCount = mesh.Indices.Length;
        attributes = Gl.NewVertexArray();
        Gl.BindVertexArray(attributes);
        vertices = Gl.NewBuffer();
        Gl.Fill<Vertex>(Gl.ArrayBuffer, vertices, Pack(mesh), Gl.StaticDraw);
        indices = Gl.NewBuffer();
        Gl.Fill<ushort>(Gl.ElementBuffer, indices, mesh.Indices, Gl.StaticDraw);
        Attribute(0, 3, Gl.Float, false, 0);
        Attribute(1, 4, Gl.Byte, true, 12);
        Attribute(2, 4, Gl.UnsignedByte, true, 16);
        Attribute(3, 4, Gl.UnsignedByte, true, 20);
        Attribute(4, 4, Gl.UnsignedByte, false, 24);
        Attribute(5, 4, Gl.UnsignedByte, true, 28);
        Gl.BindBuffer(Gl.ArrayBuffer, copies);
        for (uint i = MeshCopy.FirstAttribute; i < MeshCopy.FirstAttribute + 5; i++)
        {
            Gl.EnableAttribute(i);
            Gl.AttributeDivisor(i, 1);
        }
    }

    /// <summary>Tells meshes apart when drawings are sorted.</summary>
    public int Id { get; }

    public int IndexCount { get; }
    public long LastDrawn { get; set; }

    /// <summary>Binds the mesh with the copies that start at this place in the buffer of copies.</summary>
    public void Bind(int firstCopy)
    {
        Gl.BindVertexArray(attributes);
        var start = (nint)firstCopy * sizeof(MeshCopy);
        for (uint row = 0; row < 3; row++)
            Gl.AttributePointer(MeshCopy.FirstAttribute + row, 4, Gl.Float, 0, sizeof(MeshCopy), start + (nint)row * 16);
        Gl.AttributePointer(MeshCopy.FirstAttribute + 3, 4, Gl.UnsignedByte, 1, sizeof(MeshCopy), start + 48);
        Gl.AttributePointer(MeshCopy.FirstAttribute + 4, 2, Gl.Float, 0, sizeof(MeshCopy), start + 52);
    }

    public void Draw(int copies) => Gl.DrawElementsInstanced(Gl.Triangles, IndexCount, Gl.UnsignedShort, 0, copies);

    public void Dispose()
    {
        var (array, first, second) = (attributes, vertices, indices);
        Gl.DeleteVertexArrays(1, &array);
        Gl.DeleteBuffers(1, &first);
        Gl.DeleteBuffers(1, &second);
    }

    private static void Attribute(uint place, int count, uint type, bool unit, int offset)
    {
        Gl.EnableAttribute(place);
        Gl.AttributePointer(place, count, type, unit ? (byte)1 : (byte)0, sizeof(Vertex), offset);
    }

    private static Vertex[] Pack(Mesh mesh)
    {
        var packed = new Vertex[mesh.Positions.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            packed[i].Position = mesh.Positions[i];
            packed[i].Normal = PackNormal(mesh.Normals[i]);
            packed[i].Lit = mesh.Lit[i];
            packed[i].Unlit = mesh.Unlit[i];
            if (mesh.Bones is not { } bones || mesh.Weights is not { } weights) continue;
            packed[i].Bones = Bytes(bones[i * 4], bones[i * 4 + 1], bones[i * 4 + 2], bones[i * 4 + 3]);
            packed[i].Weights = PackWeights(weights.AsSpan(i * 4, 4));
        }
        return packed;
    }

    private static uint PackNormal(Vector3 normal)
    {
        return Bytes(Byte(normal.X), Byte(normal.Y), Byte(normal.Z), 0);
        static byte Byte(float share) => (byte)(sbyte)MathF.Round(Math.Clamp(share, -1, 1) * 127);
    }

    /// <summary>Rounds to bytes whose sum is 255, or the vertex would shrink towards the model's origin.</summary>
    private static uint PackWeights(ReadOnlySpan<float> weights)
    {
        var sum = weights[0] + weights[1] + weights[2] + weights[3];
        if (sum <= 0) return 255;
        Span<int> parts = stackalloc int[4];
        var (left, greatest) = (255, 0);
        for (var i = 0; i < 4; i++)
        {
            parts[i] = (int)MathF.Round(weights[i] / sum * 255);
            left -= parts[i];
            if (parts[i] > parts[greatest]) greatest = i;
        }
        parts[greatest] += left;
        return Bytes((byte)parts[0], (byte)parts[1], (byte)parts[2], (byte)parts[3]);
    }

    private static uint Bytes(byte a, byte b, byte c, byte d) => a | (uint)b << 8 | (uint)c << 16 | (uint)d << 24;
}

/// <summary>What differs between the copies of a mesh in one draw call.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshCopy
{
    public const uint FirstAttribute = 6;

    public Vector4 X;
    public Vector4 Y;
    public Vector4 Z;
    public Color Tint;
    public float Outline;
    public float ShadowGround;

    public MeshCopy(in MeshDraw draw)
    {
        var place = draw.Place;
        X = new Vector4(place.M11, place.M21, place.M31, place.M41);
        Y = new Vector4(place.M12, place.M22, place.M32, place.M42);
        Z = new Vector4(place.M13, place.M23, place.M33, place.M43);
        Tint = draw.Tint;
        Outline = draw.Outline;
        ShadowGround = draw.ShadowGround;
    }
}
