/// <summary>Where the word and the panel of a cup's result stand, and how high the panel is.</summary>
public readonly record struct CupResultRoom(float Title, float Panel, float Height, float Words = 0)
{
    /// <summary>The cup itself takes the upper half of the screen.</summary>
    public static CupResultRoom BelowCup => new(52, -146, 280);

    /// <summary>Nobody has lost the final: the cup stands in the free half.</summary>
    public static CupResultRoom BesideCup => new(170, -30, 280);

    /// <summary>A shared cup is smaller, for its prize needs words.</summary>
    public static CupResultRoom BelowSharedCup => new(152, -109, 372);

    /// <summary>Without a prize the rounds of the cup stand above the word, and what it means below the panel.</summary>
    public static CupResultRoom BelowRounds => new(232, 4, 258, Words: 74);

    /// <summary>The way out, with air above it, but never below the players' plates.</summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 112 - Words, -372);
}
