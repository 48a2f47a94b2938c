/// <summary>
/// The layout of a cup match's result: the vertical positions of the title, the panel and the text, and the height of the panel.
/// </summary>
public readonly record struct CupResultLayout(float Title, float Panel, float Height, float Words = -4)
{
    /// <summary>For a cup that was won. The cup fills the upper half of the screen.</summary>
    public static CupResultLayout BelowCup => new(60, -146, 280);

    /// <summary>
    /// For a cup that was won without an opponent in the final. The cup stands in the opponent's half, and the rounds are shown
    /// above the title.
    /// </summary>
    public static CupResultLayout BesideCup => new(212, -24, 280);

    /// <summary>For a shared cup. The cup is smaller, because the panel needs more space to explain the prize.</summary>
    public static CupResultLayout BelowSharedCup => new(162, -109, 372);

    /// <summary>
    /// For the first round of a cup with two rounds. The progress is shown above the title, and the panel says what comes next.
    /// </summary>
    public static CupResultLayout BelowRoundsWithPrize => new(228, -79, 372);

    /// <summary>
    /// For matches without a prize. The progress is shown above the title, and the explanation below the records.
    /// </summary>
    public static CupResultLayout BelowRounds => new(228, -79, 384, Words: -131);

    /// <summary>
    /// Vertical position of the exit button: below the panel, but not so low that the players' name plates cover it.
    /// </summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 84, -372);
}
