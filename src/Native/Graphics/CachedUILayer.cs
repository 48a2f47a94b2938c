using Engine;

namespace Native;

/// <summary>
/// Draws the screens in front of the 3D world. The world changes in each frame, but most of the letters and small pictures on the
/// screens don't. The screens are therefore kept in a transparent picture, which is drawn over the world.
/// </summary>
sealed class CachedUILayer(QuadPainter painter, ScreenPainter screens) : IDisposable
{
    RenderTarget? layer;

    /// <summary>
    /// Draws the changed parts of the screens into a transparent picture. Call this before starting to draw the world, because
    /// this method changes the render target.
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
