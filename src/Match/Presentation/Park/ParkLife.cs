using Engine;

/// <summary>
/// The clock of all that moves in a park by itself. It nearly stands while a pitch is on its way: then only the ball counts.
/// </summary>
public sealed class ParkLife : Component
{
    const float CalmPace = 0.2f, CalmTime = 0.4f;

    /// <summary>Seconds of the park's own time.</summary>
    public double Now { get; private set; }

    /// <summary>Nothing may draw the eye away.</summary>
    public bool IsCalm { get; set; }

    /// <summary>0: everything rests; 1: everything moves as it likes.</summary>
    public float Pace { get; private set; } = 1;

    protected override void OnFrame()
    {
        var step = App.Time.Delta / CalmTime;
        Pace = Math.Clamp(Pace + (IsCalm ? -step : step), CalmPace, 1);
        Now += App.Time.Delta * Pace;
    }
}
