using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Native;
using static SDL.SDL3;
using Button = Engine.Button;

/// <summary>
/// Hands on the display's own mouse and keys. They go on while a slow computer draws, and mean what they saw when they pressed.
/// </summary>
public sealed unsafe partial class MouseInTheWindowTests : IDisposable
{
    const string X = "libX11.so.6", XTest = "libXtst.so.6";
    const float Aside = 300;

    readonly NativePlatform window;
    readonly App app;
    readonly nint display;
    readonly List<string> pressed = [];

    [LibraryImport(X)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X)]
    private static partial int XSync(nint display, int discard);

    [LibraryImport(XTest)]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeRelativeMotionEvent(nint display, int x, int y, nuint delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isDown, nuint delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeKeyEvent(nint display, uint key, int isDown, nuint delay);

    [LibraryImport(X)]
    private static partial byte XKeysymToKeycode(nint display, nuint letter);

    public MouseInTheWindowTests()
    {
        Assert.SkipUnless(
            OperatingSystem.IsLinux() && NativeLibrary.TryLoad(XTest, out _), "Only an X display lets others move its mouse.");
        window = new(new("Swingvale"), GameFiles.Assets);
        app = new(new Surroundings { Platform = window, Assets = GameFiles.Assets });
        display = XOpenDisplay(0);
        var panel = app.Scenes.ScreenRoot.AddChild(new Panel("Shop", depth: 1));
        foreach (var (name, x) in new[] { ("close", -Aside), ("buy", Aside) })
            panel.AddChild(new Button(name, x, 0, 200, 100) { Clicked = () => pressed.Add(name) });
        Draw();
        Assert.True(app.RunUntil(static () => SDL_GetKeyboardFocus() != null, atMost: 10));
    }

    public void Dispose()
    {
        XCloseDisplay(display);
        app.Dispose();
        window.Dispose();
    }

    /// <param name="isLong">The button is still down when the frame ends.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClickMeansWhatLayUnderItHoweverFarTheMouseIsByTheEndOfTheFrame(bool isLong)
    {
        PointAt(-Aside);
        Press(true);
        if (isLong)
        {
            PointAt(Aside);
            Draw();
            PointAt(-Aside);
        }
        Press(false);
        PointAt(Aside);
        Draw();
        Assert.Equal(["close"], pressed);
        Assert.True(app.Input.HasMouse);
        Assert.Equal(Aside, app.Input.Pointer.X, tolerance: 1);
    }

    [Fact]
    public void NoClickOfAFrameIsLost()
    {
        foreach (var x in new[] { Aside, -Aside })
        {
            PointAt(x);
            Press(true);
            Press(false);
        }
        Draw();
        Assert.Equal(["buy", "close"], pressed);
    }

    /// <summary>Whoever bats by movement alone aims as far as the hand goes.</summary>
    [Fact]
    public void AHeldMouseComesToNoEdge()
    {
        app.Input.HoldsPointer = true;
        Draw();
        var way = 0f;
        for (var i = 0; i < 30; i++)
        {
            XTestFakeRelativeMotionEvent(display, 100, 0, 0);
            XSync(display, 0);
            app.Step(0.01f);
            way += app.Input.PointerMoved.X;
        }
        Assert.True(way > app.Screen.Width * 1.5f, $"{way}");
    }

    [Fact]
    public void LettersAndCorrectionsOfAFrameKeepTheirOrder()
    {
        const int backspace = 0xFF08;
        var box = app.Scenes.ScreenRoot.AddChild(new Panel("Name", depth: 2));
        var label = box.AddChild(new Label("Text", new TextStyle(20, Color.Black), ""));
        var field = box.Attach(new TextInput { Label = label });
        Draw();
        field.Activate(true);
        Draw();
        foreach (var key in new[] { 'p', 'u', 'o', backspace, backspace, 'i', 'p' })
        {
            for (var isDown = 1; isDown >= 0; isDown--)
                XTestFakeKeyEvent(display, XKeysymToKeycode(display, (nuint)key), isDown, 0);
        }
        XSync(display, 0);
        Draw();
        Assert.Equal("pip", field.Text);
    }

    /// <summary>Input methods count letters, and some letters count twice in a text.</summary>
    [Fact]
    public void ThePartThatAnInputMethodChangesIsFound()
    {
        fixed (byte* text = "𠮷田早く\0"u8)
        {
            var type = SDL.SDL_EventType.SDL_EVENT_TEXT_EDITING;
            var composed = new SDL.SDL_Event { edit = new() { type = type, text = text, start = 2, length = 2 } };
            SDL_PushEvent(&composed);
            app.Step(0.01f);
        }
        Assert.Equal([new Stroke(null, "𠮷田早く", IsComposed: true, 3..5)], app.Input.Strokes.ToArray());
    }

    /// <summary>Some frames, so that all that was done has come to the window.</summary>
    void Draw() => app.Run(0.1f);

    void PointAt(float x)
    {
        int left, top;
        SDL_GetWindowPosition(SDL_GetKeyboardFocus(), &left, &top);
        var place = new Vector2(left, top) + (window.WindowSize * new Vector2(0.5f + (x / app.Screen.Width), 0.5f));
        XTestFakeMotionEvent(display, -1, (int)place.X, (int)place.Y, 0);
        XSync(display, 0);
    }

    void Press(bool isDown)
    {
        XTestFakeButtonEvent(display, 1, isDown ? 1 : 0, 0);
        XSync(display, 0);
    }
}
