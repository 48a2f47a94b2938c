/// <summary>Selects the default graphics quality for a computer.</summary>
public static class GraphicsRules
{
    /// <summary>The end of the device model on computers with a graphics card.</summary>
    public const string CardMark = " with a graphics card";

    public static GraphicsOption Suggest(string deviceModel) =>
        deviceModel.EndsWith(CardMark, StringComparison.Ordinal) ? GraphicsOption.High : GraphicsOption.Medium;
}
