using Engine;

namespace Native;

/// <summary>Quads in the graphics card's memory, in the layout that the shaders for quads expect.</summary>
sealed unsafe class QuadBuffer : IDisposable
{
    readonly uint attributes = OpenGl.NewVertexArray();
    readonly uint vertices = OpenGl.NewBuffer();
    readonly uint indices = OpenGl.NewBuffer();
    int indexedQuads;

    public QuadBuffer()
    {
        OpenGl.BindVertexArray(attributes);
        OpenGl.BindBuffer(OpenGl.ArrayBuffer, vertices);
        OpenGl.BindBuffer(OpenGl.ElementBuffer, indices);
        for (uint i = 0; i < 3; i++)
            OpenGl.EnableAttribute(i);
        OpenGl.AttributePointer(0, 3, OpenGl.Float, 0, sizeof(QuadVertex), 0);
        OpenGl.AttributePointer(1, 2, OpenGl.Float, 0, sizeof(QuadVertex), 12);
        OpenGl.AttributePointer(2, 4, OpenGl.UnsignedByte, 1, sizeof(QuadVertex), 20);
    }

    public void Load(ReadOnlySpan<QuadVertex> corners)
    {
        OpenGl.BindVertexArray(attributes);
        OpenGl.Fill(OpenGl.ArrayBuffer, vertices, corners, OpenGl.StreamDraw);
        if (corners.Length > indexedQuads * 4)
            FillIndices(corners.Length / 4);
    }

    public void Draw(int first, int count)
    {
        OpenGl.BindVertexArray(attributes);
        OpenGl.DrawElements(OpenGl.Triangles, count * 6, OpenGl.UnsignedInt, (nint)first * 6 * sizeof(uint));
    }

    public void Dispose()
    {
        var (array, first, second) = (attributes, vertices, indices);
        OpenGl.DeleteVertexArrays(1, &array);
        OpenGl.DeleteBuffers(1, &first);
        OpenGl.DeleteBuffers(1, &second);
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
        OpenGl.Fill<uint>(OpenGl.ElementBuffer, indices, filled, OpenGl.StaticDraw);
    }
}
