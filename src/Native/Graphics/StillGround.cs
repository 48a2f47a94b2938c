using Engine;

namespace Native;

/// <summary>
/// While the camera rests, what never moves looks the same in each frame: park and sky, which are most of a picture. So they
/// are drawn once, and then laid under the rest with their depth. That saves a processor that draws half of its work.
/// </summary>
sealed class StillGround(MeshPainter meshes) : IDisposable
{
    RenderTarget? ground;
    int shown;
    bool isDrawn;

    /// <summary>Fills the picture with what stands still in the view.</summary>
    /// <returns>False: the view has just changed, and the picture is untouched.</returns>
    public bool Lay(View view, in Lens lens, RenderTarget picture)
    {
        var seen = Fingerprint(view, lens);
        var old = ground;
        var fitting = RenderTarget.Fit(ref ground, picture.Width, picture.Height);
        if (seen != shown || fitting != old)
        {
            (shown, isDrawn) = (seen, false);
            return false;
        }
        if (!isDrawn)
        {
            fitting.Begin();
            Renderer.Clear(colourToo: true);
            meshes.Draw(view, lens, MeshPart.Still);
            isDrawn = true;
        }
        fitting.CopyTo(picture);
        return true;
    }

    public void Dispose() => ground?.Dispose();

    static int Fingerprint(View view, in Lens lens)
    {
        var code = new HashCode();
        code.Add(lens);
        code.Add(view.Backdrop);
        code.Add(view.Light);
        foreach (ref readonly var draw in view.Meshes)
        {
            if (!draw.IsStill)
                continue;
            code.Add(draw.Mesh);
            code.Add(draw.Place);
            code.Add(draw.Tint);
        }
        return code.ToHashCode();
    }
}
