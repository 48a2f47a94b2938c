namespace Native;

public sealed record WindowOptions(string Title)
{
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Whether to adapt the size to the screen, because the player hasn't chosen one yet.</summary>
    public bool IsFittedToScreen { get; init; }

    public bool IsFullScreen { get; init; }

    public bool IsMaximised { get; init; }

    /// <summary>Whether to draw without showing a window, for screenshots and tests.</summary>
    public bool IsHidden { get; init; }

    /// <summary>The icon of the window, as a PNG file.</summary>
    public byte[]? Icon { get; init; }
}
