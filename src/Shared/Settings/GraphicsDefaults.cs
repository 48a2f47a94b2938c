/// <summary>Selects the default graphics quality for a computer.</summary>
public static class GraphicsDefaults
{
    /// <summary>The suffix of the device model that identifies a computer with a graphics card.</summary>
    public const string GraphicsCardSuffix = " with a graphics card";

    public static GraphicsOption GetDefault(string deviceModel) =>
        deviceModel.EndsWith(GraphicsCardSuffix, StringComparison.Ordinal) ? GraphicsOption.High : GraphicsOption.Medium;
}
