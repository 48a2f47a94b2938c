using Engine;

/// <summary>
/// The graphics levels at which an object is shown. Better levels have lower numbers. Below stands for a level and all better
/// ones, Above for a level and all worse ones, and Select for a single level.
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
