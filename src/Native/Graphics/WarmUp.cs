using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Drivers make code of their own for each mix of shader, blending, depth and kind of picture when it is first drawn, and hold
/// the game in the meantime: up to a tenth of a second without a graphics card. So every mix is drawn once, tiny and out of
/// sight, one in a frame, while the title stands. Drivers remember it: only a computer's first start takes noticeable time.
/// </summary>
sealed class WarmUp(MeshPainter meshes, SkyPainter backdrops, QuadPainter quads, ScreenLayer screens, PictureBank pictures)
{
    /// <summary>The first pictures of the title come before it.</summary>
    const int FirstFrame = 20;

    static readonly Matrix4x4[] pose = [Matrix4x4.Identity];

    readonly Mesh still = Shapes.Box("Still", Vector3.One, Color.White, Color.White);
    readonly Mesh moved = WithBones(Shapes.Box("Moved", Vector3.One, Color.White, Color.White));
    readonly View view = new() { CameraPlace = Matrix4x4.CreateTranslation(0, 0, -60), FieldOfView = 28 };
    readonly QuadBatch shown = new();
    readonly Picture aside = Picture.Target("Aside", 300, 300);
    int frame;

    static IReadOnlyList<(Shading Shading, bool Moves)> Surfaces { get; } =
        [(Shading.Toon, false), (Shading.Toon, true), (Shading.Baked, false)];

    /// <summary>Drivers tell pictures apart whose sides are powers of two, and the game has both kinds.</summary>
    IReadOnlyList<(QuadMode Mode, Picture? Picture, bool Adds)> Quads { get; } =
    [
        (QuadMode.Plain, null, false), (QuadMode.Plain, Blank(4, 4), false), (QuadMode.Plain, Blank(6, 6), false),
        (QuadMode.Plain, Blank(4, 6), false), (QuadMode.Plain, Blank(6, 4), false), (QuadMode.Plain, null, true),
        (QuadMode.Plain, Blank(4, 4), true), (QuadMode.Plain, Blank(4, 6), true), (QuadMode.Letter, null, false),
        (QuadMode.Grey, Blank(4, 4), false), (QuadMode.Grey, Blank(4, 6), false), (QuadMode.Grey, Blank(6, 6), false),
        (QuadMode.Plain, Picture.Target("Seen", 6, 6), false),
    ];

    public bool IsDone => frame >= FirstFrame + Surfaces.Count + Quads.Count + 1;

    /// <summary>Draws the next mix into pictures that are cleared afterwards.</summary>
    public void GoOn(RenderTarget world, RenderTarget main)
    {
        var step = frame++ - FirstFrame;
        if (step < 0)
            return;
        view.Clear();
        shown.Clear();
        view.Backdrop = new(Color.White, Color.White);
        if (step < Surfaces.Count)
            Add(Surfaces[step]);
        else if (step < Surfaces.Count + Quads.Count)
            Add(Quads[step - Surfaces.Count]);
        else
            AddAll();

        foreach (var target in new[] { world, pictures.FindTarget(aside) })
        {
            var lens = Lens.Of(view, (float)target.Width / target.Height);
            backdrops.Begin(target, view.Backdrop, lens);
            meshes.Draw(view, lens);
            quads.DrawWorld(view.Quads, lens);
            target.Finish();
        }
        screens.Draw(shown, main);
        main.Begin();
        quads.Fill(world, main);
        screens.LayOver(main);
    }

    /// <summary>What was drawn just before makes a difference, too. A tilted camera has a sky of its own.</summary>
    void AddAll()
    {
        view.CameraPlace = Matrix4x4.CreateRotationZ(0.1f) * view.CameraPlace;
        foreach (var surface in Surfaces)
            Add(surface);
    }

    void Add((Shading Shading, bool Moves) surface) => view.AddMesh() = new MeshDraw
    {
        Mesh = surface.Moves ? moved : still,
        Pose = surface.Moves ? pose : null,
        Place = Matrix4x4.Identity,
        Shading = surface.Shading,
        Outline = surface.Shading == Shading.Toon ? 3 : 0,
        ShadowGround = surface.Shading == Shading.Toon ? -1 : float.NaN,
    };

    /// <summary>
    /// On the screens a picture is drawn in one way when it is much smaller there, and in another when it isn't.
    /// </summary>
    void Add((QuadMode Mode, Picture? Picture, bool Adds) kind)
    {
        if (kind.Picture is { IsTarget: true } seen)
            pictures.FindTarget(seen); // without one, a plain pixel would be drawn in its place
        Add(view.Quads, kind, share: 1);
        Add(shown, kind, share: 1);
        Add(shown, kind, share: 0);
    }

    static void Add(QuadBatch batch, (QuadMode Mode, Picture? Picture, bool Adds) kind, float share)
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
        Lit = mesh.Lit,
        Unlit = mesh.Unlit,
        Indices = mesh.Indices,
        Bones = new byte[mesh.Positions.Length * 4],
        Weights = [.. mesh.Positions.SelectMany(_ => new float[] { 1, 0, 0, 0 })],
    };
}
