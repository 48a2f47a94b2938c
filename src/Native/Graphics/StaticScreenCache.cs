namespace Native;

/// <summary>
/// Caches the unchanged background of a screen as a picture. It consists of all quads behind the first one that changes. Without
/// a graphics card, copying the picture is much faster than drawing its quads again, which would take the lobby a quarter longer
/// while nothing happens.
/// </summary>
sealed unsafe class StaticScreenCache : IDisposable
{
    /// <summary>Number of frames for which quads must stay unchanged before they are added to the picture.</summary>
    const int Patience = 10;

    RenderTarget? picture;
    int frames;
    int least = int.MaxValue;

    /// <summary>Number of quads in the picture, counted from the start of the screen's list.</summary>
    public int Quads { get; private set; }

    /// <summary>
    /// Returns whether the picture should be drawn again, so that it contains all unchanged quads. Call this once per frame.
    /// </summary>
    /// <param name="unchanged">
    /// Number of quads at the start of the screen's list that haven't changed since the last frame.
    /// </param>
    public bool Grows(int unchanged)
    {
        if (unchanged < Quads)
            Quads = 0;
        least = Math.Min(least, unchanged);
        if (++frames < Patience)
            return false;
        var grows = least > Quads && least == unchanged;
        (frames, least) = (0, int.MaxValue);
        if (grows)
            Quads = unchanged;
        return grows;
    }

    /// <summary>Starts to draw the picture again.</summary>
    public void Begin(RenderTarget main) => RenderTarget.GetOrCreate(ref picture, main.Width, main.Height, isFlat: true).Begin();

    public void LayUnder(RenderTarget main, List<PixelBox> parts)
    {
        Gl.Disable(Gl.ScissorTest); // with a scissor test, the driver would draw instead of copying
        Gl.BindFramebuffer(Gl.ReadFramebuffer, picture!.Frame);
        foreach (var part in parts)
        {
            Gl.BlitFramebuffer(
                part.Left, part.Top, part.Right, part.Bottom, part.Left, part.Top, part.Right, part.Bottom, Gl.ColourBit,
                Gl.Nearest);
        }
        Gl.BindFramebuffer(Gl.ReadFramebuffer, main.Frame);
    }

    public void Dispose() => picture?.Dispose();
}
