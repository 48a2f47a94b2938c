using Engine;

/// <summary>The graphics levels at which an object is shown, relative to a given level.</summary>
public enum SwingvaleQualityType
{
    /// <summary>The given graphics level and all better ones. Better levels have lower numbers.</summary>
    Below,

    /// <summary>The given graphics level and all worse ones. Worse levels have higher numbers.</summary>
    Above,

    /// <summary>Only the given graphics level.</summary>
    Select,
}

/// <summary>Hides its object at some graphics levels. The level is only checked when the object is first shown.</summary>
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
