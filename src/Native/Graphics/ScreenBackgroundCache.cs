namespace Native;

/// <summary>
/// Caches the unchanged background of a screen as a picture: all quads behind the first one that changes. Without a graphics
/// card, this saves a fifth of the time in an idle lobby, because copying the picture is faster than drawing its quads.
/// </summary>
sealed unsafe class ScreenBackgroundCache : IDisposable
{
    /// <summary>Number of frames for which quads must stay unchanged before they are added to the picture.</summary>
    const int StableFrames = 10;

    RenderTarget? picture;
    int frames;
    int fewestUnchanged = int.MaxValue;

    /// <summary>Number of quads in the cached picture. They are the first quads of the screen, behind all others.</summary>
    public int Quads { get; private set; }

    /// <summary>
    /// Returns whether to update the cached picture, because more quads have stayed unchanged for a while and can be added. Call
    /// this once per frame.
    /// </summary>
    /// <param name="unchanged">Number of unchanged quads at the start of the screen's list.</param>
    public bool ShouldRedraw(int unchanged)
    {
        if (unchanged < Quads)
            Quads = 0;
        fewestUnchanged = Math.Min(fewestUnchanged, unchanged);
        if (++frames < StableFrames)
            return false;
        var grows = fewestUnchanged > Quads && fewestUnchanged == unchanged;
        (frames, fewestUnchanged) = (0, int.MaxValue);
        if (grows)
            Quads = unchanged;
        return grows;
    }

    public void Begin(RenderTarget main) => RenderTarget.GetOrCreate(ref picture, main.Width, main.Height, isFlat: true).Begin();

    public void CopyTo(RenderTarget main, List<PixelRectangle> parts)
    {
        OpenGl.Disable(OpenGl.ScissorTest); // the scissor test would make the copies below slower
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, picture!.Frame);
        foreach (var part in parts)
        {
            OpenGl.BlitFramebuffer(
                part.Left, part.Top, part.Right, part.Bottom, part.Left, part.Top, part.Right, part.Bottom, OpenGl.ColourBit,
                OpenGl.Nearest);
        }
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, main.Frame);
    }

    public void Dispose() => picture?.Dispose();
}
