using System.Numerics;
using Engine;

/// <summary>A badge with the level of a card. It is a disc, or a star for the highest level.</summary>
public sealed class LevelBadge : Component
{
    const float StarShare = 1.35f;

    public required Image Background { get; init; }
    public required Label Level { get; init; }

    /// <summary>Diameter of the round badge. At the highest level, a larger star replaces it.</summary>
    public required float Size { get; init; }

    public void Set(int level, bool isTop)
    {
        Owner.Show();
        Background.SpriteName = isTop ? "star_sun_L" : "level_disc";
        Background.Size = new Vector2(isTop ? Size * StarShare : Size);
        Level.Show(level);
    }
}

public static class LevelBadgeExtensions
{
    extension(SceneObject parent)
    {
        public LevelBadge LevelBadge(float x, float y, float size)
        {
            var ground = parent.Sprite("Disc", "level_disc", x, y, size, size);
            return ground.Attach(new LevelBadge
            {
                Background = ground,
                Level = ground.Label("Level", 0, 0, size * 0.84f, Style.Bold(size / 2, Palette.Ink)),
                Size = size,
            });
        }
    }
}
