using Engine;

/// <summary>
/// Whether an object is shown at a graphics level and all better ones (Below), at that level and all lower-quality ones (Above),
/// or at that level only (Select).
/// </summary>
public enum SwingvaleQualityType { Below, Above, Select }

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
