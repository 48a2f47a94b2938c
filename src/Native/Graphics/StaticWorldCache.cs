using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Keeps a picture of everything that doesn't move while the camera stands still. This is mainly the ballpark and the sky, which
/// fill most of the view. They are drawn once and then copied in each frame, together with their depth. In software rendering,
/// this saves a sixth of the work in a duel.
/// </summary>
sealed class StaticWorldCache(MeshPainter meshes, SkyPainter backdrops) : IDisposable
{
    readonly record struct Seen(Mesh? Mesh, Matrix4x4 Place);

    Seen[] before = new Seen[256];
    RenderTarget? ground;
    int shown;
    bool isDrawn;

    /// <summary>
    /// Allocates the memory for the picture. It is large and the system takes a while to provide it, so this is done before a
    /// match.
    /// </summary>
    public void MakeReady(RenderTarget picture) =>
        RenderTarget.GetOrCreate(ref ground, picture.Width, picture.Height).CopyTo(picture);

    /// <summary>Fills a picture with everything in the view that doesn't move.</summary>
    /// <returns>False if the view has just changed, in which case the picture isn't changed.</returns>
    public bool Lay(View view, in CameraProjection lens, RenderTarget picture)
    {
        var seen = FindStill(view, lens);
        var old = ground;
        var fitting = RenderTarget.GetOrCreate(ref ground, picture.Width, picture.Height);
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

    /// <summary>Discards the picture. It is drawn again when it is needed.</summary>
    public void Invalidate() => isDrawn = false;

    public void Dispose() => ground?.Dispose();

    /// <summary>
    /// Marks the meshes that haven't moved since the last frame. Returns a hash of these meshes and of the camera.
    /// </summary>
    int FindStill(View view, in CameraProjection lens)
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
            var seen = new Seen(draw.Mesh, draw.WorldMatrix);
            draw.IsUnchanged = draw.Shading == Shading.Baked && seen == before[i];
            if (draw.IsUnchanged)
                code.Add(i);
            before[i] = seen;
        }
        return code.ToHashCode();
    }
}
