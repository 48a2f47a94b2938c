using System.Numerics;

/// <summary>Bats unpredictably: hits some balls well and others badly, and lets some pass.</summary>
/// <param name="skill">The accuracy, from 0 for large errors to 1 for none.</param>
public sealed class RandomBattingBot(InGameController play, Random random, float skill)
{
    /// <summary>The player doesn't swing at one out of this many pitches, on average.</summary>
    const int PassesOneIn = 8;

    const float BestZ = 2;

    TouchBattingBot batter = new(play);
    bool isFlying, letsPass;

    public int PitchesWithoutSwing { get; private set; }

    /// <summary>Returns a random error in aim and in timing for the next ball, in metres.</summary>
    public static (Vector2 Aim, float Z) GetRandomError(Random random, float skill)
    {
        const float widestAim = 0.16f, widestZ = 1.6f;
        return (new(Error(widestAim), Error(widestAim)), Error(widestZ));

        float Error(float widest) => (random.NextSingle() + random.NextSingle() - 1) * widest * (1 - skill);
    }

    public void Act()
    {
        var wasFlying = isFlying;
        isFlying = play.Mine.PitchingBall.IsFlying;
        if (isFlying && !wasFlying)
            ChooseError();
        if (!letsPass || batter.IsHolding)
            batter.Act();
    }

    public void Release() => batter.Release();

    void ChooseError()
    {
        batter.Release();
        letsPass = random.Next(PassesOneIn) == 0;
        PitchesWithoutSwing += letsPass ? 1 : 0;
        var (aim, early) = GetRandomError(random, skill);
        batter = new(play, aim, BestZ + early);
    }
}
