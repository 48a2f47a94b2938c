using System.Numerics;
using Engine;

/// <summary>The tile of a slot for reward boxes, with the box, or with a hint on how to get one.</summary>
public sealed class BoxTile : Component
{
    public const float DropTime = 0.4f;

    /// <summary>Vertical position of the box's picture, relative to the tile's centre.</summary>
    public const float ArtY = 10;

    const float DropHeight = 160;

    public required Button Button { get; init; }
    public required Image Art { get; init; }
    public required Image Strip { get; init; }

    /// <summary>An icon to the left of the text, such as a clock.</summary>
    public required Image Sign { get; init; }
    public required Label CaptionLabel { get; init; }

    /// <summary>The hint in an empty slot that says how to get a box.</summary>
    public required Label Empty { get; init; }

    /// <summary>The grey picture of a box in an empty slot.</summary>
    public required Widget Shade { get; init; }

    /// <param name="stripColor">
    /// "mint" if the box can be opened, "sun" if its countdown can be started, "night" while the countdown is running, "stone"
    /// while the countdown of another box is running.
    /// </param>
    /// <param name="sign">The icon to the left of the text, or an empty string for none.</param>
    public void Set(string picture, string stripColor, string sign = "")
    {
        const float signRoom = 24, room = 110;
        var ink = stripColor is "sun" or "stone" ? Palette.Ink : Color.White;
        (Sign.SpriteName, Sign.Color) = (sign, ink);
        CaptionLabel.Style = CaptionLabel.Style.WithColor(ink);
        CaptionLabel.Width = sign.Length > 0 ? room - signRoom : room;
        CaptionLabel.LocalPosition = CaptionLabel.LocalPosition with { X = sign.Length > 0 ? signRoom / 2 : 0 };
        Button.Face.Sprite = "tile_cream";
        Art.SetPicture(picture);
        Art.Show();
        Strip.Show();
        Strip.SpriteName = "tag_" + stripColor;
        Empty.Hide();
        Shade.Hide();
    }

    public void SetEmpty(bool hasWords = true)
    {
        Button.Face.Sprite = "box_place_empty";
        Art.Hide();
        Strip.Hide();
        Empty.SetActive(hasWords);
        Shade.Show();
        Shade.Alpha = hasWords ? 0.14f : 0.3f;
    }

    public void Drop()
    {
        var home = Art.LocalPosition;
        Art.Animate(DropTime, share => Art.LocalPosition = home + new Vector3(0, DropHeight * (1 - share), 0))
            .With(Ease.BounceOut);
    }
}

public static class BoxTileExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Creates a slot for a reward box on the lobby's home page.</summary>
        public BoxTile BoxTile(string name, float x, float y)
        {
            var button = parent.TileButton(name, x, y, 148, 130, "box_place_empty");
            var face = button.Content;
            var strip = face.Sprite("Strip", "tag_night", 0, -44, 124, 32);
            var sign = strip.Sprite("Sign", "", -46, 0, 20, 20);
            var shade = face.Sprite("Shade", "menu_gifts", 0, 4, 76, 76);
            shade.IsGrey = true;
            return button.Attach(new BoxTile
            {
                Button = button,
                Art = face.Sprite("Art", "", 0, global::BoxTile.ArtY, 94, 94),
                Strip = strip,
                Sign = sign,
                Shade = shade,
                CaptionLabel = strip.Label("Words", 0, 0, 0, Style.Outlined(17) with { MinScale = 0.62f }),
                Empty = face.Label("Empty", 0, 2, 102, Style.Bold(16, Palette.Ink), SysMessageType.Box_EmptySlot, lines: 3),
            });
        }
    }
}
