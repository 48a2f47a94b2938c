using Engine;
using Swingvale;

/// <summary>A line that tells how many cards of a high grade are in a box.</summary>
public sealed class GradeTile : Component
{
    /// <summary>From one line to the next.</summary>
    public const float Step = 62, Height = 54;

    /// <summary>Amounts end below each other, this far from the middle.</summary>
    public const float AmountEnd = 216;

    const float Width = 464, GradeX = -164;

    public required CardBack Card { get; init; }
    public required Label Count { get; init; }
    public required Label Grade { get; init; }

    /// <summary>After the grade: cards on top from the league, or how likely the grade is.</summary>
    public required Label Extra { get; init; }

    public void Set(GradeType grade, int count, int bonus)
    {
        Card.Set(grade);
        Count.Text = $"×{count:n0}";
        Grade.ShowGrade((int)grade);
        Extra.Show(SysMessageType.Box_LeagueAddCard, bonus);
        Extra.Parent!.SetActive(bonus > 0);
    }

    /// <param name="text">How likely a card of this grade is.</param>
    public void SetChance(SysMessageType text)
    {
        Extra.Show(text);
        Extra.Parent!.Show();
    }

    internal static GradeTile Build(Widget parent, string name, float y)
    {
        var line = parent.Strip(name, 0, y, Width, Height);
        var card = CardBack.Build(line);
        card.Owner.LocalPosition = new(-199, 0, 0);
        card.Owner.LocalEuler = new(0, 0, 6);
        card.Owner.LocalScale = new(0.118f);
        var grade = line.GradeTag(GradeX, 0);
        var extra = line.Tag("Extra", 0, 0, 142, color: "mint", tilt: 0);
        extra.Style = extra.Style with { SmallestShare = 0.8f };
        var (tag, more) = ((Widget)grade.Parent!, (Widget)extra.Parent!);
        foreach (var part in (ReadOnlySpan<Widget>)[tag, more])
            part.Get<Snug>()!.Changed += () => more.LocalPosition = new(GradeX + tag.Width + 12 + more.Width / 2, 0, 0);
        return line.Attach(new GradeTile
        {
            Card = card,
            Count = line.Label("Count", AmountEnd, 0, 78, Style.Heavy(26, Palette.Ink), "", TextAlign.Right),
            Grade = grade,
            Extra = extra,
        });
    }
}
