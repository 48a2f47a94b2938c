using System.Numerics;
using Engine;
using Native;

/// <summary>A mesh in graphics memory, with a buffer for each vertex attribute.</summary>
sealed unsafe class DirectMesh
{
    const uint FirstOfPlace = 6;

    readonly uint attributes = Gl.NewVertexArray();
    readonly int indexCount;

    public DirectMesh(Mesh source)
    {
        Gl.BindVertexArray(attributes);
        Add<Vector3>(0, 3, Gl.Float, source.Positions);
        Add<Vector3>(1, 3, Gl.Float, source.Normals);
        Add<Color>(2, 4, Gl.UnsignedByte, source.Lit, isUnit: true);
        Add<Color>(3, 4, Gl.UnsignedByte, source.ShadeColors, isUnit: true);
        if (source.Bones is not null)
        {
            Add<byte>(4, 4, Gl.UnsignedByte, source.Bones);
            Add<float>(5, 4, Gl.Float, source.Weights);
        }
        Gl.Fill<ushort>(Gl.ElementBuffer, Gl.NewBuffer(), source.Indices, Gl.StaticDraw);
        indexCount = source.Indices.Length;
    }

    public void AddPlaces(Matrix4x4[] places)
    {
        Gl.BindVertexArray(attributes);
        Gl.Fill<Matrix4x4>(Gl.ArrayBuffer, Gl.NewBuffer(), places, Gl.StaticDraw);
        for (uint i = 0; i < 4; i++)
        {
            Gl.EnableAttribute(FirstOfPlace + i);
            Gl.AttributePointer(FirstOfPlace + i, 4, Gl.Float, 0, sizeof(Matrix4x4), (nint)i * sizeof(Vector4));
            Gl.AttributeDivisor(FirstOfPlace + i, 1);
        }
    }

    public void Draw(int copies = 1)
    {
        Gl.BindVertexArray(attributes);
        Gl.DrawElementsInstanced(Gl.Triangles, indexCount, Gl.UnsignedShort, 0, copies);
    }

    static void Add<T>(uint place, int parts, uint type, ReadOnlySpan<T> values, bool isUnit = false) where T : unmanaged
    {
        Gl.Fill(Gl.ArrayBuffer, Gl.NewBuffer(), values, Gl.StaticDraw);
        Gl.EnableAttribute(place);
        Gl.AttributePointer(place, parts, type, isUnit ? (byte)1 : (byte)0, 0, 0);
    }
}
