using Engine;
using Swingvale;

/// <summary>A row that shows how many cards of one grade are in a box.</summary>
public sealed class BoxCardCountRow : Component
{
    public const float Step = 62, Height = 54;

    /// <summary>Right end of the amount, measured from the centre of the row.</summary>
    public const float AmountEnd = 216;

    const float Width = 464, GradeX = -164, CountWidth = 78;

    public required CardBack Card { get; init; }
    public required Label Count { get; init; }
    public required Label Grade { get; init; }

    /// <summary>The extra cards for the player's league. Some boxes in the shop show the chance of a card instead.</summary>
    public required Label ExtraCardsLabel { get; init; }

    public void Set(GradeType grade, int count, int bonus)
    {
        Card.Set(grade);
        Count.Text = $"×{count:n0}";
        Grade.ShowGrade((int)grade);
        ExtraCardsLabel.Show(SysMessageType.Box_LeagueAddCard, bonus);
        ExtraCardsLabel.SetActive(bonus > 0);
    }

    public void SetChance(SysMessageType text)
    {
        ExtraCardsLabel.Show(text);
        ExtraCardsLabel.Show();
    }

    internal static BoxCardCountRow Build(Widget parent, string name, float y)
    {
        const float gap = 12;
        var line = parent.RowBackground(name, 0, y, Width, Height);
        var card = CardBack.Build(line);
        card.Owner.LocalPosition = new(-199, 0, 0);
        card.Owner.LocalEuler = new(0, 0, 6);
        card.Owner.LocalScale = new(0.118f);
        return line.Attach(new BoxCardCountRow
        {
            Card = card,
            Count = line.Label("Count", AmountEnd, 0, CountWidth, Style.Bold(26, Palette.Ink), "", TextAlign.Right),
            Grade = line.GradeTag(GradeX, 0),
            ExtraCardsLabel = line.Label(
                "Extra", AmountEnd - CountWidth - gap, 0, 142, Style.Bold(19, Palette.WallGreen) with { MinScale = 0.7f },
                "", TextAlign.Right),
        });
    }
}
