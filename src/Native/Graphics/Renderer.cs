using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Draws a frame: first the views with render targets, then the 3D world, and finally the screens in front of it. If the world
/// has a lower resolution than the window, or several samples per pixel, it is drawn into a separate picture, which is then
/// scaled to the window.
/// </summary>
sealed unsafe class Renderer : IDisposable
{
    const int Samples = 4;

    /// <summary>Maximum height of the 3D world's picture in pixels. Its plain colours don't need a higher resolution.</summary>
    const int MaxWorldHeight = 1080;

    readonly TextureCache textures = new();
    readonly MeshPainter meshes = new();
    readonly QuadPainter quads;
    readonly ScreenPainter screens;
    readonly CachedUILayer overlay;
    readonly StaticWorldPictureCache worldCache;
    readonly SkyPainter sky = new();
    RenderTarget? picture;
    RenderTarget? worldPicture;
    ShaderWarmup? warmUp;
    bool isFirstShake;

    /// <param name="lines">The height of the window in pixels.</param>
    public Renderer(GlyphAtlas glyphs, int lines)
    {
        textures.Lines = lines;
        quads = new QuadPainter(textures, glyphs);
        screens = new ScreenPainter(quads, glyphs, new ScreenBackgroundCache());
        overlay = new CachedUILayer(quads, new ScreenPainter(quads, glyphs, cache: null));
        worldCache = new StaticWorldPictureCache(meshes, sky);
        warmUp = new ShaderWarmup(meshes, sky, quads, overlay, textures);
    }

    public bool HasSmoothEdges
    {
        get => textures.Samples > 0;
        set => textures.Samples = value && OpenGl.MaxSamples >= Samples ? Samples : 0;
    }

    /// <summary>The resolution of the 3D world. At 1, its picture is as high as the window, but at most 1,080 pixels.</summary>
    public float WorldScale { get; set; } = 1;

    public bool HasShadows
    {
        get => meshes.HasShadows;
        set => meshes.HasShadows = value;
    }

    /// <summary>Starts to load a large picture in the background. Can be called on any thread.</summary>
    public void Prepare(Picture picture) => textures.Prepare(picture);

    public void FreeUnusedPictures() => textures.FreeUnused();

    /// <summary>Makes the next frame draw everything again, because cached pictures may have lost their contents.</summary>
    public void Invalidate()
    {
        screens.Invalidate();
        overlay.Invalidate();
        worldCache.Invalidate();
    }

    public void Draw(FrameDrawList frame, int width, int height)
    {
        textures.Lines = height;
        textures.NextFrame();
        meshes.NextFrame();
        var main = RenderTarget.GetOrCreate(ref picture, width, height, samples: 0, isFlat: true);
        var world = FitWorld(main);
        if (warmUp is not null)
        {
            warmUp.DrawNext(world, main);
            screens.Invalidate();
            if (warmUp.IsDone)
            {
                warmUp = null;
                worldCache.Allocate(world);
                isFirstShake = true;
            }
        }
        RenderTarget? last = null;
        foreach (var view in frame.Views)
        {
            var target = view.Target is null ? world : textures.FindTarget(view.Target);
            // Draw the screens before the world. Software rendering does this on other threads while the world is being prepared.
            if (target == world && last != world)
                overlay.Draw(frame.Screens, main);
            DrawView(view, target, isFirst: target != last);
            last = target;
            if (view.Target is not null)
                target.Finish();
        }
        if (last == world)
        {
            world.Finish();
            main.Begin();
            if (world.Texture != main.Texture)
                quads.Fill(world, main);
            overlay.DrawOver(main);
            screens.Invalidate();
        }
        else
        {
            main.Begin();
            screens.Draw(frame.Screens, main);
        }
    }

    /// <param name="shake">
    /// Offset in pixels at which the picture is shown, to shake it. The picture is also enlarged by this amount, to keep its
    /// edges outside of the window.
    /// </param>
    public void Show(int width, int height, Vector2 shake)
    {
        if (picture is null)
            return;
        // Shift a single picture by one pixel, so that the driver compiles the code for shifted pictures before the first shake.
        if (isFirstShake)
            (shake, isFirstShake) = (Vector2.UnitX, false);
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, picture.Frame);
        OpenGl.BindFramebuffer(OpenGl.DrawFramebuffer, 0);
        var edge = (int)MathF.Ceiling(MathF.Max(MathF.Abs(shake.X), MathF.Abs(shake.Y)));
        var (x, y) = ((int)shake.X, (int)shake.Y);
        var filter = edge == 0 && picture.Width == width && picture.Height == height ? OpenGl.Nearest : OpenGl.Linear;
        OpenGl.BlitFramebuffer(
            edge + x, edge + y, picture.Width - edge + x, picture.Height - edge + y, 0, height, width, 0, OpenGl.ColourBit,
            (uint)filter);
        OpenGl.BindFramebuffer(OpenGl.Framebuffer, 0);
    }

    /// <summary>Returns the pixels of the finished picture, from top to bottom.</summary>
    public Color[] Read(out int width, out int height)
    {
        var source = picture ?? throw new InvalidOperationException("No frame has been drawn yet.");
        (width, height) = (source.Width, source.Height);
        var pixels = new Color[width * height];
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, source.Frame);
        fixed (Color* first = pixels)
            OpenGl.ReadPixels(0, 0, width, height, OpenGl.Rgba, OpenGl.UnsignedByte, first);
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, 0);
        return pixels;
    }

    public void Dispose()
    {
        picture?.Dispose();
        worldPicture?.Dispose();
        worldCache.Dispose();
        screens.Dispose();
        overlay.Dispose();
        quads.Dispose();
        meshes.Dispose();
        textures.Dispose();
    }

    void DrawView(View view, RenderTarget target, bool isFirst)
    {
        var projection = CameraProjection.Of(view, (float)target.Width / target.Height);
        if (isFirst && target == worldPicture && target.Samples == 0 && worldCache.TryDraw(view, projection, target))
        {
            meshes.Draw(view, projection, MeshDrawFilter.Moving);
        }
        else
        {
            sky.Begin(target, view.SkyGradient, projection, keepsColour: !isFirst && view.SkyGradient is null);
            meshes.Draw(view, projection);
        }
        quads.DrawWorld(view.Quads, projection);
        if (view.Target is not null)
            textures.SetCovered(view.Target, view.Quads.QuadCount > 0 ? OpaquePictureBounds.All : meshes.CoveredArea);
    }

    RenderTarget FitWorld(RenderTarget main)
    {
        var (width, height) = (Scale(main.Width, main.Height), Scale(main.Height, main.Height));
        var isShared = width == main.Width && height == main.Height && !HasSmoothEdges;
        return RenderTarget.GetOrCreate(ref worldPicture, width, height, textures.Samples, texture: isShared ? main.Texture : 0);
    }

    int Scale(int pixels, int lines) =>
        Math.Max(1, (int)MathF.Round(pixels * WorldScale * Math.Min(1, (float)MaxWorldHeight / lines)));
}
