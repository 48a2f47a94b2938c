using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// While the camera rests, what doesn't move looks the same in each frame: park and sky, which are most of a picture. So they
/// are drawn once, and then laid under the rest with their depth. That saves a processor that draws a sixth of a duel's work.
/// </summary>
sealed class StillGround(MeshPainter meshes, SkyPainter backdrops) : IDisposable
{
    readonly record struct Seen(Mesh? Mesh, Matrix4x4 Place);

    Seen[] before = new Seen[256];
    RenderTarget? ground;
    int shown;
    bool isDrawn;

    /// <summary>Its memory is large, and the system takes a while to hand that out: better before a match than in it.</summary>
    public void MakeReady(RenderTarget picture) =>
        RenderTarget.Fit(ref ground, picture.Width, picture.Height).CopyTo(picture);

    /// <summary>Fills the picture with what stands still in the view.</summary>
    /// <returns>False: the view has just changed, and the picture is untouched.</returns>
    public bool Lay(View view, in Lens lens, RenderTarget picture)
    {
        var seen = FindStill(view, lens);
        var old = ground;
        var fitting = RenderTarget.Fit(ref ground, picture.Width, picture.Height);
        if (seen != shown || fitting != old)
        {
            (shown, isDrawn) = (seen, false);
            return false;
        }
        if (!isDrawn)
        {
            backdrops.Begin(fitting, view.Backdrop, lens);
            meshes.Draw(view, lens, MeshPart.Still);
            isDrawn = true;
        }
        fitting.CopyTo(picture);
        return true;
    }

    /// <summary>It is drawn anew when it is needed next.</summary>
    public void Forget() => isDrawn = false;

    public void Dispose() => ground?.Dispose();

    /// <summary>Marks what stands as it stood, and gives a number that changes with any of it and with the camera.</summary>
    int FindStill(View view, in Lens lens)
    {
        var code = new HashCode();
        code.Add(lens);
        code.Add(view.Backdrop);
        code.Add(view.Light);
        if (before.Length < view.MeshCount)
            Array.Resize(ref before, view.MeshCount * 2);
        for (var i = 0; i < view.MeshCount; i++)
        {
            ref var draw = ref view.Meshes[i];
            var seen = new Seen(draw.Mesh, draw.Place);
            draw.IsStill = draw.Shading == Shading.Baked && seen == before[i];
            if (draw.IsStill)
                code.Add(i);
            before[i] = seen;
        }
        return code.ToHashCode();
    }
}
