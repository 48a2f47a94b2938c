using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Caches a picture of the sky and of the ballpark's unmoving parts while the camera stands still. The picture is copied into
/// each frame. In software rendering, this saves a sixth of the work in a duel.
/// </summary>
sealed class StaticWorldPictureCache(MeshPainter meshes, SkyPainter sky) : IDisposable
{
    readonly record struct DrawnMesh(Mesh? Mesh, Matrix4x4 Place);

    DrawnMesh[] previous = new DrawnMesh[256];
    RenderTarget? cache;
    int shownHash;
    bool isDrawn;

    /// <summary>Allocates the memory for the picture. This takes a while, so it is done before a match.</summary>
    public void Allocate(RenderTarget picture) =>
        RenderTarget.GetOrCreate(ref cache, picture.Width, picture.Height).CopyTo(picture);

    /// <summary>
    /// Fills a picture with the sky and the ballpark's unmoving parts, which are cached. If the view has just changed, returns
    /// false and leaves the picture as it is.
    /// </summary>
    public bool TryDraw(View view, in CameraProjection projection, RenderTarget picture)
    {
        var hash = FindStill(view, projection);
        var old = cache;
        var target = RenderTarget.GetOrCreate(ref cache, picture.Width, picture.Height);
        if (hash != shownHash || target != old)
        {
            (shownHash, isDrawn) = (hash, false);
            return false;
        }
        if (!isDrawn)
        {
            sky.Begin(target, view.SkyGradient, projection);
            meshes.Draw(view, projection, MeshDrawFilter.Static);
            isDrawn = true;
        }
        target.CopyTo(picture);
        return true;
    }

    public void Invalidate() => isDrawn = false;

    public void Dispose() => cache?.Dispose();

    /// <summary>Marks the ballpark's unmoved meshes. Returns a hash of these meshes, the camera, the sky and the light.</summary>
    int FindStill(View view, in CameraProjection projection)
    {
        var code = new HashCode();
        code.Add(projection);
        code.Add(view.SkyGradient);
        code.Add(view.Light);
        if (previous.Length < view.MeshCount)
            Array.Resize(ref previous, view.MeshCount * 2);
        for (var i = 0; i < view.MeshCount; i++)
        {
            ref var draw = ref view.Meshes[i];
            var seen = new DrawnMesh(draw.Mesh, draw.WorldMatrix);
            draw.IsUnchanged = draw.Shading == MeshShading.Baked && seen == previous[i];
            if (draw.IsUnchanged)
                code.Add(i);
            previous[i] = seen;
        }
        return code.ToHashCode();
    }
}
