using System.Drawing;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>The window itself, with the OpenGL that draws into it.</summary>
sealed unsafe class GameWindow : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly string title;

    public GameWindow(WindowOptions options)
    {
        title = options.Title;
        SetHabits();
        ClickCopies.LeaveOut();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoStartException(MissingPart.Display, SDL_GetError() ?? "");
        LateRequests.MayFail();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0); // the picture arrives there finished
        var (width, height) = options.IsHidden ? (options.Width, options.Height) : SizeOnScreen(options);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY; // or fine screens would show coarse letters
        if (options.IsHidden)
            flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (options.IsMaximised)
            flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        if (options.IsFullScreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        window = SDL_CreateWindow(title, width, height, flags);
        context = window == null ? null : SDL_GL_CreateContext(window);
        // Without a driver Windows gives its own from 1997, whatever was asked for. This function came with 3.3.
        if (context == null || SDL_GL_GetProcAddress("glVertexAttribDivisor") == 0)
            throw new NoStartException(MissingPart.Graphics, SDL_GetError() ?? "");
        LostScreen.ClosesGame(window);
        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(window, 640, 360);
        SetIcon(options.Icon);
        // Whatever draws finds its OpenGL by this.
        GlSource.Find = static name => SDL_GL_GetProcAddress(name);
    }

    /// <summary>In pixels.</summary>
    public Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>In the points in which the desktop counts places and sizes: on fine screens one has several pixels.</summary>
    public Vector2 SizeOnDesktop
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return new(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>Where the mouse is now, from the upper left corner in the desktop's points; none while it is outside.</summary>
    public Vector2? Mouse
    {
        get
        {
            if (SDL_GetMouseFocus() != window)
                return null;
            float x, y;
            int left, top;
            SDL_GetGlobalMouseState(&x, &y);
            SDL_GetWindowPosition(window, &left, &top);
            return new(x - left, y - top);
        }
    }

    /// <summary>A minimised one is as it was before, and as it comes back.</summary>
    public bool IsMaximised { get; private set; }

    public bool IsMinimised => Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
    public bool HasFocus => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public bool IsFullScreen
    {
        get => Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            SDL_SetWindowFullscreen(window, value);
            SDL_SyncWindow(window); // the desktop takes a moment
            if (!value)
                ComeBackIntoSight();
        }
    }

    /// <summary>Frames a second that its present screen shows, and no fraction less: one would be missed now and then.</summary>
    public int RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? 0 : (int)MathF.Ceiling(mode->refresh_rate);
        }
    }

    /// <summary>
    /// On a large screen the usual window would be a stamp: the first one takes two thirds. On a small one its title and the
    /// desktop's panels need room, too. One that the player has sized only shrinks to what a smaller screen has.
    /// </summary>
    internal static (int Width, int Height) SizeOn(int screenWidth, int screenHeight, WindowOptions options)
    {
        const float room = 0.9f;
        var (width, height, large) = (options.Width, options.Height, screenHeight * 2 / 3);
        if (!options.SuitsScreen)
            return Fit(width, height, screenWidth, screenHeight);
        if (large > height)
            (width, height) = (large * 16 / 9, large);
        return Fit(width, height, screenWidth * room, screenHeight * room);
    }

    /// <summary>
    /// Where a window can stay: its middle and its title are in sight, since no mouse can move or close it without its title.
    /// Any other comes to the screen's middle, as large as it can be there.
    /// </summary>
    /// <param name="room">The screen below the title of a window that stands at its upper edge.</param>
    internal static Rectangle InSight(Rectangle window, Rectangle room)
    {
        var middle = new Point(window.X + (window.Width / 2), window.Y + (window.Height / 2));
        if (window.Width <= room.Width && window.Height <= room.Height && window.Y >= room.Y && room.Contains(middle))
            return window;
        var (width, height) = Fit(window.Width, window.Height, room.Width, room.Height);
        return new(room.X + ((room.Width - width) / 2), room.Y + ((room.Height - height) / 2), width, height);
    }

    public void Show()
    {
        SDL_GL_SwapWindow(window);
        IsMaximised = Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED); // SDL forgets it while nothing is shown
    }

    public void ComeForward()
    {
        if (IsMinimised)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
        XDesktop.ComeTo(window);
    }

    public void ShowCount(int count) => SDL_SetWindowTitle(window, count > 0 ? $"({count}) {title}" : title);

    /// <returns>Whether it is held now. Another window may have the keys, or another program the mouse.</returns>
    public bool HoldPointer(bool isHeld)
    {
        isHeld = isHeld && SDL_GetKeyboardFocus() == window && !XDesktop.HasTakenMouse(window);
        if (isHeld && SDL_GetMouseFocus() != window)
            SDL_WarpMouseInWindow(window, SizeOnDesktop.X / 2, SizeOnDesktop.Y / 2); // from outside it couldn't be held
        SDL_SetWindowRelativeMouseMode(window, isHeld);
        return isHeld;
    }

    /// <summary>Letters are wanted, and appear there in the window; otherwise all keys are the game's.</summary>
    /// <param name="caret">Left, top, right, bottom, in the desktop's points.</param>
    public void TakeText(Vector4? caret)
    {
        if (caret is not { } place)
        {
            SDL_StopTextInput(window);
            return;
        }
        var (left, top) = ((int)place.X, (int)place.Y);
        var area = new SDL_Rect { x = left, y = top, w = Math.Max(1, (int)place.Z - left), h = (int)place.W - top };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    public void Dispose()
    {
        if (LostScreen.IsLost)
            return;
        SoundTurn.BeginEvents();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SoundTurn.EndEvents();
    }

    /// <summary>It returns to where it was, and the screen that was there may be gone: a laptop has left its desk.</summary>
    void ComeBackIntoSight()
    {
        SDL_Rect screen;
        if (Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &screen))
            return;
        int left, top, title;
        SDL_GetWindowPosition(window, &left, &top);
        SDL_GetWindowBordersSize(window, &title, null, null, null);
        var place = new Rectangle(left, top, (int)SizeOnDesktop.X, (int)SizeOnDesktop.Y);
        var inSight = InSight(place, new(screen.x, screen.y + title, screen.w, screen.h - title));
        if (inSight == place)
            return;
        SDL_SetWindowSize(window, inSight.Width, inSight.Height);
        SDL_SetWindowPosition(window, inSight.X, inSight.Y);
    }

    static void SetHabits()
    {
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8); // Wayland may leave it without its frame
        SDL_SetHint(SDL_HINT_APP_ID, "swingvale"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8); // the desktop keeps its own looks
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // a click into a window behind others means what it hits
        SDL_SetHint(SDL_HINT_MOUSE_RELATIVE_SYSTEM_SCALE, "1"u8); // held or not, the hand knows its mouse
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // a finger is a finger, and a pen a mouse
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
    }

    static (int Width, int Height) SizeOnScreen(WindowOptions options)
    {
        SDL_Rect screen;
        return SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &screen)
            ? SizeOn(screen.w, screen.h, options)
            : (options.Width, options.Height);
    }

    /// <summary>As large as the screen allows, in the same shape.</summary>
    static (int Width, int Height) Fit(int width, int height, float screenWidth, float screenHeight)
    {
        var scale = Math.Min(screenWidth / width, screenHeight / height);
        return scale is <= 0 or >= 1 ? (width, height) : ((int)(width * scale), (int)(height * scale));
    }

    void SetIcon(byte[]? png)
    {
        fixed (byte* file = png)
        {
            var icon = png is null ? null : SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)file, (nuint)png.Length), true);
            if (icon == null)
                return;
            SDL_SetWindowIcon(window, icon);
            SDL_DestroySurface(icon);
        }
    }

    bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(window) & state) != 0;
}
