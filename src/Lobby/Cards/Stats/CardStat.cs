/// <summary>One thing that a card does at a certain level: a line of its details.</summary>
public sealed record CardStat(string Icon, string Title)
{
    public string Tooltip { get; init; } = "";

    public double Amount { get; init; }

    /// <summary>How the amount is written, such as "+{0}%".</summary>
    public string Format { get; init; } = "{0}";

    /// <summary>Instead of an amount: a skill that a higher level will open.</summary>
    public string Note { get; init; } = "";

    /// <summary>A skill that comes with the card, not an ability.</summary>
    public bool IsSkill { get; init; }

    /// <summary>The level of a skill; 0 for what has none of its own.</summary>
    public int Level { get; init; }

    /// <summary>Cells of the strike zone, from 1 on, that it works in.</summary>
    public IReadOnlyList<int> HotZones { get; init; } = [];

    /// <summary>A higher level adds to the amount; otherwise a new one takes its place.</summary>
    public bool IsSum { get; init; }

    /// <summary>It is the same at all levels.</summary>
    public bool IsFixed { get; init; }

    /// <summary>The card doesn't help with it.</summary>
    public bool IsNothing => Amount <= 0 && Note.Length == 0;

    public string Value => Note.Length > 0 ? Note : Write(Amount);

    public bool IsBelow(CardStat next) => Amount < next.Amount || (Note.Length > 0 && next.Note.Length == 0);

    /// <summary>
    /// What another level brings: "+3", or the new value, which stands behind an arrow; empty when nothing changes.
    /// </summary>
    public string RiseTo(CardStat next)
    {
        if (Note.Length > 0 || Amount >= next.Amount)
            return "";
        if (!IsSum)
            return "→ " + next.Value;
        var rise = Write(next.Amount - Amount);
        return rise[0] is '+' or '-' ? rise : "+" + rise;
    }

    /// <summary>At most two decimals, and none that say nothing.</summary>
    string Write(double amount) =>
        StringUTIL.Format(Format, Math.Round(amount, 2, MidpointRounding.AwayFromZero).ToString("0.##"));
}
