using Engine;
using Swingvale;

/// <summary>How many cards of a high grade are in a box. It lies flat, so that nobody takes it for a button.</summary>
public sealed class GradeTile : Component
{
    public required CardBack Card { get; init; }

    /// <summary>Count and grade.</summary>
    public required Widget Words { get; init; }
    public required Label Count { get; init; }
    public required Label Grade { get; init; }

    /// <summary>Below them: cards on top from the league, or how likely the grade is.</summary>
    public required Label Extra { get; init; }

    public void Set(GradeType grade, int count, int bonus)
    {
        Owner.Show();
        Card.Set(grade);
        Count.Text = $"×{count:n0}";
        Grade.ShowGrade((int)grade);
        Extra.Show(SysMessageType.Box_LeagueAddCard, bonus);
        ShowExtra(bonus > 0);
    }

    /// <param name="text">How likely a card of this grade is.</param>
    public void SetChance(SysMessageType text)
    {
        Extra.Show(text);
        ShowExtra(true);
    }

    /// <summary>The words above make room for it.</summary>
    void ShowExtra(bool isShown)
    {
        Extra.Parent!.SetActive(isShown);
        Words.LocalPosition = new(36, isShown ? 20 : 2, 0);
        Words.LocalScale = new(isShown ? 0.8f : 1);
    }

    static Label BuildExtra(Widget tile)
    {
        var words = tile.Tag("Extra", 36, -35, 166, color: "mint", tilt: 0);
        words.Style = words.Style with { SmallestShare = 0.75f };
        words.Parent!.LocalScale = new(0.86f);
        return words;
    }

    internal static GradeTile Build(Widget parent, string name, float x, float y)
    {
        var tile = parent.Sprite(name, "box_small_white", x, y, 224, 112);
        var card = CardBack.Build(tile);
        card.Owner.LocalPosition = new(-74, 6, 0);
        card.Owner.LocalScale = new(0.2f);
        var words = tile.Group("Words");
        return tile.Attach(new GradeTile
        {
            Card = card,
            Words = words,
            Count = words.Label("Count", 0, 25, 138, Style.Heavy(34, Palette.Ink)),
            Grade = words.Framed("Grade", 0, -20, 90, 34, "c_grade_back_normal", 116, 26, Style.Lined(18)),
            Extra = BuildExtra(tile),
        });
    }
}
