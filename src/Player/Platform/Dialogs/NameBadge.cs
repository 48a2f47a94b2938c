using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Stands for an account whose photo nobody knows: the first letter of its name, as large as a photo.</summary>
public sealed class NameBadge : Component
{
    public required Label Letter { get; init; }

    public void Show(string name) => Letter.Text = StringInfo.GetNextTextElement(name);
}

static class KitNameBadges
{
    extension(SceneObject parent)
    {
        /// <param name="color">As that of a photo's ring.</param>
        public NameBadge NameBadge(string name, float x, float y, float size, string color = "rival")
        {
            var ring = parent.Sprite(name, "photo_ring_" + color, x, y, size, size);
            var ground = ring.Sprite("Ground", "circle_white", 0, 0, size * 0.875f, size * 0.875f);
            ground.Color = color == "rival" ? Palette.Rival : Palette.Tangerine;
            return ring.Attach(new NameBadge { Letter = ring.Label("Letter", 0, 2, size * 0.7f, Style.Lined(size * 0.54f)) });
        }
    }
}
