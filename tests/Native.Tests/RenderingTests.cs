using System.Diagnostics;
using System.Numerics;
using Engine;
using static RenderingFixture;

/// <summary>Tests the colours of pixels in the window.</summary>
[Collection(nameof(RenderingFixture))]
public sealed class RenderingTests(RenderingFixture fixture)
{
    [Fact]
    public void Panels_AreSortedClippedAndBlended()
    {
        var shot = fixture.Capture(app =>
        {
            var back = app.Scenes.ScreenRoot.AddChild(new Panel("Back", depth: 1));
            back.AddChild(new Image("Blue", "", 0, 0, 400, 400) { SpriteName = "white", Color = Blue });
            var clipped = app.Scenes.ScreenRoot.AddChild(new Panel("Clipped", -100, 0, 100, 100, depth: 2) { Clips = true });
            clipped.AddChild(new Image("Red", "", 0, 0, 400, 100) { SpriteName = "white", Color = Red });
            back.AddChild(
                new Image("Veil", "", 150, 0, 80, 80) { SpriteName = "white", Color = Green.WithAlpha(0.5f), Depth = 5 });
        });

        Assert.Equal(Red, shot.At(-100, 0));
        Assert.Equal(Blue, shot.At(0, 0));
        Assert.Equal(Color.Black, shot.At(300, 0));
        Assert.InRange(shot.At(150, 0).G, 126, 129);
        Assert.InRange(shot.At(150, 0).B, 126, 129);
    }

    [Fact]
    public void RenderedWorld_HasShadingShadowsAndOcclusion()
    {
        var orange = Color.Hex("FF8A1F");
        var shot = fixture.Capture(app =>
        {
            AddCamera(app, null);
            AddMesh(app, PrimitiveMeshFactory.Ball("Ball", 0.5f, 16, orange, Blue), new Vector3(0, 1, 0), groundHeight: 0);
            AddMesh(app, PrimitiveMeshFactory.Box("Hidden", Vector3.One, Green, Green), new Vector3(0, 1, 4));
            AddMesh(app, PrimitiveMeshFactory.Box("Ground", new Vector3(20, 0.1f, 20), Color.White, Color.White), new Vector3(
                0, -0.05f, 0));
        });

        Assert.Equal(orange, shot.At(-60, 60));
        Assert.True(shot.At(100, -90).B > shot.At(100, -90).R, "the side away from the sun shows the shade's colour");
        Assert.True(shot.At(0, 0).G < 200, "the box behind the ball is hidden");
        Assert.True(shot.At(183, -270).R < shot.At(-183, -270).R, "the shadow falls away from the sun");
    }

