using Engine;

/// <summary>
/// A progress bar that fills several times, each time in another colour. The colour of the previous lap is the background of the
/// current one.
/// </summary>
public sealed class MultiLineProgressBar : ProgressBar
{
    /// <summary>The sprites of the laps in order. If empty, there is a single lap with the original sprite of the bar.</summary>
    public List<string> ProgressSprites { get; init; } = [];

    /// <summary>The background sprite during the first lap.</summary>
    public required string DefaultBackGround { get; init; }

    public required Image Background { get; init; }

    /// <summary>Returns the sprite of a lap, or an empty string if there is no such lap.</summary>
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
