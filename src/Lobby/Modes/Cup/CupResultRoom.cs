/// <summary>Where the word and the panel of a cup's result stand, how high the panel is, and where on it the words are.</summary>
public readonly record struct CupResultRoom(float Title, float Panel, float Height, float Words = -4)
{
    /// <summary>The cup itself takes the upper half of the screen.</summary>
    public static CupResultRoom BelowCup => new(60, -146, 280);

    /// <summary>Nobody has lost the final: the cup stands in the free half, and the rounds above the word.</summary>
    public static CupResultRoom BesideCup => new(212, -24, 280);

    /// <summary>A shared cup is smaller, for its prize needs words.</summary>
    public static CupResultRoom BelowSharedCup => new(162, -109, 372);

    /// <summary>A cup that goes on shows its rounds above the word, and says in the panel what comes next.</summary>
    public static CupResultRoom BelowRoundsWithPrize => new(228, -79, 372);

    /// <summary>Without a prize the rounds of the cup stand above the word, and what it means below the records.</summary>
    public static CupResultRoom BelowRounds => new(228, -79, 384, Words: -131);

    /// <summary>The way out, with air above it, but never below the players' plates.</summary>
    public float Exit => MathF.Max(Panel - (Height / 2) - 84, -372);
}
