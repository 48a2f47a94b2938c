using System.Numerics;
using Engine;

/// <summary>A tile for a record, a rank or a reward, with a picture, a value and a caption.</summary>
public sealed class StatisticTile : Component
{
    public required Image Picture { get; init; }
    public required Label Value { get; init; }
    public required Label CaptionLabel { get; init; }

    public Image Back => (Image)Owner;

    /// <summary>Shows a text instead of a value.</summary>
    public void ShowText(string sprite, float size, SysMessageType text)
    {
        Picture.SpriteName = sprite;
        Picture.Size = new Vector2(size);
        Picture.LocalPosition = new Vector3(0, 40, 0);
        Value.Hide();
        CaptionLabel.Show(text);
        CaptionLabel.Style = CaptionLabel.Style with { Size = 20, LineHeight = 1.5f };
        CaptionLabel.LocalPosition = new Vector3(0, -54, 0);
    }

    /// <summary>Shows a large picture with a name below it.</summary>
    public void ShowItem(string picture, string name)
    {
        Picture.SetPicture(picture);
        Picture.Size = new Vector2(176);
        Picture.LocalPosition = new Vector3(0, 24, 0);
        Value.Text = name;
        Value.LocalPosition = new Vector3(0, -68, 0);
        CaptionLabel.Hide();
    }

    public void Widen(float width)
    {
        const float shortLine = 170;
        Back.Width = width;
        Value.Width = width - 34;
        CaptionLabel.Width = Value.IsActiveSelf ? MathF.Min(Value.Width, shortLine) : Value.Width;
    }
}

public static class StatisticTileExtensions
{
    extension(SceneObject parent)
    {
        public StatisticTile HighlightTile(string name, float x, float y, float width, float height)
        {
            var tile = parent.Frame(name, x, y, width, height, "white", hasSeam: false);
            tile.AddChild(new StitchedBorder(Palette.ClayLight, 9, 16));
            return tile.Attach(new StatisticTile
            {
                Picture = tile.Sprite("Picture", "", 0, 50, 120, 103),
                Value = tile.Label("Value", 0, -14, width - 32, Style.Bold(26, Palette.Ink) with { MinScale = 0.6f }),
                CaptionLabel = tile.Label(
                    "Caption", 0, -61, width - 34,
                    Style.Bold(16, Palette.OpponentShade)
                        with
                    { MinScale = 0.8f, MinSingleLineScale = 0.95f, LineHeight = 1.35f },
                    "", lines: 2),
            });
        }
    }
}
