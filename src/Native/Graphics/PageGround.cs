namespace Native;

/// <summary>
/// What lies still beneath everything that moves on a page, kept as one picture. Copying a part of it costs next to nothing,
/// where without a graphics card drawing its quads once more takes long: the lobby at rest would cost a quarter more.
/// </summary>
sealed unsafe class PageGround : IDisposable
{
    /// <summary>Frames for which quads have to stand still before they are taken in.</summary>
    const int Patience = 10;

    RenderTarget? picture;
    int frames;
    int least = int.MaxValue;

    /// <summary>How many of the page's first quads it shows.</summary>
    public int Quads { get; private set; }

    /// <param name="unchanged">How many of the page's first quads are those of the last frame.</param>
    /// <returns>True when it should take in all of these.</returns>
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

    /// <summary>It is drawn next.</summary>
    public void Begin(RenderTarget main) => RenderTarget.Fit(ref picture, main.Width, main.Height, isFlat: true).Begin();

    public void LayUnder(RenderTarget main, List<PixelBox> parts)
    {
        Gl.Disable(Gl.ScissorTest); // otherwise the driver draws instead of copying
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
