using Engine;

/// <summary>A small tile at the edge of the home page, with a picture, a progress bar, a caption and a badge.</summary>
public sealed class HomePageTile : Component
{
    public const float Width = 130, Height = 132;

    public required Button Button { get; init; }

    /// <summary>The area above the caption.</summary>
    public required Widget Content { get; init; }
    public required Image Picture { get; init; }
    public required Gauge Gauge { get; init; }

    public required Label Notice { get; init; }
}

public static class HomePageTileExtensions
{
    extension(SceneObject parent)
    {
        public HomePageTile HomePageTile(string name, float x, float y, string picture, SysMessageType caption)
        {
            var button = parent.TileButton(name, x, y, global::HomePageTile.Width, global::HomePageTile.Height, "tile_cream");
            var face = button.Content.Group("Face", 0, 17);
            var image = face.Sprite("Picture", picture, 0, 18, 58, 58);
            button.Content.Label("Word", 0, -44, 112, Style.Bold(18, Palette.Ink) with { MinScale = 0.75f }, caption);
            var notice = button.Content.Badge("Notice", 59, 58);
            notice.Parent!.Hide();
            return button.Attach(new HomePageTile
            {
                Button = button,
                Content = face,
                Picture = image,
                Gauge = face.Gauge("Gauge", 0, -27, 118, "L", "sun", height: 30),
                Notice = notice,
            });
        }
    }
}
