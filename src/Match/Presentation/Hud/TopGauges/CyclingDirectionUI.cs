using System.Numerics;
using Engine;

/// <summary>A small map of the field. It shows in which directions a player has hit home runs.</summary>
public sealed class CyclingDirectionUI : Component
{
    public static readonly string[] Sprites = ["field_left", "field_centre", "field_right"];

    /// <summary>Scale to which a part of the map grows for a moment when it is marked or highlighted.</summary>
    const float Swell = 1.2f;

    readonly bool[] isMarked = new bool[Sprites.Length];
    int called = -1;

    public required Image[] Dir { get; init; }

    /// <summary>The icon of a reward, shown on the highlighted part of the field. Null if the map shows no rewards.</summary>
    public Image? RewardIcon { get; init; }

    public void ResetMarks()
    {
        Array.Clear(isMarked);
        Show();
    }

    public void Set(PredictedHomerunArea area) => Mark((int)area);

    /// <summary>Highlights the part of the field to which the next home run should go.</summary>
    public void HighlightArea(PredictedHomerunArea area)
    {
        called = (int)area;
        Show();
        Dir[called].Pop(Swell, 0.3f);
    }

    public void EndHighlight()
    {
        called = -1;
        Show();
    }

    /// <summary>Marks the given parts of the field and clears all other parts.</summary>
    public void Set(IReadOnlyList<bool> areas)
    {
        ResetMarks();
        for (var area = 0; area < Math.Min(areas.Count, Dir.Length); area++)
        {
            if (areas[area])
                Mark(area);
        }
    }

    void Mark(int area)
    {
        isMarked[area] = true;
        if (called == area && RewardIcon is null) // a part with a reward stays highlighted until the reward is paid
            called = -1;
        Show();
        Dir[area].Pop(Swell, 0.3f);
    }

    void Show()
    {
        for (var area = 0; area < Dir.Length; area++)
            Dir[area].SpriteName = Sprites[area] + (area == called ? "_called" : isMarked[area] ? "_on" : "_off");
        if (RewardIcon is null)
            return;
        RewardIcon.SetActive(called >= 0);
        if (called >= 0)
            RewardIcon.LocalPosition = FieldMapLayout.GetMiddle(called, Dir[called].Width);
    }
}

static class FieldMapLayout
{
    const float Ratio = 52f / 72;

    public static Vector3 GetMiddle(int area, float width) =>
        new((area - 1) * width * 0.28f, area == 1 ? width * 0.15f : width * 0.08f, 0);

    extension(SceneObject parent)
    {
        /// <param name="prize">The sprite of the reward, or null if there is no reward.</param>
        public CyclingDirectionUI FieldMap(string name, float x, float y, float width, string? prize = null)
        {
            var map = parent.Group(name, x, y, width, width * Ratio);
            map.Sprite("Ground", "field_ground", 0, 0, width, width * Ratio);
            return map.Attach(new CyclingDirectionUI
            {
                Dir = [.. CyclingDirectionUI.Sprites.Select(Part)],
                RewardIcon = prize is null ? null : map.Sprite("Prize", prize, 0, 0, width * 0.46f, width * 0.46f),
            });

            // Adds a third of the field. Its pivot is in the middle of the map's lower edge, so that it grows from this point.
            Image Part(string sprite)
            {
                var part = map.Sprite(sprite, sprite + "_off", 0, -width * Ratio / 2, width, width * Ratio);
                part.Pivot = new Vector2(0.5f, 0);
                return part;
            }
        }
    }
}
