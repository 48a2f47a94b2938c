using Engine;

/// <summary>The clock for moving parts of the ballpark, such as boats and wheels. It slows down during a pitch.</summary>
public sealed class ParkAnimationClock : Component
{
    const float CalmPace = 0.2f, CalmTime = 0.4f;

    /// <summary>The time on this clock, in seconds.</summary>
    public double Now { get; private set; }

    /// <summary>Whether the clock should slow down, so that nothing distracts the player.</summary>
    public bool IsSlow { get; set; }

    public float Speed { get; private set; } = 1;

    protected override void OnFrame()
    {
        var step = App.Time.Delta / CalmTime;
        Speed = Math.Clamp(Speed + (IsSlow ? -step : step), CalmPace, 1);
        Now += App.Time.Delta * Speed;
    }
}
