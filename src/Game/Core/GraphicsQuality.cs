/// <summary>How finely the game draws. What draws it listens, play asks whether to leave out decoration.</summary>
public sealed class GraphicsQuality
{
    public GraphicsOption Option { get; private set; } = GraphicsOption.Medium;

    /// <summary>The picture's size as a share of the window's.</summary>
    public float RenderScale => Option switch
    {
        GraphicsOption.Low => 0.6f,
        GraphicsOption.Medium => 0.8f,
        _ => 1,
    };

    public event Action? Changed;

    internal void Set(GraphicsOption option)
    {
        if (option == GraphicsOption.None || option == Option)
            return;
        Option = option;
        Changed?.Invoke();
    }
}
