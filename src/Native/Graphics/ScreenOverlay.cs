using Engine;

namespace Native;

/// <summary>
/// Draws the screens in front of the 3D world, which changes in each frame. Screens contain hundreds of letters and small
/// pictures, and few of them change. They are therefore kept in a transparent picture, which is drawn over the world in large
/// parts.
/// </summary>
sealed class ScreenOverlay(QuadPainter painter, ScreenQuads screens) : IDisposable
{
    RenderTarget? layer;

    /// <summary>
    /// Updates the transparent picture. Call this before starting to draw the world, because it changes the render target.
    /// </summary>
    public void Draw(QuadBatch quads, RenderTarget main)
    {
        var own = RenderTarget.GetOrCreate(ref layer, main.Width, main.Height, isFlat: true);
        own.Begin();
        screens.Draw(quads, own);
    }

    public void LayOver(RenderTarget main) => painter.DrawOverlay(layer!, screens.FindCovered(), main);

    /// <summary>Marks the whole picture as changed, so that it is drawn again the next time.</summary>
    public void Invalidate() => screens.Invalidate();

    public void Dispose()
    {
        screens.Dispose();
        layer?.Dispose();
    }
}
