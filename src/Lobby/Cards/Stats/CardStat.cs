/// <summary>A stat or skill of a card at a certain level, as shown in the card's details.</summary>
public sealed record CardStat(string Icon, string Title)
{
    public string Tooltip { get; init; } = "";

    public double Amount { get; init; }

    /// <summary>The format of the amount, such as "+{0}%".</summary>
    public string Format { get; init; } = "{0}";

    /// <summary>A text that replaces the amount if a skill isn't unlocked yet.</summary>
    public string Note { get; init; } = "";

    public bool IsSkill { get; init; }

    /// <summary>The level of a batter's or an item's skill. 0 for locked skills and for stats that aren't skills.</summary>
    public int Level { get; init; }

    /// <summary>The parts of the strike zone in which a skill works, numbered from 1.</summary>
    public IReadOnlyList<int> HotZones { get; init; } = [];

    /// <summary>Whether the change at the next level is shown as a gain, such as "+3", instead of the new value.</summary>
    public bool IsAdditive { get; init; }

    /// <summary>Whether the value is the same at all levels.</summary>
    public bool IsFixed { get; init; }

    /// <summary>Whether the card doesn't affect this stat.</summary>
    public bool IsEmpty => Amount <= 0 && Note.Length == 0;

    public string Value => Note.Length > 0 ? Note : FormatAmount(Amount);

    public bool IsBelow(CardStat next) => Amount < next.Amount || (Note.Length > 0 && next.Note.Length == 0);

    /// <summary>Returns the change at a higher level as text, such as "+3" or "→ 5%". Can be empty.</summary>
    public string FormatGain(CardStat next)
    {
        if (Note.Length > 0 || Amount >= next.Amount)
            return "";
        if (!IsAdditive)
            return "→ " + next.Value;
        var gain = FormatAmount(next.Amount - Amount);
        return gain[0] is '+' or '-' ? gain : "+" + gain;
    }

    string FormatAmount(double amount) =>
        StringUTIL.Format(Format, Math.Round(amount, 2, MidpointRounding.AwayFromZero).ToString("0.##"));
}
