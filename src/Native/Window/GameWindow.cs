using System.Drawing;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>The game's window and its OpenGL context.</summary>
sealed unsafe class GameWindow : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly string title;

    public GameWindow(WindowOptions options)
    {
        title = options.Title;
        SetHints();
        DuplicateClickFilter.Install();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new UnsupportedSystemException(MissingSystemRequirement.Display, SDL_GetError() ?? "");
        X11ErrorHandler.IgnoreErrors();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0); // the window only shows finished pictures, which need no depth
        var (width, height) = options.IsHidden ? (options.Width, options.Height) : SizeOnScreen(options);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY; // otherwise, text is coarse on high-resolution screens
        if (options.IsHidden)
            flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (options.IsMaximised)
            flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        if (options.IsFullScreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        window = SDL_CreateWindow(title, width, height, flags);
        context = window == null ? null : SDL_GL_CreateContext(window);
        // Without a graphics driver, Windows ignores the requested version and provides OpenGL 1.1. It lacks this function, which
        // was added in version 3.3.
        if (context == null || SDL_GL_GetProcAddress("glVertexAttribDivisor") == 0)
            throw new UnsupportedSystemException(MissingSystemRequirement.Graphics, SDL_GetError() ?? "");
        X11ConnectionLossHandler.InstallHandler(window);
        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(window, 640, 360);
        SetIcon(options.Icon);
        OpenGlLoader.Find = static name => SDL_GL_GetProcAddress(name);
    }

    /// <summary>The size of the window's contents in pixels.</summary>
    public Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>
    /// The size of the window's contents in logical pixels. On high-resolution screens, a logical pixel can consist of several
    /// physical ones.
    /// </summary>
    public Vector2 SizeOnDesktop
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return new(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>
    /// The position of the mouse in logical pixels from the upper left corner of the window, or null if the mouse is outside.
    /// </summary>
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

    /// <summary>Whether the window is maximised, or will be maximised when it is no longer minimised.</summary>
    public bool IsMaximised { get; private set; }

    public bool IsMinimised => Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
    public bool HasFocus => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public bool IsFullScreen
    {
        get => Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            SDL_SetWindowFullscreen(window, value);
            SDL_SyncWindow(window); // waits until the desktop has changed the window
            if (!value)
                MoveOntoScreen();
        }
    }

    /// <summary>
    /// The refresh rate of the screen in frames per second, or 0 if unknown. It is rounded up, because a slightly lower frame
    /// rate would skip some refreshes.
    /// </summary>
    public int RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? 0 : (int)MathF.Ceiling(mode->refresh_rate);
        }
    }

    /// <summary>
    /// Returns the size of the window when the game starts. On a large screen, the window takes up two thirds of the height. A
    /// size that the player has chosen is only reduced if the screen is smaller.
    /// </summary>
    internal static (int Width, int Height) GetSizeOn(int screenWidth, int screenHeight, WindowOptions options)
    {
        const float room = 0.9f;
        var (width, height, large) = (options.Width, options.Height, screenHeight * 2 / 3);
        if (!options.IsFittedToScreen)
            return Fit(width, height, screenWidth, screenHeight);
        if (large > height)
            (width, height) = (large * 16 / 9, large);
        return Fit(width, height, screenWidth * room, screenHeight * room);
    }

    /// <summary>
    /// Returns a position and size at which the window can be used. A window that is too large, or whose centre or title bar is
    /// off the screen, is reduced if necessary, and centred.
    /// </summary>
    /// <param name="room">The part of the screen that is available to the contents of a window, without its title bar.</param>
    internal static Rectangle FitOnScreen(Rectangle window, Rectangle room)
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
        // Store this state, because SDL doesn't report it while the window is minimised.
        IsMaximised = Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
    }

    public void BringToFront()
    {
        if (IsMinimised)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
        X11Desktop.ActivateWindow(window);
    }

    public void ShowBadgeCount(int count) => SDL_SetWindowTitle(window, count > 0 ? $"({count}) {title}" : title);

    /// <summary>
    /// Locks or releases the mouse pointer, and returns whether it is locked now. Locking fails while another window has the
    /// keyboard focus or another program uses the mouse.
    /// </summary>
    public bool CaptureMouse(bool isCaptured)
    {
        isCaptured = isCaptured && SDL_GetKeyboardFocus() == window && !X11Desktop.IsMouseGrabbed(window);
        if (isCaptured && SDL_GetMouseFocus() != window)
            // Move the pointer into the window, because it can only be locked there.
            SDL_WarpMouseInWindow(window, SizeOnDesktop.X / 2, SizeOnDesktop.Y / 2);
        SDL_SetWindowRelativeMouseMode(window, isCaptured);
        return isCaptured;
    }

    /// <summary>Starts or stops text input. While it is stopped, all keys control the game.</summary>
    /// <param name="caret">
    /// The box in which text appears: left, top, right and bottom edge, in logical pixels. Null to stop text input.
    /// </param>
    public void SetTextInput(Vector4? caret)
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
        if (X11ConnectionLossHandler.IsLost)
            return;
        SoundDeviceLock.BeginEvents();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SoundDeviceLock.EndEvents();
    }

    /// <summary>
    /// Makes sure that the window is on a screen after full-screen mode, because its previous screen may be disconnected.
    /// </summary>
    void MoveOntoScreen()
    {
        SDL_Rect screen;
        if (Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &screen))
            return;
        int left, top, title;
        SDL_GetWindowPosition(window, &left, &top);
        SDL_GetWindowBordersSize(window, &title, null, null, null);
        var place = new Rectangle(left, top, (int)SizeOnDesktop.X, (int)SizeOnDesktop.Y);
        var fitted = FitOnScreen(place, new(screen.x, screen.y + title, screen.w, screen.h - title));
        if (fitted == place)
            return;
        SDL_SetWindowSize(window, fitted.Width, fitted.Height);
        SDL_SetWindowPosition(window, fitted.X, fitted.Y);
    }

    static void SetHints()
    {
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8); // X11 first, because a Wayland window may lack a title bar
        SDL_SetHint(SDL_HINT_APP_ID, "swingvale"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8); // otherwise, the desktop may lose its visual effects
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // the click that activates the window also counts in the game
        SDL_SetHint(SDL_HINT_MOUSE_RELATIVE_SYSTEM_SCALE, "1"u8); // keeps the usual mouse speed while the pointer is locked
        // Don't report fingers as a mouse, or pens as fingers.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
    }

    static (int Width, int Height) SizeOnScreen(WindowOptions options)
    {
        SDL_Rect screen;
        return SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &screen)
            ? GetSizeOn(screen.w, screen.h, options)
            : (options.Width, options.Height);
    }

    /// <summary>Reduces a size to fit the screen, and keeps its aspect ratio. A size that already fits isn't changed.</summary>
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
