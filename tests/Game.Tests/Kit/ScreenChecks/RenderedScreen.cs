using System.Numerics;
using Engine;

/// <summary>The quads of the last frame, to look up widgets and colours at a point. 3D models count as transparent.</summary>
sealed class RenderedScreen
{
    readonly QuadBatch quads;
    readonly int[] runOf;

    readonly List<(Widget Widget, int FirstQuad)> owners = [];

    /// <summary>Renders one more frame and records its quads.</summary>
    public RenderedScreen(App app)
    {
        Width = app.Screen.Width;
        quads = ((HeadlessPlatform)app.Platform).DrawList.Screens;
        quads.DrawnWidgets = owners;
        app.Run(seconds: 1f / 60);
        quads.DrawnWidgets = null;
        runOf = new int[quads.QuadCount];
        for (var run = 0; run < quads.DrawCallCount; run++)
            runOf.AsSpan(quads.DrawCalls[run].FirstQuad, quads.DrawCalls[run].Count).Fill(run);
    }

    public float Width { get; }

    /// <summary>All labels that were drawn, with their quads, from back to front.</summary>
    public IEnumerable<(Label Label, Range Quads)> Labels
    {
        get
        {
            for (var i = 0; i < owners.Count; i++)
            {
                var end = i + 1 < owners.Count ? owners[i + 1].FirstQuad : quads.QuadCount;
                if (owners[i].Widget is Label label && end > owners[i].FirstQuad)
                    yield return (label, owners[i].FirstQuad..end);
            }
        }
    }

    /// <summary>Returns a quad's corners on the screen: lower left, lower right, upper right, upper left.</summary>
    public Vector2[] CornersOf(int quad) => [.. quads.Corners(quad).ToArray().Select(corner => corner.Position.AsVector2())];

    public Color ColorOf(int quad) => quads.Corners(quad)[0].Color;

    public bool IsCutOff(int quad, Vector2 point) =>
        quads.DrawCalls[runOf[quad]] is { IsClipped: true, Clip: var clip }
        && (point.X < clip.X || point.X > clip.Z || point.Y < clip.Y || point.Y > clip.W);

    /// <summary>Returns how much of a point is hidden by the quads from a given index on, from 0 to 1.</summary>
    /// <param name="from">The index of the first quad that can hide the point.</param>
    /// <param name="counts">Selects the widgets that can hide the point.</param>
    public float GetCoverage(Vector2 point, int from, Predicate<Widget> counts)
    {
        var clear = 1f;
        for (var quad = from; quad < quads.QuadCount && clear > 0.1f; quad++)
        {
            if (ColorAt(quad, point) is { W: > 0 } color && counts(OwnerOf(quad)))
                clear *= 1 - color.W;
        }
        return 1 - clear;
    }

    /// <summary>Returns the widgets that are drawn at a point, from back to front. Text is ignored.</summary>
    public IEnumerable<Widget> At(Vector2 point)
    {
        for (var quad = 0; quad < quads.QuadCount; quad++)
        {
            if (ColorAt(quad, point) is { W: > 0 })
                yield return OwnerOf(quad);
        }
    }

    /// <summary>Returns the colour of a point before a quad was drawn, or null if scenery or models show through.</summary>
    public Vector3? ColorBelow(Vector2 point, int before)
    {
        var (color, clear) = (Vector3.Zero, 1f);
        for (var quad = before - 1; quad >= 0 && clear > 0.05f; quad--)
        {
            if (ColorAt(quad, point) is not { } found)
                continue;
            color += found.AsVector3() * (found.W * clear);
            clear *= 1 - found.W;
        }
        return clear > 0.05f ? null : color / (1 - clear);
    }

    /// <summary>Returns the panel or other bordered image directly behind a quad at a point, or null if there is none.</summary>
    public Image? FrameBelow(Vector2 point, int before)
    {
        for (var quad = before - 1; quad >= 0; quad--)
        {
            if (ColorAt(quad, point) is not { W: > 0.8f })
                continue;
            var owner = OwnerOf(quad);
            if (owner.Parent?.Get<ProgressBar>()?.Fill == owner)
                continue; // text may extend beyond the filled part of a gauge
            return owner is Image { SpriteName: var name } image
                && App.Current.Assets.FindSprite(name) is { } sprite && sprite.Borders != Vector4.Zero ? image : null;
        }
        return null;
    }

    Widget OwnerOf(int quad)
    {
        var (low, high) = (0, owners.Count - 1);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            (low, high) = owners[middle].FirstQuad <= quad ? (middle, high) : (low, middle - 1);
        }
        return owners[low].Widget;
    }

    /// <summary>Returns a quad's colour at a point, or null if it has none there. Text and additive quads are ignored.</summary>
    Vector4? ColorAt(int quad, Vector2 point)
    {
        ref readonly var run = ref quads.DrawCalls[runOf[quad]];
        if (run.Mode == QuadShadingMode.Letter || run.IsAdditive || run.Picture is { IsTarget: true } || IsCutOff(quad, point))
            return null;
        var corners = quads.Corners(quad);
        return ColorAt(run, corners[0], corners[1], corners[2], point) ?? ColorAt(run, corners[0], corners[2], corners[3], point);
    }

    static Vector4? ColorAt(in QuadDrawCall run, in QuadVertex a, in QuadVertex b, in QuadVertex c, Vector2 point)
    {
        var (toB, toC) = (b.Position.AsVector2() - a.Position.AsVector2(), c.Position.AsVector2() - a.Position.AsVector2());
        var toPoint = point - a.Position.AsVector2();
        var area = toB.X * toC.Y - toB.Y * toC.X;
        if (area == 0)
            return null;
        var shareOfB = (toPoint.X * toC.Y - toPoint.Y * toC.X) / area;
        var shareOfC = (toB.X * toPoint.Y - toB.Y * toPoint.X) / area;
        if (shareOfB < 0 || shareOfC < 0 || shareOfB + shareOfC > 1)
            return null;
        var color = a.Color.ToUnit();
        return run.Picture is null
            ? color
            : color * PicturePixelReader.At(run.Picture, a.Uv + (b.Uv - a.Uv) * shareOfB + (c.Uv - a.Uv) * shareOfC).ToUnit();
    }
}
