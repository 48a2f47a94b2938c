using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Native;
using static StbTrueTypeSharp.StbTrueType;

/// <summary>Draws the benchmark scene with plain OpenGL calls and without animation, to measure the engine's overhead.</summary>
sealed unsafe class RawOpenGlScene
{
    const int LetterSize = 22, LettersSide = 256, FirstLetter = ' ', LetterCount = 95;

    static readonly Color Gold = new(255, 203, 0), DarkBlue = new(0, 82, 172);

    readonly List<(RawOpenGlMesh Mesh, MeshDrawCall Draw)> things = [];
    readonly RawOpenGlMesh ball;
    readonly int balls;
    readonly Vector3[] particles;
    readonly SpriteImage sprite;
    readonly uint sprites, letters;
    readonly stbtt_bakedchar[] letterPlaces = new stbtt_bakedchar[LetterCount];
    readonly RawOpenGlShader toon = new("TOON"), baked = new("BAKED"), outline = new("OUTLINE"), shadow = new("SHADOW");
    readonly RawOpenGlShader copies = new("TOON", "COPIES");
    readonly ShaderProgram flat = new("quad");
    readonly QuadBuffer loaded = new();
    readonly List<QuadVertex> quads = [];
    readonly Matrix4x4 camera, toClip;
    readonly RenderTarget picture;

    /// <summary>Copies the meshes and particles of a view. A window must be open.</summary>
    public RawOpenGlScene(App shown, View view, Vector2 size)
    {
        picture = new((int)size.X, (int)size.Y);
        (camera, toClip) = (view.CameraMatrix, CameraProjection.Of(view, size.X / size.Y).ToClip);
        var places = new List<Matrix4x4>();
        foreach (ref readonly var draw in view.Meshes)
        {
            if (draw.Mesh.Name == "Ball")
                places.Add(draw.WorldMatrix);
            else if (draw.Mesh.Centre.Z + draw.Mesh.Extent.Z >= camera.Translation.Z) // leaves out meshes behind the camera
                things.Add((new RawOpenGlMesh(draw.Mesh), draw));
        }
        ball = new RawOpenGlMesh(view.Meshes.ToArray().First(static draw => draw.Mesh.Name == "Ball").Mesh);
        ball.AddPlaces([.. places]);
        balls = places.Count;
        particles =
        [
            .. Enumerable.Range(0, view.Quads.QuadCount).Select(
                quad => (view.Quads.Vertices[quad * 4].Position + view.Quads.Vertices[quad * 4 + 2].Position) / 2),
        ];
        sprite = shown.Assets.FindSprite("round_sun")!;
        sprites = Upload(DecodedPicture.Decode(sprite.Picture, isReduced: false));
        var grey = new byte[LettersSide * LettersSide];
        stbtt_BakeFontBitmap(
            shown.Assets.FindBytes("Font/SwingvaleText.ttf"), 0, LetterSize, grey, LettersSide, LettersSide, FirstLetter,
            LetterCount, letterPlaces);
        var white = DecodedPicture.Plain(0, LettersSide, LettersSide);
        for (var i = 0; i < grey.Length; i++)
            white[0][i] = grey[i] * 0x01010101u;
        letters = Upload(white);
    }

