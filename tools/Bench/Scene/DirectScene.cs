using System.Numerics;
using Engine;
using Raylib_cs;
using Color = Raylib_cs.Color;
using Mesh = Raylib_cs.Mesh;

/// <summary>
/// The bench scene's picture drawn by plain calls to the drawing library, as a program without our engine would:
/// the same triangles, sprites and letters, in poses that stand still.
/// </summary>
sealed unsafe class DirectScene
{
    sealed record Drawn(Mesh Mesh, Matrix4x4 Place, Shading Shading, bool HasOutline, bool HasShadow);

    const float Fov = 28;
    const int CullBack = 1, CullFront = 0;

    readonly List<Drawn> things = [];
    readonly Matrix4x4[] balls;
    readonly Mesh ball;
    readonly Vector3[] particles;
    readonly Material toon = DirectShaders.Load("TOON");
    readonly Material baked = DirectShaders.Load("BAKED");
    readonly Material outline = DirectShaders.Load("OUTLINE");
    readonly Material shadow = DirectShaders.Load("SHADOW");
    readonly Material copies = DirectShaders.Load("TOON", "COPIES");
    readonly Texture2D sprites;
    readonly Rectangle sprite;
    readonly Font font;
    readonly Camera3D camera = new(
        new Vector3(0, 1.3f, -4), new Vector3(0, 1, 0), Vector3.UnitY, Fov, CameraProjection.Perspective);

    /// <summary>Takes over what a game shows; call it with a window open.</summary>
    public DirectScene(App shown, View view)
    {
        var small = new List<Matrix4x4>();
        var known = new Dictionary<Engine.Mesh, Mesh>();
        foreach (ref readonly var draw in view.Meshes)
        {
            if (draw.Mesh.Name == "Ball")
            {
                small.Add(Matrix4x4.Transpose(draw.Place));
                ball = known.TryGetValue(draw.Mesh, out var made)
                    ? made
                    : known[draw.Mesh] = DirectMeshes.Upload(draw.Mesh, null);
                continue;
            }
            if (draw.Mesh.Centre.Z + draw.Mesh.Extent.Z < camera.Position.Z)
                continue; // behind the camera
            things.Add(
                new Drawn(
                    DirectMeshes.Upload(draw.Mesh, draw.Pose), Matrix4x4.Transpose(draw.Place), draw.Shading, draw.Outline > 0,
                    !float.IsNaN(draw.ShadowGround)));
        }
        balls = [.. small];
        particles =
        [
            .. Enumerable.Range(0, view.Quads.QuadCount).Select(
                quad => (view.Quads.Vertices[quad * 4].Position + view.Quads.Vertices[quad * 4 + 2].Position) / 2),
        ];
        var sun = shown.Assets.FindSprite("round_sun")!;
        var atlas = sun.Picture;
        sprite = new Rectangle(
            sun.Uv.X * atlas.Width, sun.Uv.Y * atlas.Height, (sun.Uv.Z - sun.Uv.X) * atlas.Width,
            (sun.Uv.W - sun.Uv.Y) * atlas.Height);
        var file = atlas.ReadFile!()!;
        var image = Raylib.LoadImageFromMemory(PictureFile.EndingOf(file), file);
        sprites = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        font = Raylib.LoadFontFromMemory(".ttf", shown.Assets.FindBytes("Font/SwingvaleText.ttf")!, 22, null!, 0);
    }

    public void Draw()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Color(120, 200, 245, 255));
        Raylib.BeginMode3D(camera);
        var (eye, lens) = DirectShaders.View(camera, (float)Raylib.GetScreenWidth() / Raylib.GetScreenHeight());
        Rlgl.SetMatrixModelView(eye);
        Rlgl.SetMatrixProjection(lens);
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        foreach (var thing in things)
            Raylib.DrawMesh(thing.Mesh, thing.Shading == Shading.Toon ? toon : baked, thing.Place);
        Raylib.DrawMeshInstanced(ball, copies, balls, balls.Length);
        Rlgl.SetCullFace(CullFront);
        foreach (var thing in things)
        {
            if (thing.HasOutline)
                Raylib.DrawMesh(thing.Mesh, outline, thing.Place);
        }

        Rlgl.SetCullFace(CullBack);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        foreach (var thing in things)
        {
            if (thing.HasShadow)
                Raylib.DrawMesh(thing.Mesh, shadow, thing.Place);
        }

        Rlgl.DisableBackfaceCulling();
        foreach (var place in particles)
            Raylib.DrawBillboardRec(camera, sprites, sprite, place, new Vector2(0.07f), Color.Gold);
        Raylib.EndMode3D();
        Rlgl.EnableDepthMask();
        DrawScreen();
        Raylib.EndDrawing();
    }

    void DrawScreen()
    {
        const float scale = 0.8f; // 720 pixels for 900 units
        for (var i = 0; i < 200; i++)
        {
            Raylib.DrawTexturePro(
                sprites, sprite, new Rectangle((i % 40 * 39 + 24) * scale, (9 + i / 40 * 36) * scale, 32 * scale, 32 * scale),
                default, 0, Color.White);
        }

        for (var i = 0; i < 60; i++)
        {
            var place = new Vector2(i % 15 * 104 + 30, 730 + i / 15 * 34) * scale;
            Raylib.DrawTextEx(font, BenchScene.Texts[i], place, 24, 1, Color.DarkBlue);
            Raylib.DrawTextEx(font, BenchScene.Texts[i], place, 22, 1, Color.White);
        }
    }
}
