using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Draws all kinds of objects once while the title screen is shown, because drivers compile code for each new combination of
/// shader, blending, depth and picture format. Without a graphics card, this can stop the game for a tenth of a second. One
/// combination is drawn per frame, and players never see it. Drivers store the code, so this only takes noticeable time when the
/// game is first started.
/// </summary>
sealed class ShaderWarmup(
    MeshPainter meshes, SkyPainter sky, QuadPainter quads, CachedUILayer screens, TextureCache textures)
{
    /// <summary>Number of frames to wait, so that the title screen can appear first.</summary>
    const int FirstFrame = 20;

    static readonly Matrix4x4[] pose = [Matrix4x4.Identity];

    readonly Mesh rigidMesh = PrimitiveMeshFactory.Box("Still", Vector3.One, Color.White, Color.White);
    readonly Mesh skinnedMesh = WithBones(PrimitiveMeshFactory.Box("Moved", Vector3.One, Color.White, Color.White));
    readonly View view = new() { CameraMatrix = Matrix4x4.CreateTranslation(0, 0, -60), FieldOfView = 28 };
    readonly QuadBatch screenQuads = new();
    readonly Picture cameraPicture = Picture.Target("Aside", 300, 300);
    int frame;

    static IReadOnlyList<(MeshShading Shading, bool Moves)> Surfaces { get; } =
        [(MeshShading.Toon, false), (MeshShading.Toon, true), (MeshShading.Baked, false)];

    /// <summary>
    /// Kinds of quads to draw. Drivers treat pictures differently if their sizes are powers of two, so there are pictures of both
    /// kinds.
    /// </summary>
    IReadOnlyList<(QuadShadingMode Mode, Picture? Picture, bool Adds)> Quads { get; } =
    [
        (QuadShadingMode.Plain, null, false), (QuadShadingMode.Plain, Blank(4, 4), false),
        (QuadShadingMode.Plain, Blank(6, 6), false),
        (QuadShadingMode.Plain, Blank(4, 6), false), (QuadShadingMode.Plain, Blank(6, 4), false),
        (QuadShadingMode.Plain, null, true),
        (QuadShadingMode.Plain, Blank(4, 4), true), (QuadShadingMode.Plain, Blank(4, 6), true),
        (QuadShadingMode.Letter, null, false),
        (QuadShadingMode.Grey, Blank(4, 4), false), (QuadShadingMode.Grey, Blank(4, 6), false),
        (QuadShadingMode.Grey, Blank(6, 6), false),
        (QuadShadingMode.Plain, Picture.Target("Seen", 6, 6), false),
    ];

    public bool IsDone => frame >= FirstFrame + Surfaces.Count + Quads.Count + 1;

    /// <summary>Draws the next kind of mesh or quad invisibly, to make the driver compile the code for it.</summary>
    public void DrawNext(RenderTarget world, RenderTarget main)
    {
        var step = frame++ - FirstFrame;
        if (step < 0)
            return;
        view.Clear();
        screenQuads.Clear();
        view.SkyGradient = new(Color.White, Color.White);
        if (step < Surfaces.Count)
            Add(Surfaces[step]);
        else if (step < Surfaces.Count + Quads.Count)
            Add(Quads[step - Surfaces.Count]);
        else
            AddAll();

        foreach (var target in new[] { world, textures.FindTarget(cameraPicture) })
        {
            var projection = CameraProjection.Of(view, (float)target.Width / target.Height);
            sky.Begin(target, view.SkyGradient, projection);
            meshes.Draw(view, projection);
            quads.DrawWorld(view.Quads, projection);
            target.Finish();
        }
        screens.Draw(screenQuads, main);
        main.Begin();
        quads.Fill(world, main);
        screens.DrawOver(main);
    }

    /// <summary>
    /// Adds meshes with all kinds of shading at once, because drivers may also compile code when the shading changes within a
    /// frame. Also tilts the camera, because the sky has a separate shader for tilted cameras.
    /// </summary>
    void AddAll()
    {
        view.CameraMatrix = Matrix4x4.CreateRotationZ(0.1f) * view.CameraMatrix;
        foreach (var surface in Surfaces)
            Add(surface);
    }

    void Add((MeshShading Shading, bool Moves) surface) => view.AddMesh() = new MeshDrawCall
    {
        Mesh = surface.Moves ? skinnedMesh : rigidMesh,
        Pose = surface.Moves ? pose : null,
        WorldMatrix = Matrix4x4.Identity,
        Shading = surface.Shading,
        Outline = surface.Shading == MeshShading.Toon ? 3 : 0,
        ShadowGround = surface.Shading == MeshShading.Toon ? -1 : float.NaN,
    };

    /// <summary>
    /// Adds quads of one kind to the 3D world and to the screens. The screens get one quad that shrinks its picture and one that
    /// doesn't, because software rendering draws these in different ways.
    /// </summary>
    void Add((QuadShadingMode Mode, Picture? Picture, bool Adds) kind)
    {
        if (kind.Picture is { IsTarget: true } seen)
            textures.FindTarget(seen); // creates the render target, because a plain texture is drawn until it exists
        Add(view.Quads, kind, share: 1);
        Add(screenQuads, kind, share: 1);
        Add(screenQuads, kind, share: 0);
    }

    static void Add(QuadBatch batch, (QuadShadingMode Mode, Picture? Picture, bool Adds) kind, float share)
    {
        batch.Use(kind.Picture, kind.Mode, kind.Adds, clip: share > 0 ? null : new Vector4(-10, -10, 10, 10));
        var corners = batch.Add();
        for (var i = 0; i < 4; i++)
        {
            var (x, y) = (i is 1 or 2 ? 1 : 0, i >= 2 ? 1 : 0);
            corners[i] =
                new() { Position = new(x, y, 0), Uv = new Vector2(x, y) * share, Color = Color.White };
        }
    }

    static Picture Blank(int width, int height) => new("Blank", width, height)
    {
        Native = Task.FromResult(DecodedPicture.Plain(0, width, height)),
    };

    static Mesh WithBones(Mesh mesh) => new(mesh.Name)
    {
        Positions = mesh.Positions,
        Normals = mesh.Normals,
        LitColors = mesh.LitColors,
        ShadeColors = mesh.ShadeColors,
        Indices = mesh.Indices,
        Bones = new byte[mesh.Positions.Length * 4],
        Weights = [.. mesh.Positions.SelectMany(_ => new float[] { 1, 0, 0, 0 })],
    };
}