    [Theory]
    [InlineData(0, true, true)]
    [InlineData(40, true, true)]
    [InlineData(65, false, true)]
    [InlineData(-65, true, false)]
    public void HeadInProfile_ShowsOnlyTheNearEye(float turn, bool showsRed, bool showsBlue)
    {
        var shot = fixture.Capture(app =>
        {
            AddCamera(app, null);
            var head = new SceneObject("Head") { LocalPosition = new Vector3(0, 1, 0), LocalEuler = new Vector3(0, turn, 0) };
            head.Attach(new ModelRenderer { Model = TwoEyes(), Shading = MeshShading.Baked });
            app.Scenes.Enter(head);
        });

        Assert.Equal((showsRed, showsBlue), (shot.Pixels.Contains(Red), shot.Pixels.Contains(Blue)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 30)]
    [InlineData(-15, 120)]
    [InlineData(0, 180)]
    [InlineData(60, 0)]
    [InlineData(-60, 0)]
    public void Sky_StartsAtHorizonForAnyCameraTilt(float down, float roll)
    {
        const float fieldOfView = 50;
        var tilt = Quaternion.CreateFromYawPitchRoll(0, down * AngleMath.ToRadians, roll * AngleMath.ToRadians);
        var shot = fixture.Capture(app =>
        {
            var eye = new SceneObject("Eye") { LocalRotation = tilt };
            eye.Attach(new Camera { FieldOfView = fieldOfView, SkyGradient = new SkyGradient(Blue, Red, Green) });
            app.Scenes.Enter(eye);
        });

        for (var x = -700; x <= 700; x += 100)
        {
            for (var y = -400; y <= 400; y += 50)
            {
                var distance = ScreenSpace.Height / 2 / MathF.Tan(fieldOfView / 2 * AngleMath.ToRadians);
                var height = Vector3.Normalize(Vector3.Transform(new Vector3(x, y, distance), tilt)).Y;
                if (height < -0.01f)
                    Assert.Equal(Red, shot.At(x, y));
                else if (height > 0.03f)
                    Assert.True(shot.At(x, y).R < 240, $"no sky at {x}, {y}: {shot.At(x, y)}");
            }
        }
    }

    [Fact]
    public void SecondaryCamera_RendersEveryOtherFrame()
    {
        var platform = new HeadlessPlatform();
        using var app = new App(new AppOptions { Platform = platform, Assets = RenderingFixture.Content });
        var eye = new SceneObject("Eye");
        eye.Attach(new Camera { Target = Picture.Target("Aside", 10, 10), IsSecondary = true });
        app.Scenes.Enter(eye);

        var views = new List<int>();
        for (var frame = 0; frame < 4; frame++)
        {
            app.Step(1f / 60);
            views.Add(platform.DrawList.Views.Count);
        }
        Assert.Equal([1, 0, 1, 0], views);
    }

    [Fact]
    public void PictureRenderedByCamera_IsNotUpsideDown()
    {
        var shot = fixture.Capture(app =>
        {
            var target = Picture.Target("View", 200, 200);
            AddCamera(app, target);
            AddMesh(app, PrimitiveMeshFactory.Box("Upper", Vector3.One, Red, Red), new Vector3(0, 1.8f, 0));
            AddMesh(app, PrimitiveMeshFactory.Box("Lower", Vector3.One, Green, Green), new Vector3(0, 0.2f, 0));
            app.Scenes.ScreenRoot.AddChild(new Image("Shown", "", 0, 0, 400, 400) { Picture = target });
        });

        Assert.True(shot.At(0, 150) is { R: > 200, G: < 120 }, $"{shot.At(0, 150)}");
        Assert.True(shot.At(0, -150) is { G: > 200, R: < 120 }, $"{shot.At(0, -150)}");
    }

    [Fact]
    public void MissingRenderTarget_DoesNotAffectOtherWidgets()
    {
        var shot = fixture.Capture(app =>
        {
            var page = app.Scenes.ScreenRoot.AddChild(new Panel("Page"));
            page.AddChild(new Image("Ground", "", 0, 0, 400, 400) { SpriteName = "white", Color = Blue });
            page.AddChild(new Image("View", "", 0, 0, 100, 100) { Picture = Picture.Target("View", 200, 200) });
            page.AddChild(new Image("Word", "", 100, 0, 50, 50) { SpriteName = "white", Color = Red });
        }, frames: 1);

        Assert.Equal(Blue, shot.At(0, 0));
        Assert.Equal(Red, shot.At(100, 0));
    }

    /// <summary>Over a 3D world, the user interface is drawn into a separate layer and blended with the world.</summary>
    [Fact]
    public void TranslucentInterface_IsBlendedWithWorldBehindIt()
    {
        var shot = fixture.Capture(app =>
        {
            AddCamera(app, null);
            AddMesh(app, PrimitiveMeshFactory.Box("Wall", new Vector3(20, 20, 1), Blue, Blue), new Vector3(0, 1, 3),
                shading: MeshShading.Baked);
            var page = app.Scenes.ScreenRoot.AddChild(new Panel("Page"));
            page.AddChild(new Image("Veil", "", 0, 0, 200, 100) { SpriteName = "white", Color = Green.WithAlpha(0.5f) });
            page.AddChild(
                new Image("Second", "", 50, 0, 100, 100) { SpriteName = "white", Color = Red.WithAlpha(0.5f), Depth = 5 });
            page.AddChild(new Image("Sign", "", 300, 0, 90, 90) { SpriteName = "white", Color = Red, Depth = 5 });
        }, frames: 15);

        AssertNear(new(0, 128, 128), shot.At(-50, 0));
        AssertNear(new(128, 64, 64), shot.At(50, 0));
        Assert.Equal(Red, shot.At(300, 0));
        Assert.Equal(Blue, shot.At(0, 200));

        static void AssertNear(Color expected, Color actual) =>
            Assert.True(Vector4.Distance(expected.ToUnit(), actual.ToUnit()) < 0.015f, $"{actual} instead of {expected}");
    }

    [Theory]
    [InlineData("Home run ñ¿")]
    [InlineData("ホームラン打")]
    [InlineData("홈런 다시")]
    [InlineData("全壘打")]
    public void Letters_AreDrawnInAllLanguages(string text)
    {
        var letters = text.Where(letter => letter != ' ').ToArray();
        var shot = fixture.Capture(app =>
        {
            for (var i = 0; i < letters.Length; i++)
            {
                app.Scenes.ScreenRoot.AddChild(
                    new Label("Letter", new TextStyle(40, Color.White), letters[i].ToString(), i * 80 - 400, 0));
            }
        });

        for (var i = 0; i < letters.Length; i++)
            Assert.True(shot.CountMarkedPixels(new Vector2(i * 80 - 400, 0), 70, 90) > 20, $"{letters[i]} is not printed");
    }

    /// <summary>Korean, Japanese and Traditional Chinese fonts draw these characters differently.</summary>
    [Fact]
    public void ChineseCharacters_AreDrawnDifferentlyPerLanguage()
    {
        string[] countries = ["ko-KR", "ja-JP", "zh-TW", "ko-KR"];
        var shots = countries.Select(country => fixture.Capture(app =>
        {
            app.Culture = new(country);
            app.Scenes.ScreenRoot.AddChild(new Label("Word", new TextStyle(80, Color.White), "選逃", 0, 0));
        }).Pixels).ToArray();

        Assert.NotEqual(shots[0], shots[1]);
        Assert.NotEqual(shots[0], shots[2]);
        Assert.NotEqual(shots[1], shots[2]);
        Assert.Equal(shots[0], shots[3]);
    }

    /// <summary>A long session on a 4K screen needs so many large letters that their texture must grow.</summary>
    [Theory]
    [InlineData(150)]
    [InlineData(390)]
    public void Letters_LookTheSameWhenManyOthersAreDrawn(int count)
    {
        const int top = RenderingFixture.Width * 90;
        var alone = fixture.Capture(static app => Build(app, others: 0));
        var among = fixture.Capture(app => Build(app, count));

        Assert.Equal(alone.Pixels[..top], among.Pixels[..top]);
        Assert.NotEqual(alone.Pixels[top..], among.Pixels[top..]);

        static void Build(App app, int others)
        {
            for (var i = 0; i < others; i++)
            {
                var letter = ((char)('가' + i * 28)).ToString();
                app.Scenes.ScreenRoot.AddChild(new Label("Other", new TextStyle(300, Color.White), letter, i * 2 - 400, -200));
            }
            app.Scenes.ScreenRoot.AddChild(new Label("Word", new TextStyle(40, Color.White), "Home run", 0, 340));
        }
    }

    [Fact]
    public void LowResolutionTextures_AreReplacedWhenWindowGrows()
    {
        var thin = Take(static (_, _) => { });
        var whole = thin;
        for (var patience = 1; whole.Pixels.SequenceEqual(thin.Pixels) && patience < 60; patience *= 2)
        {
            whole = Take((app, picture) =>
            {
                app.Step(0);
                picture.PixelsPerUnit = 0;
                for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < patience;)
                    app.Step(0);
            });
        }

        var differences = whole.Pixels.Zip(thin.Pixels, static (a, b) => Math.Abs(a.R - b.R));
        Assert.InRange(differences.Average(), 0.01, 1);

        Screenshot Take(Action<App, Picture> more) => fixture.Capture(app =>
        {
            app.Scenes.ScreenRoot.AddChild(new Image("Gold", "", 0, 0, 200, 200) { SpriteName = "ico_gold" });
            more(app, app.Assets.FindSprite("ico_gold")!.Picture);
        });
    }

