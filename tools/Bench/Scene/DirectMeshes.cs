using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Mesh = Raylib_cs.Mesh;

/// <summary>Gives our meshes to the drawing library in its own form.</summary>
static unsafe class DirectMeshes
{
    public static Mesh Upload(Engine.Mesh source, Matrix4x4[]? pose)
    {
        var mesh = new Mesh(source.Positions.Length, source.TriangleCount)
        {
            Vertices = Copy<Vector3, float>(source.Positions),
            Normals = Copy<Vector3, float>(source.Normals),
            Colors = Copy<Engine.Color, byte>(source.Lit),
            Tangents = Copy<Vector4, float>([.. source.Unlit.Select(colour => colour.ToUnit())]), // the colour in the shade
            Indices = Copy<ushort, ushort>(source.Indices),
        };
        if (pose is not null)
        {
            mesh.BoneIds = Copy<byte, byte>(source.Bones);
            mesh.BoneWeights = Copy<float, float>(source.Weights);
            mesh.BoneMatrices = Copy<Matrix4x4, Matrix4x4>([.. pose.Select(Matrix4x4.Transpose)]);
            mesh.BoneCount = pose.Length;
        }
        Raylib.UploadMesh(&mesh, false);
        return mesh;
    }

    static TTo* Copy<TFrom, TTo>(ReadOnlySpan<TFrom> values) where TFrom : unmanaged where TTo : unmanaged
    {
        var copy = (TFrom*)NativeMemory.Alloc((nuint)(values.Length * sizeof(TFrom)));
        values.CopyTo(new Span<TFrom>(copy, values.Length));
        return (TTo*)copy;
    }
}
