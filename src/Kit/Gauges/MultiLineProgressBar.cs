using Engine;

/// <summary>
/// A bar that fills several times over, each time in another colour: the lap before is the ground of the current one.
/// </summary>
public sealed class MultiLineProgressBar : Component
{
    float laps;

    /// <summary>Sprites of the laps, the first one first.</summary>
    public required string[] ProgressSprites { get; init; }

    /// <summary>What lies under the first lap.</summary>
    public required string DefaultBackGround { get; init; }

    public required Image Background { get; init; }
    public required Image Foreground { get; init; }
    public required ProgressBar Bar { get; init; }

    /// <summary>The whole way, 0 to 1.</summary>
    public float Value
    {
        get => laps / ProgressSprites.Length;
        set
        {
            laps = Math.Clamp(value, 0, 1) * ProgressSprites.Length;
            var lap = Math.Clamp((int)laps, 0, ProgressSprites.Length - 1);
            Background.SpriteName = lap == 0 ? DefaultBackGround : ProgressSprites[lap - 1];
            Foreground.SpriteName = ProgressSprites[lap];
            Bar.Value = laps - lap;
        }
    }

    /// <summary>Moves there at an even speed; a new move takes the place of one that runs.</summary>
    public void Go(float value, float seconds)
    {
        App.Tweens.StopAllOf(Foreground);
        var from = Value;
        Foreground.Animate(seconds, share => Value = float.Lerp(from, value, share));
    }
}