    public void Draw()
    {
        picture.Begin();
        OpenGl.DepthMask(1);
        OpenGl.ClearColour(0.47f, 0.78f, 0.96f, 1);
        OpenGl.Clear(OpenGl.ColourBit | OpenGl.DepthBit);
        OpenGl.Enable(OpenGl.DepthTest);
        OpenGl.DepthFunction(OpenGl.LessOrEqual);
        OpenGl.Enable(OpenGl.CullFace);
        OpenGl.Disable(OpenGl.Blend);
        OpenGl.FrontFace(OpenGl.Clockwise); // pictures are drawn upside down, as in the engine
        OpenGl.CullSide(OpenGl.Back);
        DrawThings(toon, static draw => draw.Shading == MeshShading.Toon);
        DrawThings(baked, static draw => draw.Shading != MeshShading.Toon);
        copies.Use(toClip);
        ball.Draw(balls);
        OpenGl.CullSide(OpenGl.Front);
        DrawThings(outline, static draw => draw.Outline > 0);
        OpenGl.CullSide(OpenGl.Back);
        OpenGl.Enable(OpenGl.Blend);
        OpenGl.BlendFunction(OpenGl.One, OpenGl.OneMinusSourceAlpha);
        OpenGl.DepthMask(0);
        DrawThings(shadow, static draw => !float.IsNaN(draw.ShadowGround));
        OpenGl.Disable(OpenGl.CullFace);
        foreach (var place in particles)
            Add(Matrix4x4.CreateScale(0.07f) * (camera with { Translation = place }), sprite.Uv, Gold);
        DrawQuads(sprites, toClip);
        OpenGl.Disable(OpenGl.DepthTest);
        DrawScreen();
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, picture.Frame);
        OpenGl.BindFramebuffer(OpenGl.DrawFramebuffer, 0);
        OpenGl.BlitFramebuffer(
            0, 0, picture.Width, picture.Height, 0, picture.Height, picture.Width, 0, OpenGl.ColourBit, OpenGl.Nearest);
    }

    void DrawThings(RawOpenGlShader program, Func<MeshDrawCall, bool> isWanted)
    {
        program.Use(toClip);
        foreach (var (mesh, draw) in things)
        {
            if (!isWanted(draw))
                continue;
            program.Move(draw);
            mesh.Draw();
        }
    }

    void DrawScreen()
    {
        const float scale = 0.8f; // the 900 units of the screen plane cover 720 pixels
        var toScreen = Matrix4x4.CreateScale(2f / picture.Width, 2f / picture.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        for (var i = 0; i < 200; i++)
            Add(new Vector2(i % 40 * 39 + 24, 9 + i / 40 * 36) * scale, new Vector2(32) * scale, sprite.Uv, Color.White);
        DrawQuads(sprites, toScreen);
        for (var i = 0; i < 60; i++)
        {
            var place = new Vector2(i % 15 * 104 + 30, 730 + i / 15 * 34) * scale;
            Add(BenchmarkScene.Texts[i], place, 24, DarkBlue);
            Add(BenchmarkScene.Texts[i], place, 22, Color.White);
        }
        DrawQuads(letters, toScreen);
    }

    void Add(string text, Vector2 place, float height, Color color)
    {
        var scale = height / LetterSize;
        place.Y += height * 0.8f; // moves from the top of the text to its baseline
        foreach (var letter in text)
        {
            ref readonly var found = ref letterPlaces[letter - FirstLetter];
            var uv = new Vector4(found.x0, found.y0, found.x1, found.y1);
            Add(
                place + new Vector2(found.xoff, found.yoff) * scale, new Vector2(uv.Z - uv.X, uv.W - uv.Y) * scale,
                uv / LettersSide, color);
            place.X += found.xadvance * scale + 1;
        }
    }

    void Add(Vector2 corner, Vector2 size, Vector4 uv, Color color) => Add(
        Matrix4x4.CreateScale(size.X, -size.Y, 1) * Matrix4x4.CreateTranslation(new(corner + size / 2, 0)), uv, color);

    void Add(in Matrix4x4 place, Vector4 uv, Color color)
    {
        quads.Add(new() { Position = Vector3.Transform(new(-0.5f, 0.5f, 0), place), Uv = new(uv.X, uv.Y), Color = color });
        quads.Add(new() { Position = Vector3.Transform(new(0.5f, 0.5f, 0), place), Uv = new(uv.Z, uv.Y), Color = color });
        quads.Add(new() { Position = Vector3.Transform(new(0.5f, -0.5f, 0), place), Uv = new(uv.Z, uv.W), Color = color });
        quads.Add(new() { Position = Vector3.Transform(new(-0.5f, -0.5f, 0), place), Uv = new(uv.X, uv.W), Color = color });
    }

    void DrawQuads(uint texture, in Matrix4x4 toClip)
    {
        flat.Use();
        ShaderProgram.Set(flat.Find("toClip"), toClip);
        OpenGl.Uniform4(flat.Find("stretch"), 1, 1, 1, 1);
        OpenGl.BindTexture(OpenGl.Texture2D, texture);
        loaded.Load(CollectionsMarshal.AsSpan(quads));
        loaded.Draw(0, quads.Count / 4);
        quads.Clear();
    }

    public void Save(string path)
    {
        var pixels = new Color[picture.Width * picture.Height];
        fixed (Color* first = pixels)
            OpenGl.ReadPixels(0, 0, picture.Width, picture.Height, OpenGl.Rgba, OpenGl.UnsignedByte, first);
        PngFile.Save(path, pixels, picture.Width);
    }

    static uint Upload(DecodedPicture picture)
    {
        var upload = new TextureUpload(picture);
        upload.Continue();
        return upload.Texture;
    }
}
