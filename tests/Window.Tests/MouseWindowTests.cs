using System.Numerics;
using System.Text;
using Engine;
using SDL;
using static SDL.SDL3;

/// <summary>Tests mouse and keyboard input that the operating system sends to the window.</summary>
public sealed unsafe class MouseWindowTests : IDisposable
{
    const float ButtonX = TwoButtonWindow.ButtonOffset;
    const int Backspace = 0xFF08, Escape = 0xFF1B;

    readonly X11InputSimulator input = new();
    readonly TwoButtonWindow shop = new();
    readonly SDL_Window* window;

    public MouseWindowTests()
    {
        Assert.True(shop.App.RunUntil(static () => SDL_GetKeyboardFocus() != null, atMost: 10));
        window = SDL_GetKeyboardFocus();
    }

    App App => shop.App;

    public void Dispose()
    {
        shop.Dispose();
        input.Dispose();
    }

    /// <param name="isLong">Whether the mouse button is still pressed when the frame ends.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DelayedClick_PressesButtonThatWasUnderMouse(bool isLong)
    {
        PointAt(-ButtonX);
        input.Press(true);
        if (isLong)
        {
            PointAt(ButtonX);
            shop.RunFrames();
            PointAt(-ButtonX);
        }
        input.Press(false);
        PointAt(ButtonX);
        shop.RunFrames();
        Assert.Equal(["close"], shop.PressedNames);
        Assert.True(App.Input.HasMouse);
        Assert.Equal(ButtonX, App.Input.Pointer.X, tolerance: 1);
    }

    [Fact]
    public void ClicksAndKeysInOneFrame_AreHandledInOrder()
    {
        shop.Shop.Attach(new Listener(shop.PressedNames));
        Click(ButtonX);
        input.PressKey(Escape);
        Click(-ButtonX);
        App.Run(0.5f);
        Assert.Equal(["buy", "Escape", "close"], shop.PressedNames);
    }

    /// <summary>The window can change to full screen after a click, before the game handles the click.</summary>
    [Fact]
    public void ClickJustBeforeWindowResize_PressesIntendedButton()
    {
        Click(ButtonX);
        SDL_SetWindowSize(window, 1000, 700);
        SDL_SyncWindow(window);
        shop.RunFrames();
        Assert.Equal(["buy"], shop.PressedNames);
        Assert.Equal(new(1000, 700), shop.Window.WindowSize);
        Click(-ButtonX);
        shop.RunFrames();
        Assert.Equal(["buy", "close"], shop.PressedNames);
    }

    /// <summary>The game's cursor must stay under the mouse when F11 changes to full screen.</summary>
    [Fact]
    public void PositionOfUnmovedMouse_IsUpdatedAfterWindowResize()
    {
        PointAt(ButtonX);
        shop.RunFrames();
        var pixel = shop.Window.WindowSize * shop.ShareOf(ButtonX);
        SDL_SetWindowSize(window, 1000, 700);
        SDL_SyncWindow(window);
        shop.RunFrames();
        var fromMiddle = (pixel - new Vector2(500, 350)) * (ScreenSpace.Height / 700);
        Assert.Equal(fromMiddle.X, App.Input.Pointer.X, tolerance: 2);
        Assert.Equal(-fromMiddle.Y, App.Input.Pointer.Y, tolerance: 2);
    }

    [Fact]
    public void DoubleClickWithinOneFrame_IsRecognised()
    {
        shop.Shop.Find("buy")!.Get<Touchable>()!.DoubleClicked = () => shop.PressedNames.Add("twice");
        PointAt(ButtonX);
        input.Click();
        input.Click();
        shop.RunFrames();
        Assert.Equal(["buy", "twice", "buy"], shop.PressedNames);
    }

    [Fact]
    public void ClickRepeatedByWindowManager_PressesButtonOnce()
    {
        PointAt(ButtonX);
        for (var click = 1; click <= 3; click++)
        {
            input.ClickThroughWindowManager();
            App.Run(0.4f);
            Assert.Equal(click, shop.PressedNames.Count);
        }
    }

    /// <summary>An unhandled X11 error would end the process, and with it the whole test run.</summary>
    [Fact]
    public void X11ErrorAboutClosedWindow_DoesNotCrashGame()
    {
        input.RequestClosedWindow();
        Click(ButtonX);
        shop.RunFrames();
        Assert.Equal(["buy"], shop.PressedNames);
    }