    [Fact]
    public void DamagedAssetFiles_DoNotCrashTheGame()
    {
        var files = new InMemoryAssets
        {
            ["Texture/Cut.png"] =
                [0x89, (byte)'P', (byte)'N', (byte)'G', 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 9, 0, 0, 0, 9, 1],
            ["Texture/Text.png"] = "no picture"u8.ToArray(),
            ["Texture/Short.qoi"] = [.. "qoif"u8, 0, 0, 0, 9, 0, 0, 0, 9, 4, 0, 0xFE, 255, 0, 0, .. new byte[8]],
            ["Model/Cut.model"] = [1, 2, 3],
            ["Sound/Cut.ogg"] = [1, 2, 3],
        };

        var shot = fixture.Capture(app =>
        {
            Show(app, "Texture/Cut", -200);
            Show(app, "Texture/Text", 0);
            Show(app, "Texture/Missing", 200);
            Show(app, "Texture/Short", 400);
            Assert.Null(app.Assets.FindModel("Model/Cut"));
            Assert.Null(app.Assets.FindSound("Sound/Cut"));
        }, files);

        foreach (var x in new[] { -200, 0, 200 })
            Assert.NotEqual(Color.Black, shot.At(x, 0));
        Assert.Equal(Red, shot.At(400, 0));
    }

