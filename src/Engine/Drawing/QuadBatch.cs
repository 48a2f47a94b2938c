using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How a quad's pixels are calculated from its picture and colour.</summary>
public enum QuadShadingMode : byte
{
    /// <summary>The picture multiplied by the colour, or only the colour if there is no picture.</summary>
    Plain = 0,

    /// <summary>A letter from the glyph atlas in the given colour.</summary>
    Letter = 1,

    /// <summary>The picture in shades of grey, multiplied by the colour. Used for disabled widgets.</summary>
    Grey = 2,
}

[StructLayout(LayoutKind.Sequential)]
public struct QuadVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Color Color;
}

/// <summary>Consecutive quads with the same picture, mode, clipping and blending, which are drawn together.</summary>
public struct QuadDrawCall
{
    /// <summary>The picture, or null for letters and for areas in a single colour.</summary>
    public Picture? Picture;

    public QuadShadingMode Mode;
    public bool IsAdditive;

    /// <summary>
    /// Left, bottom, right and top edge of the clipping area on the screen plane, if <see cref="IsClipped"/> is set.
    /// </summary>
    public Vector4 Clip;

    public bool IsClipped;
    public int FirstQuad;
    public int Count;
}

/// <summary>Quads in drawing order, grouped into draw calls. The batch is reused in each frame to save memory.</summary>
public sealed class QuadBatch
{
    QuadVertex[] vertices = new QuadVertex[4096];
    QuadDrawCall[] runs = new QuadDrawCall[64];

    public int QuadCount { get; private set; }
    public int DrawCallCount { get; private set; }
    public ReadOnlySpan<QuadVertex> Vertices => vertices.AsSpan(0, QuadCount * 4);

    /// <summary>Returns the four vertices of a quad: lower left, lower right, upper right, upper left.</summary>
    public Span<QuadVertex> Corners(int quad) => vertices.AsSpan(quad * 4, 4);

    public ReadOnlySpan<QuadDrawCall> DrawCalls => runs.AsSpan(0, DrawCallCount);

    /// <summary>Each drawn widget with its first quad, in drawing order. Only filled if a list is assigned.</summary>
    public List<(Widget Widget, int FirstQuad)>? DrawnWidgets { get; set; }

    public void Clear()
    {
        QuadCount = 0;
        DrawCallCount = 0;
        DrawnWidgets?.Clear();
    }

    /// <summary>Starts a new draw call, unless the current one has the same properties.</summary>
    public void Use(Picture? picture, QuadShadingMode mode = QuadShadingMode.Plain, bool adds = false, Vector4? clip = null)
    {
        if (DrawCallCount > 0)
        {
            ref var last = ref runs[DrawCallCount - 1];
            if (last.Picture == picture && last.Mode == mode && last.IsAdditive == adds
                && last.IsClipped == clip.HasValue && last.Clip == clip.GetValueOrDefault())
            {
                return;
            }

            if (last.Count == 0)
                DrawCallCount--;
        }
        if (DrawCallCount == runs.Length)
            Array.Resize(ref runs, runs.Length * 2);
        runs[DrawCallCount++] = new QuadDrawCall
        {
            Picture = picture,
            Mode = mode,
            IsAdditive = adds,
            Clip = clip.GetValueOrDefault(),
            IsClipped = clip.HasValue,
            FirstQuad = QuadCount,
        };
    }

    /// <summary>Adds a quad and returns its vertices to be set: lower left, lower right, upper right, upper left.</summary>
    public Span<QuadVertex> Add()
    {
        if ((QuadCount + 1) * 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        var start = QuadCount++ * 4;
        runs[DrawCallCount - 1].Count++;
        return vertices.AsSpan(start, 4);
    }

    /// <summary>Adds a quad that shows a part of the picture to the current draw call.</summary>
    /// <param name="corner">The lower left corner.</param>
    /// <param name="along">The vector from the lower left to the lower right corner.</param>
    /// <param name="up">The vector from the lower left to the upper left corner.</param>
    /// <param name="uv">Left, top, right and bottom edge in the picture, from 0 to 1.</param>
    public void Add(Vector3 corner, Vector3 along, Vector3 up, Vector4 uv, Color color)
    {
        var quad = Add();
        quad[0].Position = corner;
        quad[0].Uv = new Vector2(uv.X, uv.W);
        quad[0].Color = color;
        quad[1].Position = corner + along;
        quad[1].Uv = new Vector2(uv.Z, uv.W);
        quad[1].Color = color;
        quad[2].Position = corner + along + up;
        quad[2].Uv = new Vector2(uv.Z, uv.Y);
        quad[2].Color = color;
        quad[3].Position = corner + up;
        quad[3].Uv = new Vector2(uv.X, uv.Y);
        quad[3].Color = color;
    }

    /// <param name="across">The vector from the left to the right edge.</param>
    /// <param name="up">The vector from the lower to the upper edge.</param>
    public void Add(SpriteImage sprite, Vector3 middle, Vector3 across, Vector3 up, Color color)
    {
        Use(sprite.Picture);
        Add(middle - ((across + up) / 2), across, up, sprite.Uv, color);
    }
}
