using Engine;

namespace Native;

/// <summary>Quads in the graphics card's memory, in the layout that the shaders for quads expect.</summary>
sealed unsafe class QuadBuffer : IDisposable
{
    readonly uint attributes = Gl.NewVertexArray();
    readonly uint vertices = Gl.NewBuffer();
    readonly uint indices = Gl.NewBuffer();
    int indexedQuads;

    public QuadBuffer()
    {
        Gl.BindVertexArray(attributes);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.BindBuffer(Gl.ElementBuffer, indices);
        for (uint i = 0; i < 3; i++)
            Gl.EnableAttribute(i);
        Gl.AttributePointer(0, 3, Gl.Float, 0, sizeof(QuadVertex), 0);
        Gl.AttributePointer(1, 2, Gl.Float, 0, sizeof(QuadVertex), 12);
        Gl.AttributePointer(2, 4, Gl.UnsignedByte, 1, sizeof(QuadVertex), 20);
    }

    public void Load(ReadOnlySpan<QuadVertex> corners)
    {
        Gl.BindVertexArray(attributes);
        Gl.Fill(Gl.ArrayBuffer, vertices, corners, Gl.StreamDraw);
        if (corners.Length > indexedQuads * 4)
            FillIndices(corners.Length / 4);
    }

    public void Draw(int first, int count)
    {
        Gl.BindVertexArray(attributes);
        Gl.DrawElements(Gl.Triangles, count * 6, Gl.UnsignedInt, (nint)first * 6 * sizeof(uint));
    }

    public void Dispose()
    {
        var (array, first, second) = (attributes, vertices, indices);
        Gl.DeleteVertexArrays(1, &array);
        Gl.DeleteBuffers(1, &first);
        Gl.DeleteBuffers(1, &second);
    }

    void FillIndices(int quadCount)
    {
        indexedQuads = quadCount * 2;
        var filled = new uint[indexedQuads * 6];
        for (var i = 0; i < indexedQuads; i++)
        {
            var first = (uint)i * 4;
            ReadOnlySpan<uint> corners = [first, first + 1, first + 2, first, first + 2, first + 3];
            corners.CopyTo(filled.AsSpan(i * 6));
        }
        Gl.Fill<uint>(Gl.ElementBuffer, indices, filled, Gl.StaticDraw);
    }
}
