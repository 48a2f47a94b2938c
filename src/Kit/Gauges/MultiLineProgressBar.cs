using Engine;

/// <summary>
/// A bar that fills several times over, each time in another colour: the lap before is the ground of the current one. Nothing in
/// the game needs it yet.
/// </summary>
public sealed class MultiLineProgressBar : ProgressBar
{
    /// <summary>Sprites of the laps, the first one first. Without any, the front as it was built is the only lap.</summary>
    public List<string> ProgressSprites { get; init; } = [];

    /// <summary>What lies under the first lap.</summary>
    public required string DefaultBackGround { get; init; }

    public required Image Background { get; init; }

    /// <summary>The sprite of a lap; empty for one that there isn't.</summary>
    public string Get(int lap) => ProgressSprites.ElementAtOrDefault(lap) ?? "";

    protected override void OnCreated()
    {
        if (ProgressSprites.Count == 0)
            ProgressSprites.Add(((Image)Front).SpriteName);
        base.OnCreated();
    }

    protected override void Show()
    {
        var laps = Value * ProgressSprites.Count;
        var lap = Math.Clamp((int)laps, 0, ProgressSprites.Count - 1);
        Background.SpriteName = lap == 0 ? DefaultBackGround : Get(lap - 1);
        ((Image)Front).SpriteName = Get(lap);
        Draw(laps - lap);
    }
}
