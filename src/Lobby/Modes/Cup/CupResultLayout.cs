/// <summary>The vertical layout of a cup match's result: positions of title, panel and text, and the panel's height.</summary>
public readonly record struct CupResultLayout(float Title, float Panel, float Height, float Words = -4)
{
    /// <summary>The layout after the player has won the cup. The picture of the cup is above the title.</summary>
    public static CupResultLayout BelowCup => new(60, -146, 280);

    /// <summary>The layout after a cup was won because no opponent was left. The cup is shown in the opponent's place.</summary>
    public static CupResultLayout BesideCup => new(212, -24, 280);

    /// <summary>The layout for a draw in the final, after which both players share the prize.</summary>
    public static CupResultLayout BelowSharedCup => new(162, -109, 372);

    /// <summary>The layout after a victory in the first of a cup's two rounds. The player's progress is at the top.</summary>
    public static CupResultLayout BelowRoundsWithPrize => new(228, -79, 372);

    /// <summary>The layout after matches without a prize. The player's progress is at the top.</summary>
    public static CupResultLayout BelowRounds => new(228, -79, 384, Words: -131);

    /// <summary>Vertical position of the button below the panel.</summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 84, -372);
}
