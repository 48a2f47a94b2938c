using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Native;

/// <summary>A mesh in the graphics card's memory.</summary>
sealed unsafe class MeshBuffer : IDisposable
{
    [StructLayout(LayoutKind.Sequential)]
    struct Vertex
    {
        public Vector3 Position;
        public uint Normal;
        public Color Lit;
        public Color Unlit;
    }

    readonly uint vertices;
    readonly uint indices;
    readonly uint attributes;
    readonly Mesh mesh;

    /// <summary>
    /// The position of the right half of a character's face in the index buffer. The halves can be drawn separately.
    /// </summary>
    readonly int rightHalf;

    /// <summary>
    /// The simplified triangles for a character's shadow, which are calculated on a worker thread because that takes a while.
    /// Null for other meshes, whose shadows are calculated when they are first drawn.
    /// </summary>
    readonly Task<ushort[]>? shadow;
    int? shadowCount;

    public MeshBuffer(int id, Mesh mesh)
    {
        Id = id;
        this.mesh = mesh;
        IndexCount = mesh.Indices.Length;
        shadow = mesh.Bones is null || mesh.IsDecal ? null : Task.Run(() => ShadowMeshSimplifier.Of(mesh));
        attributes = OpenGl.NewVertexArray();
        OpenGl.BindVertexArray(attributes);
        vertices = OpenGl.NewBuffer();
        OpenGl.Fill<Vertex>(OpenGl.ArrayBuffer, vertices, Pack(mesh), OpenGl.StaticDraw);
        indices = OpenGl.NewBuffer();
        OpenGl.Fill<ushort>(
            OpenGl.ElementBuffer, indices, mesh.IsFace ? FarEyeCulling.Sort(mesh, out rightHalf) : mesh.Indices,
            OpenGl.StaticDraw);
        Attribute(0, 3, OpenGl.Float, false, 0);
        Attribute(1, 4, OpenGl.Byte, true, 12);
        Attribute(2, 4, OpenGl.UnsignedByte, true, 16);
        Attribute(3, 4, OpenGl.UnsignedByte, true, 20);
        for (uint i = MeshInstance.FirstAttributeLocation; i < MeshInstance.FirstAttributeLocation + 4; i++)
        {
            OpenGl.EnableAttribute(i);
            OpenGl.AttributeDivisor(i, 1);
        }
    }

    public int Id { get; }
    public int IndexCount { get; }
    public long LastDrawn { get; set; }

    public void Bind(uint instanceBuffer, int firstInstance)
    {
        OpenGl.BindVertexArray(attributes);
        OpenGl.BindBuffer(OpenGl.ArrayBuffer, instanceBuffer);
        var start = (nint)firstInstance * sizeof(MeshInstance);
        for (uint row = 0; row < 3; row++)
        {
            OpenGl.AttributePointer(
                MeshInstance.FirstAttributeLocation + row, 4, OpenGl.Float, 0, sizeof(MeshInstance), start + (nint)row * 16);
        }

        OpenGl.AttributePointer(MeshInstance.FirstAttributeLocation + 3, 2, OpenGl.Float, 0, sizeof(MeshInstance), start + 48);
    }

    /// <summary>Makes the next draw call use the positions and normals of the character's current pose.</summary>
    public void BindSkinned(uint skinnedBuffer, int firstVertex)
    {
        OpenGl.BindBuffer(OpenGl.ArrayBuffer, skinnedBuffer);
        var start = (nint)firstVertex * sizeof(MeshSkinner.Vertex);
        OpenGl.AttributePointer(0, 3, OpenGl.Float, 0, sizeof(MeshSkinner.Vertex), start);
        OpenGl.AttributePointer(1, 3, OpenGl.Float, 0, sizeof(MeshSkinner.Vertex), start + sizeof(Vector4));
    }

    public void Draw(int instanceCount, VisibleFacialFeatures half)
    {
        var (first, end) = half switch
        {
            VisibleFacialFeatures.Left => (0, rightHalf),
            VisibleFacialFeatures.Right => (rightHalf, IndexCount),
            _ => (0, IndexCount),
        };
        OpenGl.DrawElementsInstanced(
            OpenGl.Triangles, end - first, OpenGl.UnsignedShort, (nint)first * sizeof(ushort), instanceCount);
    }

    /// <summary>
    /// Draws the shadow of the mesh. The shadow of a new character may be missing in the first frames, until its triangles have
    /// been calculated.
    /// </summary>
    public void DrawShadow(int instanceCount)
    {
        if (shadowCount is null && shadow is { IsCompleted: false })
            return;
        OpenGl.DrawElementsInstanced(
            OpenGl.Triangles, shadowCount ??= AddShadow(shadow?.Result ?? ShadowMeshSimplifier.Of(mesh)), OpenGl.UnsignedShort,
            (nint)IndexCount * sizeof(ushort), instanceCount);
    }

    public void Dispose()
    {
        var (array, first, second) = (attributes, vertices, indices);
        OpenGl.DeleteVertexArrays(1, &array);
        OpenGl.DeleteBuffers(1, &first);
        OpenGl.DeleteBuffers(1, &second);
    }

    int AddShadow(ushort[] shape)
    {
        OpenGl.Fill<ushort>(OpenGl.ElementBuffer, indices, [.. mesh.Indices, .. shape], OpenGl.StaticDraw);
        return shape.Length;
    }

    static void Attribute(uint location, int count, uint type, bool unit, int offset)
    {
        OpenGl.EnableAttribute(location);
        OpenGl.AttributePointer(location, count, type, unit ? (byte)1 : (byte)0, sizeof(Vertex), offset);
    }

    static Vertex[] Pack(Mesh mesh)
    {
        var packed = new Vertex[mesh.Positions.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            packed[i].Position = mesh.Positions[i];
            packed[i].Normal = PackNormal(mesh.Normals[i]);
            packed[i].Lit = mesh.LitColors[i];
            packed[i].Unlit = mesh.ShadeColors[i];
        }
        return packed;
    }

    static uint PackNormal(Vector3 normal)
    {
        return Byte(normal.X) | (uint)Byte(normal.Y) << 8 | (uint)Byte(normal.Z) << 16;
        static byte Byte(float share) => (byte)(sbyte)MathF.Round(Math.Clamp(share, -1, 1) * 127);
    }
}

/// <summary>The data of one instance of a mesh. Several instances can be drawn with one call.</summary>
[StructLayout(LayoutKind.Sequential)]
struct MeshInstance
{
    public const uint FirstAttributeLocation = 4;

    public Vector4 X;
    public Vector4 Y;
    public Vector4 Z;
    public float Outline;
    public float ShadowGround;

    public MeshInstance(in MeshDrawCall draw)
    {
        var place = draw.WorldMatrix;
        X = new Vector4(place.M11, place.M21, place.M31, place.M41);
        Y = new Vector4(place.M12, place.M22, place.M32, place.M42);
        Z = new Vector4(place.M13, place.M23, place.M33, place.M43);
        Outline = draw.Outline;
        ShadowGround = draw.ShadowGround;
    }
}
