using System.Numerics;
using Engine;

/// <summary>Points that stand written in the park, in the figures of the display.</summary>
static class FieldPoints
{
    /// <summary>Share of a figure's width from one to the next.</summary>
    const float Spacing = 0.8f;

    /// <summary>The sprites of "+600".</summary>
    public static string[] FiguresOf(int points) =>
        [.. $"+{points:n0}".Select(static sign => $"number{SpriteText.NameOf(sign)}")];

    /// <param name="middle">Of all figures, which stand side by side.</param>
    /// <param name="along">Where the line goes, a metre long.</param>
    /// <param name="up">As long as figures are high.</param>
    public static void Draw(View view, IReadOnlyList<string> figures, Vector3 middle, Vector3 along, Vector3 up)
    {
        var height = up.Length();
        var width = 0f;
        for (var i = 0; i < figures.Count; i++)
            width += WidthOf(figures[i], height) * Spacing;
        var left = -width / 2;
        for (var i = 0; i < figures.Count; i++)
        {
            if (App.Current.Assets.FindSprite(figures[i]) is not { } sprite)
                continue;
            width = WidthOf(figures[i], height);
            view.Quads.Add(sprite, middle + (along * (left + (width * Spacing / 2))), along * width, up, Color.White);
            left += width * Spacing;
        }
    }

    static float WidthOf(string figure, float height) =>
        App.Current.Assets.FindSprite(figure) is { } sprite ? height * sprite.Size.X / sprite.Size.Y : 0;
}
