using Engine;

namespace Native;

/// <summary>
/// Draws the screens in front of the 3D world, which changes in each frame. Screens contain hundreds of letters and small
/// pictures that rarely change, so they are kept in a transparent picture.
/// </summary>
sealed class ScreenOverlay(QuadPainter painter, ScreenPainter screens) : IDisposable
{
    RenderTarget? layer;

    /// <summary>
    /// Updates the transparent picture of the screens. Call this before starting to draw the world, because this method changes
    /// the render target.
    /// </summary>
    public void Draw(QuadBatch quads, RenderTarget main)
    {
        var own = RenderTarget.GetOrCreate(ref layer, main.Width, main.Height, isFlat: true);
        own.Begin();
        screens.Draw(quads, own);
    }

    public void DrawOver(RenderTarget main) => painter.DrawOverlay(layer!, screens.FindCovered(), main);

    public void Invalidate() => screens.Invalidate();

    public void Dispose()
    {
        screens.Dispose();
        layer?.Dispose();
    }
}
