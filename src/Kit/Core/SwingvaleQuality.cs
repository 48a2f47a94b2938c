using Engine;

/// <summary>The graphics levels at which an object is shown, relative to a given level.</summary>
public enum SwingvaleQualityType
{
    /// <summary>The object is shown at the given level and all better ones, which have lower numbers.</summary>
    Below,

    /// <summary>The object is shown at the given level and all worse ones, which have higher numbers.</summary>
    Above,

    /// <summary>The object is only shown at the given level.</summary>
    Select,
}

/// <summary>Hides its object at some graphics levels. The level is only checked when the object is created.</summary>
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
