using Engine;

/// <summary>
/// A progress bar that fills up several times, each time in another colour. The previous colour becomes the background. Each
/// time that the bar fills up is called a lap.
/// </summary>
public sealed class MultiLineProgressBar : ProgressBar
{
    /// <summary>
    /// The sprites of the bar, one for each time that it fills up. If the list is empty, the bar fills up once with its own
    /// sprite.
    /// </summary>
    public List<string> ProgressSprites { get; init; } = [];

    /// <summary>The background sprite during the first lap, when there is no previous colour yet.</summary>
    public required string DefaultBackGround { get; init; }

    public required Image Background { get; init; }

    /// <summary>
    /// Returns the sprite of a lap, or an empty string if there is no such lap. Lap 0 is the first time that the bar fills up.
    /// </summary>
    public string Get(int lap) => ProgressSprites.ElementAtOrDefault(lap) ?? "";

    protected override void OnCreated()
    {
        if (ProgressSprites.Count == 0)
            ProgressSprites.Add(((Image)Fill).SpriteName);
        base.OnCreated();
    }

    protected override void Show()
    {
        var laps = Value * ProgressSprites.Count;
        var lap = Math.Clamp((int)laps, 0, ProgressSprites.Count - 1);
        Background.SpriteName = lap == 0 ? DefaultBackGround : Get(lap - 1);
        ((Image)Fill).SpriteName = Get(lap);
        Draw(laps - lap);
    }
}
