/// <summary>Which quality a machine begins with, until its player chooses.</summary>
public static class GraphicsRules
{
    /// <summary>Ends the model of machines that don't draw with their processor.</summary>
    public const string CardMark = " with a graphics card";

    public static GraphicsOption Suggest(string deviceModel) =>
        deviceModel.EndsWith(CardMark, StringComparison.Ordinal) ? GraphicsOption.High : GraphicsOption.Medium;
}
