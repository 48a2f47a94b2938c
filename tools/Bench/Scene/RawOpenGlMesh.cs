using System.Numerics;
using Engine;
using Native;

/// <summary>A mesh in graphics memory, with a buffer for each vertex attribute.</summary>
sealed unsafe class RawOpenGlMesh
{
    const uint FirstOfPlace = 6;

    readonly uint attributes = OpenGl.NewVertexArray();
    readonly int indexCount;

    public RawOpenGlMesh(Mesh source)
    {
        OpenGl.BindVertexArray(attributes);
        Add<Vector3>(0, 3, OpenGl.Float, source.Positions);
        Add<Vector3>(1, 3, OpenGl.Float, source.Normals);
        Add<Color>(2, 4, OpenGl.UnsignedByte, source.LitColors, isUnit: true);
        Add<Color>(3, 4, OpenGl.UnsignedByte, source.ShadeColors, isUnit: true);
        if (source.Bones is not null)
        {
            Add<byte>(4, 4, OpenGl.UnsignedByte, source.Bones);
            Add<float>(5, 4, OpenGl.Float, source.Weights);
        }
        OpenGl.Fill<ushort>(OpenGl.ElementBuffer, OpenGl.NewBuffer(), source.Indices, OpenGl.StaticDraw);
        indexCount = source.Indices.Length;
    }

    public void AddPlaces(Matrix4x4[] places)
    {
        OpenGl.BindVertexArray(attributes);
        OpenGl.Fill<Matrix4x4>(OpenGl.ArrayBuffer, OpenGl.NewBuffer(), places, OpenGl.StaticDraw);
        for (uint i = 0; i < 4; i++)
        {
            OpenGl.EnableAttribute(FirstOfPlace + i);
            OpenGl.AttributePointer(FirstOfPlace + i, 4, OpenGl.Float, 0, sizeof(Matrix4x4), (nint)i * sizeof(Vector4));
            OpenGl.AttributeDivisor(FirstOfPlace + i, 1);
        }
    }

    public void Draw(int copies = 1)
    {
        OpenGl.BindVertexArray(attributes);
        OpenGl.DrawElementsInstanced(OpenGl.Triangles, indexCount, OpenGl.UnsignedShort, 0, copies);
    }

    static void Add<T>(uint place, int parts, uint type, ReadOnlySpan<T> values, bool isUnit = false) where T : unmanaged
    {
        OpenGl.Fill(OpenGl.ArrayBuffer, OpenGl.NewBuffer(), values, OpenGl.StaticDraw);
        OpenGl.EnableAttribute(place);
        OpenGl.AttributePointer(place, parts, type, isUnit ? (byte)1 : (byte)0, 0, 0);
    }
}
