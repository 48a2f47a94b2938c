using Engine;
using SDL;
using static SDL.SDL3;

/// <summary>Tests touch events that the operating system sends to the window.</summary>
public sealed unsafe class TouchWindowTests : IDisposable
{
    readonly TwoButtonWindow shop = new(isHidden: true);

    public void Dispose() => shop.Dispose();

    /// <summary>The IDs of fingers have 64 bits, and fingers on different screens can have the same ID.</summary>
    [Theory]
    [InlineData(1, 1, 1, (1L << 32) + 1)]
    [InlineData(1, 1, 2, 1)]
    [InlineData(1, uint.MaxValue, 1, 7)]
    public void TwoFingers_AreDistinguishedEvenIfIdsAreSimilar(long screen, long finger, long otherScreen, long otherFinger)
    {
        Report(SDL_EventType.SDL_EVENT_FINGER_DOWN, screen, finger, -TwoButtonWindow.ButtonOffset);
        Report(SDL_EventType.SDL_EVENT_FINGER_DOWN, otherScreen, otherFinger, TwoButtonWindow.ButtonOffset);
        shop.App.Step(0.01f);
        Assert.Equal(2, shop.App.Input.Touches.Length);
        Assert.False(shop.App.Input.HasMouse);
        Report(SDL_EventType.SDL_EVENT_FINGER_UP, otherScreen, otherFinger, TwoButtonWindow.ButtonOffset);
        Report(SDL_EventType.SDL_EVENT_FINGER_UP, screen, finger, -TwoButtonWindow.ButtonOffset);
        shop.RunFrames();
        Assert.Equal(["buy", "close"], shop.PressedNames.OrderBy(static name => name));
    }

    [Fact]
    public void TouchCancelledBySystem_ClicksNothingInWindow()
    {
        Report(SDL_EventType.SDL_EVENT_FINGER_DOWN, 1, 1, TwoButtonWindow.ButtonOffset);
        Report(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 1, 1, TwoButtonWindow.ButtonOffset);
        shop.RunFrames();
        Assert.Empty(shop.PressedNames);
        Assert.Equal(0, shop.App.Input.Touches.Length);
    }

    /// <summary>If the touch moved when the screen is rotated, a dragged object would jump across the screen.</summary>
    [Fact]
    public void RotatingTheScreen_CancelsTouchAtOriginalPosition()
    {
        Report(SDL_EventType.SDL_EVENT_FINGER_DOWN, 1, 1, TwoButtonWindow.ButtonOffset);
        shop.App.Step(0.01f);
        var touch = shop.App.Input.Touches[0];
        var upright = new SDL_Event
        {
            window = new()
            {
                type = SDL_EventType.SDL_EVENT_WINDOW_RESIZED,
                windowID = (SDL_WindowID)1,
                data1 = 800,
                data2 = 1280,
            },
        };
        SDL_PushEvent(&upright);
        Report(SDL_EventType.SDL_EVENT_FINGER_MOTION, 1, 1, TwoButtonWindow.ButtonOffset);
        shop.App.Step(0.01f);
        Assert.Equal((TouchPhase.Cancelled, touch.StartedAt), (touch.Phase, touch.Position));
    }

    void Report(SDL_EventType type, long screen, long finger, float x)
    {
        var place = shop.ShareOf(x);
        var next = new SDL_Event
        {
            tfinger = new()
            {
                type = type,
                touchID = (SDL_TouchID)screen,
                fingerID = (SDL_FingerID)finger,
                x = place.X,
                y = place.Y,
                windowID = (SDL_WindowID)1,
            },
        };
        SDL_PushEvent(&next);
    }
}
