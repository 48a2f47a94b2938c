using System.Numerics;
using Engine;
using Native;
using static RenderingFixture;

/// <summary>Tests that frames with cached parts look the same as frames that are drawn completely.</summary>
[Collection(nameof(RenderingFixture))]
public sealed class RenderCacheTests(RenderingFixture fixture)
{
    /// <summary>Number of frames after which the test page has stopped moving.</summary>
    const int Frames = 19;

    [Fact]
    public void PageDrawnFromCache_LooksLikeNewlyDrawnPage()
    {
        // Draws the page once before the comparison, because a new window draws its first letters at a provisional size.
        fixture.Capture(static app => BuildPage(app, fromX: 60));
        var newPage = fixture.Capture(static app => BuildPage(app, fromX: 60), frames: 1);
        var cachedPage = fixture.Capture(static app => BuildPage(app, fromX: -300), frames: Frames);

        Assert.Equal(newPage.Pixels, cachedPage.Pixels);
    }

    [Fact]
    public void UnchangedScene_LooksTheSameInEachFrame()
    {
        var first = fixture.Capture(BuildWorld, frames: 1);
        var later = fixture.Capture(BuildWorld, frames: 5);

        Assert.Equal(first.Pixels, later.Pixels);
    }

    /// <summary>Graphics drivers may lose textures while the computer sleeps, and again seconds after it has woken up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FirstFrameAfterComputerSleep_IsDrawnCompletely(bool hasWorld)
    {
        var clock = new SleepingClock();
        List<Color[]> seen = [];
        fixture.Capture(app =>
        {
            if (hasWorld)
                BuildWorld(app);
            BuildPage(app, fromX: 60);
            See(app, Frames);
            clock.Sleep(TimeSpan.FromSeconds(2));
            OverwriteRenderTargets((GlyphAtlas)app.Platform.Fonts);
            See(app, frames: 1);
            See(app, Frames);
            clock.Run(TimeSpan.FromSeconds(6));
            OverwriteRenderTargets((GlyphAtlas)app.Platform.Fonts);
            See(app, frames: 1);
        }, clock: clock);

        Assert.All(seen, picture => Assert.Equal(seen[0], picture));

        void See(App app, int frames)
        {
            for (var frame = 0; frame < frames; frame++)
                app.Step(1f / 60);
            seen.Add(((NativePlatform)app.Platform).ReadPicture(out _, out _));
        }
    }

    static unsafe void OverwriteRenderTargets(GlyphAtlas glyphs)
    {
        OpenGl.Disable(OpenGl.ScissorTest);
        OpenGl.ClearColour(1, 0, 1, 1);
        var letters = OpenGl.NewFramebuffer();
        OpenGl.BindFramebuffer(OpenGl.Framebuffer, letters);
        OpenGl.FramebufferTexture(OpenGl.Framebuffer, OpenGl.ColourAttachment, OpenGl.Texture2D, glyphs.Texture, 0);
        for (uint frame = 1; frame <= letters; frame++)
        {
            OpenGl.BindFramebuffer(OpenGl.Framebuffer, frame);
            OpenGl.Clear(OpenGl.ColourBit | OpenGl.DepthBit);
        }
        OpenGl.DeleteFramebuffers(1, &letters);
    }

    static void BuildPage(App app, float fromX)
    {
        var page = app.Scenes.ScreenRoot.AddChild(new Panel("Page"));
        page.AddChild(new Image("Ground", "", 0, 0, 700, 500) { SpriteName = "white", Color = Blue });
        page.AddChild(new Label("Word", new TextStyle(40, Color.White), "Home run", 0, 0));
        var overlay = page.AddChild(
            new Image("Veil", "", fromX, 20, 90, 90) { SpriteName = "white", Color = Green.WithAlpha(0.5f), Depth = 5 });
        overlay.Attach(new MovingComponent { To = 60, Step = 20 });
    }

    static void BuildWorld(App app)
    {
        AddCamera(app, null);
        AddMesh(app, PrimitiveMeshFactory.Ball("Ball", 0.5f, 16, Red, Blue), new Vector3(0, 1, 0), groundHeight: 0);
        AddMesh(
            app, PrimitiveMeshFactory.Box("Pole", new Vector3(0.2f, 3, 0.2f), Green, Green), new Vector3(0.4f, 1, -1),
            shading: MeshShading.Baked);
        AddMesh(
            app, PrimitiveMeshFactory.Box("Ground", new Vector3(20, 0.1f, 20), Color.White, Color.White),
            new Vector3(0, -0.05f, 0),
            shading: MeshShading.Baked);
    }

    sealed class MovingComponent : Component
    {
        public required float To { get; init; }
        public required float Step { get; init; }

        protected override void OnFrame() =>
            Owner.LocalPosition = Owner.LocalPosition with { X = MathF.Min(To, Owner.LocalPosition.X + Step) };
    }

    /// <summary>A clock whose timestamps stop while the computer sleeps. Only the date continues.</summary>
    sealed class SleepingClock : TimeProvider
    {
        DateTimeOffset date = System.GetUtcNow();
        TimeSpan ran;

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override DateTimeOffset GetUtcNow() => date;
        public override long GetTimestamp() => ran.Ticks;

        public void Sleep(TimeSpan time) => date += time;

        public void Run(TimeSpan time) => (date, ran) = (date + time, ran + time);
    }
}
