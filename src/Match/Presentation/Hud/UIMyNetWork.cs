using Engine;

/// <summary>A message that is shown while the player's own connection is lost or slow.</summary>
public sealed class UIMyNetWork : Component
{
    const float TurnPerSecond = 400;

    public required Widget Wifi { get; init; }
    public required Image Wheel { get; init; }

    public void DisConnect(bool show) => Wifi.SetActive(show);

    protected override void OnFrame()
    {
        if (Wifi.IsActiveSelf)
            Wheel.Turn(new(0, 0, -TurnPerSecond * App.Time.RealDelta));
    }
}
