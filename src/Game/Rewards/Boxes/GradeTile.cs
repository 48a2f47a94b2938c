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
        Extra.Show(SysMessageType.Box_LeagueAddCard, bonus);
    }

    /// <param name="text">How likely a card of this grade is.</param>
    public void SetChance(SysMessageType text)
    {
        Extra.Parent!.Show();
        Extra.Show(text);
    }

    static Label BuildExtra(Widget tile)
    {
        var words = tile.Tag("Extra", 0, -58, 214, color: "mint", tilt: 0);
        words.Style = words.Style with { Size = 17, SmallestShare = 0.75f };
        return words;
    }

    internal static GradeTile Build(Widget parent, string name, float x, float y)
    {
        var tile = parent.Tile(name, x, y, 204, 104);
        var card = CardBack.Build(tile);
        card.Owner.LocalPosition = new(-66, 6, 0);
        card.Owner.LocalScale = new(0.2f);
        return tile.Attach(new GradeTile
        {
            Back = tile,
            Card = card,
            Count = tile.Label("Count", 34, 17, 130, Style.Lined(32)),
            Grade = tile.Label("Grade", 34, -21, 132, Style.Lined(20) with { SmallestShare = 0.65f }),
            Extra = BuildExtra(tile),
        });
    }
}
