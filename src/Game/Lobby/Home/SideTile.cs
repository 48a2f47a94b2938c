using Engine;

/// <summary>
/// A small tile at the home page's edge: a picture, how far it is, a word below, and a badge while something waits.
/// </summary>
public sealed class SideTile : Component
{
    public const float Width = 126, Height = 100;

    public required Button Button { get; init; }
    public required Image Picture { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>Its frame hides while nothing waits.</summary>
    public required Label Notice { get; init; }
}

public static class KitSideTiles
{
    extension(SceneObject parent)
    {
        /// <param name="picture">A sprite.</param>
        public SideTile SideTile(string name, float x, float y, string picture, SysMessageType word)
        {
            var button = parent.TileButton(name, x, y, global::SideTile.Width, global::SideTile.Height, "tile_cream");
            var image = button.Content.Sprite("Picture", picture, 0, 18, 58, 58);
            var notice = button.Content.Badge("Notice", 57, 42);
            notice.Parent!.Hide();
            button.Group("Below", 0, -72).Label("Word", 0, 0, 128, Style.Lined(20) with { SmallestShare = 0.75f }, word);
            return button.Attach(new SideTile
            {
                Button = button,
                Picture = image,
                Gauge = button.Content.Gauge("Gauge", 0, -27, 112, "L", "sun"),
                Notice = notice,
            });
        }
    }
}
