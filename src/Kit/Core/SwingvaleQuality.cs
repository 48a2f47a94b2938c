using Engine;

/// <summary>Which graphics levels show a thing. Levels count from the finest to the plainest.</summary>
public enum SwingvaleQualityType { Below, Above, Select }

/// <summary>
/// Leaves its owner out on other graphics levels than it is made for. It looks once, as the owner is made. Nothing in the game
/// needs it yet.
/// </summary>
public sealed class SwingvaleQuality : Component
{
    public required GraphicsOption GraphicsOption { get; init; }
    public required SwingvaleQualityType SvQualityType { get; init; }

    protected override void OnCreated()
    {
        var level = App.Service<GraphicsQuality>().Option;
        Owner.SetActive(SvQualityType switch
        {
            SwingvaleQualityType.Below => level <= GraphicsOption,
            SwingvaleQualityType.Above => level >= GraphicsOption,
            _ => level == GraphicsOption,
        });
    }
}
