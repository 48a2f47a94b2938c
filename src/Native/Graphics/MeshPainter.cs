using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Native;

/// <summary>Draws the meshes of a view with their outlines and their shadows on the ground.</summary>
sealed unsafe class MeshPainter : IDisposable
{
    [StructLayout(LayoutKind.Sequential)]
    struct ViewValues
    {
        public Matrix4x4 ToClip;
        public Vector4 Eye;
        public Vector4 Sun;
        public Vector4 Haze;
        public Vector4 SunTint;
        public Vector4 ShadeTint;
        public Vector4 Pixel;
    }

    enum Pass { Toon, Baked, Outline, Shadow }

    const uint ViewBinding = 0;

    readonly MeshCache meshes = new();
    readonly MeshBatcher sorter;
    readonly MeshSkinner skinner = new();
    readonly ShaderProgram[] programs = [.. Enum.GetValues<Pass>().Select(Load)];
    readonly uint viewBuffer = OpenGl.NewBuffer();
    readonly uint instanceBuffer = OpenGl.NewBuffer();
    readonly uint skinnedBuffer = OpenGl.NewBuffer();

    public MeshPainter() => sorter = new MeshBatcher(meshes, skinner);

    public bool HasShadows { get; set; } = true;

    /// <summary>The area of the target picture that the last view may cover. The rest of the picture is transparent.</summary>
    public OpaquePictureBounds CoveredArea { get; private set; }

    public void NextFrame() => meshes.NextFrame();

    public void Draw(View view, in CameraProjection projection, MeshDrawFilter part = MeshDrawFilter.All)
    {
        sorter.Sort(view, projection, part);
        CoveredArea = view.SkyGradient is { Top.A: 0, Horizon.A: 0 } ? sorter.CoveredArea : OpaquePictureBounds.All;
        OpenGl.Enable(OpenGl.DepthTest);
        OpenGl.DepthFunction(OpenGl.LessOrEqual);
        OpenGl.DepthMask(1);
        OpenGl.Disable(OpenGl.Blend);
        if (sorter.Batches.Length > 0)
            SendValues(view, projection);

        DrawSurfaces();
        DrawOutlines();
        if (HasShadows)
            DrawShadows();
    }

    public void Dispose()
    {
        meshes.Dispose();
        var buffers = stackalloc uint[] { viewBuffer, instanceBuffer, skinnedBuffer };
        OpenGl.DeleteBuffers(3, buffers);
    }

    void SendValues(View view, in CameraProjection projection)
    {
        var light = view.Light;
        var haze = light.Haze.ToUnit() with { W = light.HazeDensity };
        var values = new ViewValues
        {
            ToClip = projection.ToClip,
            Eye = new Vector4(projection.Eye, 1),
            Sun = new Vector4(light.Direction, 0),
            Haze = haze,
            SunTint = light.Tint.ToUnit(),
            ShadeTint = light.ShadeTint.ToUnit(),
            Pixel = new Vector4(2 / (ScreenSpace.Height * projection.Aspect), 2 / ScreenSpace.Height, 0, 0),
        };
        OpenGl.Fill(OpenGl.UniformBuffer, viewBuffer, new ReadOnlySpan<ViewValues>(in values), OpenGl.StreamDraw);
        OpenGl.BindBufferRange(OpenGl.UniformBuffer, ViewBinding, viewBuffer, 0, sizeof(ViewValues));
        OpenGl.Fill(OpenGl.ArrayBuffer, instanceBuffer, sorter.Instances, OpenGl.StreamDraw);
        OpenGl.Fill(OpenGl.ArrayBuffer, skinnedBuffer, skinner.Vertices, OpenGl.StreamDraw);
    }

    void DrawSurfaces()
    {
        OpenGl.Enable(OpenGl.CullFace);
        OpenGl.CullSide(OpenGl.Back);
        foreach (ref readonly var group in sorter.Batches)
        {
            OpenGl.FrontFace(group.IsMirrored ? OpenGl.CounterClockwise : OpenGl.Clockwise);
            Draw(group, group.Shading == MeshShading.Toon ? Pass.Toon : Pass.Baked);
        }
    }

    /// <summary>Draws the outlines: the back sides of slightly enlarged meshes, of which only the rim is visible.</summary>
    void DrawOutlines()
    {
        OpenGl.CullSide(OpenGl.Front);
        foreach (ref readonly var group in sorter.Batches)
        {
            if (!group.HasOutline)
                continue;
            OpenGl.FrontFace(group.IsMirrored ? OpenGl.CounterClockwise : OpenGl.Clockwise);
            Draw(group, Pass.Outline);
        }
    }

    /// <summary>
    /// Draws the shadows. The stencil buffer prevents overlapping limbs from darkening a pixel twice. Both sides of the triangles
    /// are drawn, because characters are open below their hair and caps.
    /// </summary>
    void DrawShadows()
    {
        OpenGl.Enable(OpenGl.Blend);
        OpenGl.BlendFunction(OpenGl.One, OpenGl.OneMinusSourceAlpha);
        OpenGl.DepthMask(0);
        OpenGl.Disable(OpenGl.CullFace);
        OpenGl.Enable(OpenGl.StencilTest);
        OpenGl.StencilFunction(OpenGl.Equal, 0, 0xFF);
        OpenGl.StencilOperation(OpenGl.Keep, OpenGl.Keep, OpenGl.Increase);
        OpenGl.Enable(OpenGl.PolygonOffsetFill);
        OpenGl.PolygonOffset(-2, -8);
        foreach (ref readonly var group in sorter.Batches)
        {
            if (group.HasShadow)
                Draw(group, Pass.Shadow);
        }

        OpenGl.Disable(OpenGl.PolygonOffsetFill);
        OpenGl.Disable(OpenGl.StencilTest);
    }

    void Draw(in MeshBatch group, Pass pass)
    {
        programs[(int)pass].Use();
        group.Buffer.Bind(instanceBuffer, group.FirstInstance);
        if (group.FirstSkinnedVertex >= 0)
            group.Buffer.BindSkinned(skinnedBuffer, group.FirstSkinnedVertex);
        if (pass == Pass.Shadow)
            group.Buffer.DrawShadow(group.InstanceCount);
        else
            group.Buffer.Draw(group.InstanceCount, group.Half);
    }

    static ShaderProgram Load(Pass pass)
    {
        var program = new ShaderProgram("mesh", pass.ToString().ToUpperInvariant());
        program.Bind("View", ViewBinding);
        return program;
    }
}
