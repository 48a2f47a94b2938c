using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How a quad's pixels are made from its picture and colours.</summary>
public enum QuadMode : byte
{
    /// <summary>Picture times colour.</summary>
    Plain = 0,

    /// <summary>The same with the letters' own atlas.</summary>
    Letter = 1,

    /// <summary>Picture without its colour, times colour: what is switched off.</summary>
    Grey = 2,
}

[StructLayout(LayoutKind.Sequential)]
public struct QuadVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Color Color;
}

/// <summary>A run of quads that share picture, mode, clipping and blending.</summary>
public struct QuadRun
{
    /// <summary>None: the letters' own atlas, or plain colour.</summary>
    public Picture? Picture;

    public QuadMode Mode;
    public bool Adds;

    /// <summary>Left, bottom, right, top on the plane, when <see cref="IsClipped"/>.</summary>
    public Vector4 Clip;

    public bool IsClipped;
    public int FirstQuad;
    public int Count;
}

/// <summary>Quads in drawing order, gathered into runs. Reused each frame: it grows once and then allocates nothing.</summary>
public sealed class QuadBatch
{
    QuadVertex[] vertices = new QuadVertex[4096];
    QuadRun[] runs = new QuadRun[64];

    public int QuadCount { get; private set; }
    public int RunCount { get; private set; }
    public ReadOnlySpan<QuadVertex> Vertices => vertices.AsSpan(0, QuadCount * 4);

    /// <summary>A quad's four vertices: lower left, lower right, upper right, upper left.</summary>
    public Span<QuadVertex> Corners(int quad) => vertices.AsSpan(quad * 4, 4);

    public ReadOnlySpan<QuadRun> Runs => runs.AsSpan(0, RunCount);

    /// <summary>Who drew what, in drawing order; kept only for those who set a list here to look at a frame.</summary>
    public List<(Widget Widget, int FirstQuad)>? Owners { get; set; }

    public void Clear()
    {
        QuadCount = 0;
        RunCount = 0;
        Owners?.Clear();
    }

    /// <summary>Opens a new run unless the last one draws the same way.</summary>
    public void Use(Picture? picture, QuadMode mode = QuadMode.Plain, bool adds = false, Vector4? clip = null)
    {
        if (RunCount > 0)
        {
            ref var last = ref runs[RunCount - 1];
            if (last.Picture == picture && last.Mode == mode && last.Adds == adds
                && last.IsClipped == clip.HasValue && last.Clip == clip.GetValueOrDefault())
            {
                return;
            }

            if (last.Count == 0)
                RunCount--;
        }
        if (RunCount == runs.Length)
            Array.Resize(ref runs, runs.Length * 2);
        runs[RunCount++] = new QuadRun
        {
            Picture = picture,
            Mode = mode,
            Adds = adds,
            Clip = clip.GetValueOrDefault(),
            IsClipped = clip.HasValue,
            FirstQuad = QuadCount,
        };
    }

    /// <summary>Room for four vertices in the open run: lower left, lower right, upper right, upper left.</summary>
    public Span<QuadVertex> Add()
    {
        if ((QuadCount + 1) * 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        var start = QuadCount++ * 4;
        runs[RunCount - 1].Count++;
        return vertices.AsSpan(start, 4);
    }

    /// <summary>Adds a flat piece of a picture to the open run.</summary>
    /// <param name="corner">Its lower left one.</param>
    /// <param name="along">From there to the lower right one.</param>
    /// <param name="up">From there to the upper left one.</param>
    /// <param name="uv">Left, top, right, bottom of the picture.</param>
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

    /// <summary>Adds a sprite around its middle, and opens the run for it.</summary>
    /// <param name="across">From its left edge to the right one.</param>
    /// <param name="up">From its lower edge to the upper one.</param>
    public void Add(SpriteImage sprite, Vector3 middle, Vector3 across, Vector3 up, Color color)
    {
        Use(sprite.Picture);
        Add(middle - ((across + up) / 2), across, up, sprite.Uv, color);
    }
}
