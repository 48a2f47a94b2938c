/// <summary>The vertical layout of a cup match's result: positions of title, panel and text, and the panel's height.</summary>
public readonly record struct CupResultLayout(float Title, float Panel, float Height, float Words = -4)
{
    /// <summary>For a cup that was won. The cup fills the upper half of the screen.</summary>
    public static CupResultLayout BelowCup => new(60, -146, 280);

    /// <summary>For a cup that was won without a final. The cup stands in place of the opponent.</summary>
    public static CupResultLayout BesideCup => new(212, -24, 280);

    /// <summary>For a shared cup, which is smaller, because the panel needs more space to explain the prize.</summary>
    public static CupResultLayout BelowSharedCup => new(162, -109, 372);

    /// <summary>For a victory in the first of two rounds, with the progress above the title.</summary>
    public static CupResultLayout BelowRoundsWithPrize => new(228, -79, 372);

    /// <summary>For matches without a prize, with the progress above the title and the explanation below the records.</summary>
    public static CupResultLayout BelowRounds => new(228, -79, 384, Words: -131);

    /// <summary>Vertical position of the exit button, between the panel and the players' name plates.</summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 84, -372);
}