    [Fact]
    public void MousePressInterruptedByOtherWindow_ClicksNothing()
    {
        PointAt(ButtonX);
        input.Press(true);
        input.RemoveFocus();
        input.Press(false);
        shop.RunFrames();
        Assert.Empty(shop.PressedNames);
        Click(-ButtonX);
        shop.RunFrames();
        Assert.Equal(["close"], shop.PressedNames);
    }

    /// <summary>If the window is minimised during a drag, the game isn't notified when the mouse button is released.</summary>
    [Fact]
    public void FirstClickAfterRestoringMinimisedWindow_IsRecognised()
    {
        var number = (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        PointAt(ButtonX);
        input.Press(true);
        shop.RunFrames();
        input.HideWindow(number);
        input.Press(false);
        shop.RunFrames();
        input.ShowWindow(number);
        shop.RunFrames();
        Assert.Empty(shop.PressedNames);
        for (var click = 1; click <= 2; click++)
        {
            Click(-ButtonX);
            shop.RunFrames();
            Assert.Equal(click, shop.PressedNames.Count(static done => done == "close"));
        }
    }

    /// <summary>The window may be on another workspace when the player starts the game again or opens a link.</summary>
    [Fact]
    public void BringingMinimisedWindowToFront_SendsActivationRequest()
    {
        var number = (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        input.HideWindow(number);
        shop.RunFrames();
        input.ReceiveManagerRequests();
        shop.Window.BringToFront();
        Assert.True(input.HasActivationRequest(number));
    }

    [Fact]
    public void ScrollList_CanBeScrolledByWheelOrDragBeyondWindow()
    {
        var list = shop.Shop.AddChild(new ScrollList("List", 0, -250, 300, 300) { ContentLength = 5000 });
        list.Content.AddChild(new Button("Row", 0, -2500, 300, 5000) { Clicked = () => shop.PressedNames.Add("row") });
        shop.RunFrames();
        PointAt(0, -300);
        input.Press(true);
        PointAt(0, -200);
        PointAt(0, 460);
        input.Press(false);
        App.Run(2);
        Assert.Empty(shop.PressedNames);
        Assert.True(list.Offset >= 750, $"{list.Offset}");

        list.Reset();
        PointAt(0, -200);
        for (var notch = 0; notch < 3; notch++)
            input.Click(X11InputSimulator.WheelDown);
        input.Click(X11InputSimulator.WheelUp);
        App.Run(2);
        Assert.Equal(180, list.Offset, tolerance: 1);
    }

    /// <summary>The edge of the screen must not limit players who aim by moving the mouse.</summary>
    [Fact]
    public void CapturedMouse_CanMoveBeyondScreenEdge()
    {
        App.Input.IsMouseCaptured = true;
        shop.RunFrames();
        var distance = 0f;
        for (var i = 0; i < 30; i++)
        {
            input.MoveBy(100);
            App.Step(0.01f);
            distance += App.Input.PointerMoved.X;
        }
        Assert.True(distance > App.Screen.Width * 1.5f, $"{distance}");
    }

    /// <summary>The mouse can leave the window between two pitches. The next click must not reach another program.</summary>
    [Fact]
    public void MouseOutsideTheWindow_CanBeCaptured()
    {
        SDL_SetWindowSize(window, 640, 360); // leaves space beside the window on small screens
        SDL_SyncWindow(window);
        PointAt(ButtonX);
        shop.RunFrames();
        int left, top;
        SDL_GetWindowPosition(window, &left, &top);
        input.PointAt(new(left + shop.Window.WindowSize.X + 40, top + 40));
        App.Run(0.1f);
        Assert.True(SDL_GetMouseFocus() == null);

        App.Input.IsMouseCaptured = true;
        var distance = 0f;
        for (var i = 0; i < 10; i++)
        {
            App.Step(0.01f);
            distance += App.Input.PointerMoved.Length();
        }
        Assert.Equal(0, distance);
        input.MoveBy(100);
        App.Step(0.01f);
        Assert.True(App.Input.PointerMoved.X > 0);
        input.Press(true);
        App.Step(0.01f);
        var press = Assert.Single(App.Input.Touches.ToArray());
        Assert.Equal((TouchPhase.Began, InputState.OffScreen), (press.Phase, press.StartedAt));
        input.Press(false);
    }

    /// <summary>The game captures the mouse for each pitch. While a desktop menu uses the mouse, the game must wait.</summary>
    [Fact]
    public void MouseUsedByOtherProgram_IsCapturedOnceReleased()
    {
        PointAt(ButtonX);
        shop.RunFrames();
        input.GrabMouse();
        App.Input.IsMouseCaptured = true;
        App.Step(0.01f);
        // While another program uses the mouse, a request to capture it would block SDL for five seconds.
        Assert.False(SDL_GetWindowRelativeMouseMode(window));
        input.ReleaseMouse();
        shop.RunFrames();
        input.MoveBy(5000);
        shop.RunFrames();
        Assert.True(SDL_GetMouseFocus() == window);
        Assert.True(SDL_GetWindowRelativeMouseMode(window));
    }

    /// <summary>A pitch may start while the player presses a button, for example to choose the next ball.</summary>
    [Fact]
    public void ButtonPressedAsPitchStarts_IsClickedOnRelease()
    {
        PointAt(ButtonX);
        input.Press(true);
        shop.RunFrames();
        App.Input.IsMouseCaptured = true;
        shop.RunFrames();
        input.Press(false);
        shop.RunFrames();
        Assert.Equal(["buy"], shop.PressedNames);
        input.Click();
        shop.RunFrames();
        Assert.Equal(["buy"], shop.PressedNames);
    }

    [Fact]
    public void LettersAndBackspacesInOneFrame_AreHandledInOrder()
    {
        var box = App.Scenes.ScreenRoot.AddChild(new Panel("Name", depth: 2));
        var label = box.AddChild(new Label("Text", new TextStyle(20, Color.Black), ""));
        var field = box.Attach(new TextInput { Label = label });
        shop.RunFrames();
        field.Activate(true);
        shop.RunFrames();
        foreach (var key in new[] { 'p', 'u', 'o', Backspace, Backspace, 'i', 'p' })
            input.PressKey(key);
        shop.RunFrames();
        Assert.Equal("pip", field.Text);
    }

    /// <summary>Alt+Enter is a common shortcut for full screen. It must not submit a name change that costs gems.</summary>
    [Theory]
    [InlineData(SDL_Keymod.SDL_KMOD_NONE, true)]
    [InlineData(SDL_Keymod.SDL_KMOD_LALT, false)]
    public void AltEnter_DoesNotSubmitText(SDL_Keymod held, bool isTaken)
    {
        var enter = new SDL_Event
        {
            key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_RETURN, mod = held, down = true },
        };
        SDL_PushEvent(&enter);
        App.Step(0.01f);
        Assert.Equal(isTaken, App.Input.WasPressed(Key.Enter));
    }

    /// <summary>Input methods count Unicode characters, some of which take two UTF-16 units in a string.</summary>
    [Fact]
    public void TextSelectedInInputMethod_HasCorrectUtf16Range()
    {
        Compose("𠮷田早く\0"u8, start: 2, length: 2);
        Assert.Equal([new KeyboardEvent(null, "𠮷田早く", IsComposed: true, 3..5)], App.Input.KeyboardEvents.ToArray());
    }

    /// <summary>After a text field has lost focus, some input methods send the unfinished syllable again.</summary>
    [Fact]
    public void UnfinishedKoreanSyllable_IsTypedOnceWhenFocusIsLost()
    {
        Compose("그\0"u8);
        var lost = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } };
        SDL_PushEvent(&lost);
        App.Step(0.01f);
        Assert.Equal("그", TypedNow());
        foreach (var (sent, typed) in new[] { ("ㄹ그", "ㄹ"), ("라그", "라"), ("", ""), ("그", "그") })
        {
            Compose(Encoding.UTF8.GetBytes(sent + '\0'));
            Assert.Equal(typed, TypedNow());
        }
    }

    string TypedNow() => App.Input.KeyboardEvents[^1].Letters;

    void Compose(ReadOnlySpan<byte> letters, int start = -1, int length = -1)
    {
        fixed (byte* text = letters)
        {
            var type = SDL_EventType.SDL_EVENT_TEXT_EDITING;
            var composed = new SDL_Event { edit = new() { type = type, text = text, start = start, length = length } };
            SDL_PushEvent(&composed);
            App.Step(0.01f);
        }
    }

    void Click(float x)
    {
        PointAt(x);
        input.Click();
    }

    void PointAt(float x, float y = 0)
    {
        int left, top;
        SDL_GetWindowPosition(window, &left, &top);
        input.PointAt(new Vector2(left, top) + (shop.Window.WindowSize * shop.ShareOf(x, y)));
    }

    sealed class Listener(List<string> received) : Component
    {
        protected override void OnFrame()
        {
            if (App.Input.IsBackPressed)
                received.Add("Escape");
        }
    }
}
