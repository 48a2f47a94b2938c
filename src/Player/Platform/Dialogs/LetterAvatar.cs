using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>A round badge with the first letter of a player's name, for accounts without a photo.</summary>
public sealed class LetterAvatar : Component
{
    public required Label LetterLabel { get; init; }

    public void Show(string name) => LetterLabel.Text = StringInfo.GetNextTextElement(name);
}

static class LetterAvatarExtensions
{
    extension(SceneObject parent)
    {
        /// <param name="color">The colour of the badge: "rival" or "tangerine".</param>
        public LetterAvatar LetterAvatar(string name, float x, float y, float size, string color = "rival")
        {
            var ring = parent.Sprite(name, "photo_ring_" + color, x, y, size, size);
            var background = ring.Sprite("Ground", "circle_white", 0, 0, size * 0.875f, size * 0.875f);
            background.Color = color == "rival" ? Palette.Opponent : Palette.Tangerine;
            return ring.Attach(
                new LetterAvatar { LetterLabel = ring.Label("Letter", 0, 2, size * 0.7f, Style.Outlined(size * 0.54f)) });
        }
    }
}
