/// <summary>The vertical layout of a cup match's result: positions of title, panel and text, and the panel's height.</summary>
public readonly record struct CupResultLayout(float Title, float Panel, float Height, float Words = -4)
{
    /// <summary>The layout for a victory in a cup. The picture of the cup fills the upper half of the screen.</summary>
    public static CupResultLayout BelowCup => new(60, -146, 280);

    /// <summary>The layout for a victory without a final match. The cup is shown in place of an opponent.</summary>
    public static CupResultLayout BesideCup => new(212, -24, 280);

    /// <summary>The layout for a draw in the final, after which both players share the prize.</summary>
    public static CupResultLayout BelowSharedCup => new(162, -109, 372);

    /// <summary>The layout for a victory in the first of two rounds.</summary>
    public static CupResultLayout BelowRoundsWithPrize => new(228, -79, 372);

    /// <summary>The layout for a match without a prize.</summary>
    public static CupResultLayout BelowRounds => new(228, -79, 384, Words: -131);

    /// <summary>Vertical position of the exit button, between the panel and the players' name plates.</summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 84, -372);
}
