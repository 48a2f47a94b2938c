namespace Native;

public sealed record WindowOptions(string Title)
{
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Nobody has chosen the size yet.</summary>
    public bool SuitsScreen { get; init; }

    public bool IsFullScreen { get; init; }

    public bool IsMaximised { get; init; }

    /// <summary>Draws without showing a window, for pictures and tests.</summary>
    public bool IsHidden { get; init; }

    /// <summary>A PNG picture.</summary>
    public byte[]? Icon { get; init; }
}
