using System.Numerics;
using Engine;

/// <summary>Draws a number of points in the ballpark, such as "+600".</summary>
static class FloatingScoreRenderer
{
    /// <summary>Distance from one digit to the next, as a share of a digit's width.</summary>
    const float Spacing = 0.8f;

    /// <summary>Returns the sprites for a number of points, such as "+600".</summary>
    public static string[] GetDigits(int points) =>
        [.. $"+{points:n0}".Select(static character => $"number{SpriteText.GetSpriteName(character)}")];

    /// <param name="middle">The centre of the text.</param>
    /// <param name="along">The direction of the text, with a length of one metre.</param>
    /// <param name="up">The upward direction, with the height of the digits as its length.</param>
    public static void Draw(View view, IReadOnlyList<string> digits, Vector3 middle, Vector3 along, Vector3 up)
    {
        var height = up.Length();
        var width = 0f;
        for (var i = 0; i < digits.Count; i++)
            width += WidthOf(digits[i], height) * Spacing;
        var left = -width / 2;
        for (var i = 0; i < digits.Count; i++)
        {
            if (App.Current.Assets.FindSprite(digits[i]) is not { } sprite)
                continue;
            width = WidthOf(digits[i], height);
            view.Quads.Add(sprite, middle + (along * (left + (width * Spacing / 2))), along * width, up, Color.White);
            left += width * Spacing;
        }
    }

    static float WidthOf(string digit, float height) =>
        App.Current.Assets.FindSprite(digit) is { } sprite ? height * sprite.Size.X / sprite.Size.Y : 0;
}
