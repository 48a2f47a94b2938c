using Engine;

/// <summary>Shown in place of an empty list, with a picture and a text.</summary>
public sealed class EmptyListPlaceholder : Component
{
    public const string Cup = "Texture/Cup/Cup_Masters";

    public required CroppedPicture View { get; init; }
    public required Widget Example { get; init; }
    public required Label CaptionLabel { get; init; }

    protected override void OnCreated() => View.Show(PicturePathExtensions.GetPicture("Harbor"));
}

public static class EmptyListPlaceholderExtensions
{
    const float Width = 560, Height = 290, Edge = 16, HostSize = 262;

    extension(SceneObject parent)
    {
        /// <summary>Adds a hidden placeholder, which shows a pitcher and an example of what the list can contain.</summary>
        /// <param name="host">The name of the pitcher.</param>
        /// <param name="example">The name of the example's sprite, or the path of its picture, which gets a shadow.</param>
        public EmptyListPlaceholder EmptyListPlaceholder(
            string name, float x, float y, string host, string example, float size)
        {
            var group = parent.Group(name, x, y);
            var card = group.SmallPanel("Card", 0, 56, Width + Edge * 2, Height + Edge * 2, "white");
            card.LocalEuler = new(0, 0, 1.5f);
            var view = card.CroppedPicture("View", 0, 4, Width, Height);
            view.Owner.Sprite("Host", "", -150, view.GetFigureY(HostSize), HostSize, HostSize)
                .Attach(new LazyLoadedPicture("Texture/OpponentView/P_" + host));
            view.Outline.MoveToFront();
            card.Sprite("Glow", "glow", 116, 10, 330, 330).Color = Palette.Cream.Fade(0.8f);
            var picture = card.Group("Thing", 120, 10);
            if (example.Contains('/'))
            {
                const float ground = -126;
                picture.Sprite("Shadow", "ground_shadow", 0, ground, size, 56).WithColor(Palette.Ink);
                picture.Sprite("Picture", "", 0, ground + size * 0.41f, size, size).Attach(new LazyLoadedPicture(example));
            }
            else
            {
                picture.Sprite("Picture", example, 0, 0, size, size);
            }
            group.Hide();
            return group.Attach(new EmptyListPlaceholder
            {
                View = view,
                Example = picture,
                CaptionLabel = group.Label("Words", 0, -148, 680, Style.Bold(27, Palette.Ink), "", lines: 2),
            });
        }
    }
}
