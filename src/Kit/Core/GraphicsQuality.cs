using Engine;

/// <summary>How finely the game draws; play asks whether to leave out decoration.</summary>
public sealed class GraphicsQuality
{
    public GraphicsOption Option { get; private set; } = GraphicsOption.Medium;

    /// <summary>The picture's size as a share of the window's.</summary>
    public float RenderScale => Option == GraphicsOption.Low ? 0.6f : 1;

    /// <summary>Every graphics card has time for them; whoever asks for the finest picture gets them even without one.</summary>
    public bool HasSmoothEdges(bool graphicsCard) =>
        Option == GraphicsOption.High || (Option == GraphicsOption.Medium && graphicsCard);

    internal void Set(GraphicsOption option)
    {
        if (option != GraphicsOption.None)
            Option = option;
    }
}
