using Engine;
using Swingvale;

/// <summary>How many cards of a high grade are in a box.</summary>
public sealed class GradeTile : Component
{
    static readonly string[] colours = ["stone", "mint", "sky", "tangerine", "sun"];

    public required Image Back { get; init; }
    public required CardBack Card { get; init; }
    public required Label Count { get; init; }
    public required Label Grade { get; init; }

    /// <summary>Hangs over the corner: cards on top from the league, or how likely the grade is.</summary>
    public required Label Extra { get; init; }

    public void Set(GradeType grade, int count, int bonus)
    {
        Owner.Show();
        Back.SpriteName = "tile_" + colours[Math.Clamp((int)grade, 1, colours.Length) - 1];
        Card.Set(grade);
        Count.Text = $"×{count:n0}";
        Grade.Show(Grades.TextOf((int)grade));
        Extra.Parent!.SetActive(bonus > 0);
        Extra.Text = $"+{bonus:n0}";
    }

    /// <param name="text">How likely a card of this grade is.</param>
    public void SetChance(SysMessageType text)
    {
        Extra.Parent!.Show();
        Extra.Show(text);
    }

    internal static GradeTile Build(Widget parent, string name, float x, float y)
    {
        var tile = parent.Tile(name, x, y, 208, 104);
        var card = CardBack.Build(tile);
        card.Owner.LocalPosition = new(-66, 6, 0);
        card.Owner.LocalScale = new(0.2f);
        return tile.Attach(new GradeTile
        {
            Back = tile,
            Card = card,
            Count = tile.Label("Count", 34, 20, 130, Style.Lined(36)),
            Grade = tile.Label("Grade", 34, -18, 132, Style.Lined(22) with { SmallestShare = 0.65f }),
            Extra = tile.Tag("Extra", -50, 52, 210, tilt: 4),
        });
    }
}