    /// <summary>The photos of players can be PNG files.</summary>
    [Fact]
    public void PngPicture_KeepsItsTransparency()
    {
        const string halfGreen = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNg+M/QAAADggGALZYt6gAA"
            + "AABJRU5ErkJggg==";
        var files = new InMemoryAssets { ["Texture/Photo.png"] = Convert.FromBase64String(halfGreen) };

        var shot = fixture.Capture(app => Show(app, "Texture/Photo", 0), files);

        Assert.Equal(new Color(0, 128, 0), shot.At(0, 0));
    }

    static void Show(App app, string path, float x)
    {
        var image = app.Scenes.ScreenRoot.AddChild(new Image(path, "", x, 0, 100, 100));
        image.SetPicture(path);
    }

    /// <summary>Creates a model of a face with a red eye on the left and a blue eye on the right.</summary>
    static Model TwoEyes() => new("Eyes")
    {
        Skeleton = new Skeleton
        {
            Names = ["head"],
            Parents = [-1],
            Rest = [BoneTransform.Rest],
            InverseRest = [Matrix4x4.Identity],
        },
        Meshes =
        [
            new Mesh("EyesFacePrint")
            {
                Positions =
                [
                    new(-0.6f, 0, 0), new(-0.4f, 0.4f, 0), new(-0.2f, 0, 0),
                    new(0.2f, 0, 0), new(0.4f, 0.4f, 0), new(0.6f, 0, 0),
                ],
                Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, 6)],
                LitColors = [Red, Red, Red, Blue, Blue, Blue],
                ShadeColors = [Red, Red, Red, Blue, Blue, Blue],
                Indices = [0, 1, 2, 0, 2, 1, 3, 4, 5, 3, 5, 4],
                Bones = new byte[24],
                Weights = [.. Enumerable.Range(0, 24).Select(i => i % 4 == 0 ? 1f : 0)],
                Extent = new Vector3(0.6f, 0.4f, 0.1f),
            },
        ],
    };

    sealed class InMemoryAssets : Dictionary<string, byte[]>, IAssetSource
    {
        public IEnumerable<string> Names => Keys;
        public bool Has(string path) => ContainsKey(path);
        public byte[]? Read(string path) => this.GetValueOrDefault(path);
    }
}
