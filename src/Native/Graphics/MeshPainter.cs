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
    readonly MeshSorter sorter;
    readonly Skinner skinner = new();
    readonly ShaderProgram[] programs = [.. Enum.GetValues<Pass>().Select(Load)];
    readonly uint viewBuffer = Gl.NewBuffer();
    readonly uint instanceBuffer = Gl.NewBuffer();
    readonly uint skinnedBuffer = Gl.NewBuffer();

    public MeshPainter() => sorter = new MeshSorter(meshes, skinner);

    public bool HasShadows { get; set; } = true;

    /// <summary>The part of the picture that the last view has drawn on.</summary>
    public CoveredArea Covered { get; private set; }

    public void NextFrame() => meshes.NextFrame();

    public void Draw(View view, in CameraProjection projection, MeshPart part = MeshPart.All)
    {
        sorter.Sort(view, projection, part);
        Covered = view.Backdrop is { Top.A: 0, Horizon.A: 0 } ? sorter.Covered : CoveredArea.All;
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunction(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
        if (sorter.Groups.Length > 0)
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
        Gl.DeleteBuffers(3, buffers);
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
        Gl.Fill(Gl.UniformBuffer, viewBuffer, new ReadOnlySpan<ViewValues>(in values), Gl.StreamDraw);
        Gl.BindBufferRange(Gl.UniformBuffer, ViewBinding, viewBuffer, 0, sizeof(ViewValues));
        Gl.Fill(Gl.ArrayBuffer, instanceBuffer, sorter.Instances, Gl.StreamDraw);
        Gl.Fill(Gl.ArrayBuffer, skinnedBuffer, skinner.Vertices, Gl.StreamDraw);
    }

    void DrawSurfaces()
    {
        Gl.Enable(Gl.CullFace);
        Gl.CullSide(Gl.Back);
        foreach (ref readonly var group in sorter.Groups)
        {
            Gl.FrontFace(group.IsMirrored ? Gl.CounterClockwise : Gl.Clockwise);
            Draw(group, group.Shading == Shading.Toon ? Pass.Toon : Pass.Baked);
        }
    }

    /// <summary>Draws the outlines: the back sides of slightly enlarged meshes, of which only the rim is visible.</summary>
    void DrawOutlines()
    {
        Gl.CullSide(Gl.Front);
        foreach (ref readonly var group in sorter.Groups)
        {
            if (!group.HasOutline)
                continue;
            Gl.FrontFace(group.IsMirrored ? Gl.CounterClockwise : Gl.Clockwise);
            Draw(group, Pass.Outline);
        }
    }

    /// <summary>
    /// Draws the shadows. The stencil buffer prevents overlapping limbs from darkening a pixel twice. Both sides of the triangles
    /// are drawn, because figures are open below their hair and caps.
    /// </summary>
    void DrawShadows()
    {
        Gl.Enable(Gl.Blend);
        Gl.BlendFunction(Gl.One, Gl.OneMinusSourceAlpha);
        Gl.DepthMask(0);
        Gl.Disable(Gl.CullFace);
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunction(Gl.Equal, 0, 0xFF);
        Gl.StencilOperation(Gl.Keep, Gl.Keep, Gl.Increase);
        Gl.Enable(Gl.PolygonOffsetFill);
        Gl.PolygonOffset(-2, -8);
        foreach (ref readonly var group in sorter.Groups)
        {
            if (group.HasShadow)
                Draw(group, Pass.Shadow);
        }

        Gl.Disable(Gl.PolygonOffsetFill);
        Gl.Disable(Gl.StencilTest);
    }

    void Draw(in MeshGroup group, Pass pass)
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
