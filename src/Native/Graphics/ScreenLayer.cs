using Engine;

namespace Native;

/// <summary>
/// The screens in front of a world that fills the picture again in each frame. Hundreds of letters and small pictures stand
/// there, and few of them change: so they are kept as a clear picture of their own, and laid over the world in large pieces.
/// </summary>
sealed class ScreenLayer(QuadPainter painter, ScreenQuads screens) : IDisposable
{
    RenderTarget? layer;

    /// <summary>Brings the layer up to date. Draws into it, and so comes before the picture itself is begun.</summary>
    public void Draw(QuadBatch quads, RenderTarget main)
    {
        var own = RenderTarget.Fit(ref layer, main.Width, main.Height, isFlat: true);
        own.Begin();
        screens.Draw(quads, own);
    }

    public void LayOver(RenderTarget main) => painter.Lay(layer!, screens.FindCovered(), main);

    /// <summary>All of it is drawn anew next time.</summary>
    public void Forget() => screens.Forget();

    public void Dispose()
    {
        screens.Dispose();
        layer?.Dispose();
    }
}
