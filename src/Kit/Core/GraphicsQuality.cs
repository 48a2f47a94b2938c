using Engine;

/// <summary>The graphics quality that the player has chosen.</summary>
public sealed class GraphicsQuality
{
    public GraphicsOption Option { get; private set; } = GraphicsOption.Medium;

    /// <summary>Resolution of the 3D world, as a fraction of the window's resolution.</summary>
    public float RenderScale => Option == GraphicsOption.Low ? 0.6f : 1;

    /// <summary>Returns whether edges are smoothed. At medium quality, this is too slow without a graphics card.</summary>
    public bool HasSmoothEdges(bool hasGraphicsCard) =>
        Option == GraphicsOption.High || (Option == GraphicsOption.Medium && hasGraphicsCard);

    internal void Set(GraphicsOption option)
    {
        if (option != GraphicsOption.None)
            Option = option;
    }
}
