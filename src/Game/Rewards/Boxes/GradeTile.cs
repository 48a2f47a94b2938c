using Engine;
using Swingvale;

/// <summary>A line that tells how many cards of a high grade are in a box.</summary>
public sealed class GradeTile : Component
{
    /// <summary>From one line to the next.</summary>
    public const float Step = 72;

    /// <summary>Amounts end below each other, this far from the middle.</summary>
    public const float AmountEnd = 216;

    const float Width = 464, Height = 64, GradeX = -158;

    public required CardBack Card { get; init; }
    public required Label Count { get; init; }
    public required Label Grade { get; init; }

    /// <summary>Before the count: cards on top from the league, or how likely the grade is.</summary>
    public required Label Extra { get; init; }

    public void Set(GradeType grade, int count, int bonus)
    {
        Card.Set(grade);
        Count.Text = $"×{count:n0}";
        Grade.ShowGrade((int)grade);
        Extra.Show(SysMessageType.Box_LeagueAddCard, bonus);
        Extra.SetActive(bonus > 0);
    }

    /// <param name="text">How likely a card of this grade is.</param>
    public void SetChance(SysMessageType text)
    {
        Extra.Show(text);
        Extra.Show();
    }

    internal static GradeTile Build(Widget parent, string name, float y)
    {
        var line = parent.Strip(name, 0, y, Width, Height);
        var card = CardBack.Build(line);
        card.Owner.LocalPosition = new(-196, 0, 0);
        card.Owner.LocalEuler = new(0, 0, 6);
        card.Owner.LocalScale = new(0.14f);
        var amounts = line.Group("Amounts", AmountEnd / 2, 0, AmountEnd, Height);
        amounts.Attach(new LineUp { Gap = 12, Align = TextAlign.Right });
        return line.Attach(new GradeTile
        {
            Card = card,
            Grade = line.GradeTag(GradeX, 0),
            Extra = amounts.Label("Extra", 0, 0, 0, Style.Heavy(19, Palette.WallGreen)),
            Count = amounts.Label("Count", 0, 0, 0, Style.Heavy(36, Palette.Ink)),
        });
    }
}
