using System.Numerics;
using Engine;

public enum NUMBER_ALIGN { CENTER, LEFT, RIGHT }

/// <summary>Base class of texts whose characters are sprites, which are placed side by side.</summary>
public abstract class SpriteText(string name, float x, float y) : Widget(name, x, y)
{
    readonly Dictionary<char, SpriteImage?> sprites = [];
    char[] shown = new char[16];
    int count;
    string image = "number$";

    /// <summary>The name of the sprites, such as "number$". "$" is replaced by the name of each character.</summary>
    public string ImageStr
    {
        get => image;
        set
        {
            image = value;
            sprites.Clear();
        }
    }

    /// <summary>The distance between the left edges of two characters. If negative, it depends on their widths.</summary>
    public float Gab { get; set; } = -1;

    public float GabRate { get; set; } = 1;
    public NUMBER_ALIGN Align { get; set; }

    public ReadOnlySpan<char> CurrentText => shown.AsSpan(0, count);

    public float GetWidth()
    {
        var width = 0f;
        foreach (var character in CurrentText)
            width += AdvanceOf(character);
        return Gab > 0 && count > 0 ? width + (Find(CurrentText[0])?.Size.X ?? 0) - Gab : width;
    }

    protected void Write(ReadOnlySpan<char> text)
    {
        if (shown.Length < text.Length)
            shown = new char[text.Length * 2];
        text.CopyTo(shown);
        count = text.Length;
    }

    protected override void Paint(in WidgetCanvas brush)
    {
        var x = Align switch { NUMBER_ALIGN.LEFT => 0, NUMBER_ALIGN.RIGHT => -GetWidth(), _ => -GetWidth() / 2 };
        foreach (var character in CurrentText)
        {
            if (Find(character) is { } sprite)
            {
                brush.Use(sprite.Picture);
                var half = sprite.Size.Y / 2;
                brush.Quad(sprite.Around(new Vector4(x, -half, x + sprite.Size.X, half)), sprite.Uv, Color);
            }
            x += AdvanceOf(character);
        }
    }

    float AdvanceOf(char character) => Gab >= 0 ? Gab : (Find(character)?.Size.X ?? 0) * GabRate;

    SpriteImage? Find(char character)
    {
        if (!sprites.TryGetValue(character, out var sprite))
            sprites[character] = sprite = App.Current.Assets.FindSprite(image.Replace("$", GetSpriteName(character)));
        return sprite;
    }

    /// <summary>Returns the part of a sprite's name that stands for a character, such as "_plus" for "+".</summary>
    public static string GetSpriteName(char character) => character switch
    {
        '+' => "_plus",
        '-' => "_minus",
        ',' => "_comma",
        ':' => "_2p",
        '.' => "_point",
        'x' => "_x",
        '%' => "_percent",
        '#' => "_rank",
        '/' => "_slash",
        _ => character.ToString(),
    };
}
