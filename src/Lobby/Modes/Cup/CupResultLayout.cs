/// <summary>Vertical positions in a cup match's result: title, panel (with its height), and text relative to the panel.</summary>
public readonly record struct CupResultLayout(float Title, float Panel, float Height, float Words = -4)
{
    /// <summary>The layout after the player has won the cup in a match. The picture of the cup is above the title.</summary>
    public static CupResultLayout BelowCup => new(60, -146, 280);

    /// <summary>The layout after a cup was won because no opponent was left. The cup is shown in the opponent's place.</summary>
    public static CupResultLayout BesideCup => new(212, -24, 280);

    /// <summary>The layout for a draw in the final, after which both players share the prize.</summary>
    public static CupResultLayout BelowSharedCup => new(162, -109, 372);

    /// <summary>The layout after the player has won the first of a cup's two rounds. The progress is at the top.</summary>
    public static CupResultLayout BelowRoundsWithPrize => new(228, -79, 372);

    /// <summary>The layout after matches before the final, and after a lost final. The player's progress is at the top.</summary>
    public static CupResultLayout BelowRounds => new(228, -79, 384, Words: -131);

    /// <summary>Vertical position of the button below the panel.</summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 84, -372);
}
