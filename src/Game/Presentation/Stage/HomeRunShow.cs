using System.Numerics;
using Engine;

/// <summary>
/// What a home run sets off: confetti from the people over whom it flies, a bang where it comes down, fireworks over them all.
/// </summary>
sealed class HomeRunShow(InGameEffects effects, BallPark park)
{
    const string Confetti = "Eff_Homerun", Landing = "Eff_Landing";

    /// <summary>How high people throw what they have.</summary>
    const float ThrowHeight = 8;

    /// <summary>Over the last row, behind which most home runs come down.</summary>
    const float LandingHeight = 9.5f;

    const float FireworkPause = 0.26f;

    /// <summary>Where fireworks open, from the people: to the right along the wall, upwards, and away from the field.</summary>
    static readonly Vector3[] fireworks = [new(-9, 10, 18), new(8, 12, 22), new(-1, 13.5f, 26)];

    /// <summary>All that it shows, to be made before a match.</summary>
    public static readonly string[] Effects = [Confetti, Landing, "Eff_Firework1", "Eff_Firework2", "Eff_Firework3"];

    /// <summary>Begins as the ball clears the wall.</summary>
    public IEnumerator<Wait> Play(HittingBall ball)
    {
        var flight = ball.Data;
        var people = Stands.PeopleNear(flight.Position[flight.FenceOverFrame], park) with { Y = ThrowHeight };
        effects.Show(Confetti, people, turn: MathF.Atan2(people.X, people.Z) * Angles.ToDegrees);
        while (ball.IsFlying && flight.IsHomeRun && ball.IsBeforeBound)
            yield return Wait.Frame;
        if (flight.IsHomeRun) // else it has struck something
            effects.Show(Landing, ball.CurrentPosition with { Y = LandingHeight });
        var away = Vector3.Normalize(people with { Y = 0 });
        var along = Vector3.Cross(Vector3.UnitY, away);
        for (var i = 0; i < fireworks.Length; i++)
        {
            yield return Wait.Seconds(FireworkPause);
            var (right, up, back) = (fireworks[i].X, fireworks[i].Y, fireworks[i].Z);
            effects.Show(Effects[^(i + 1)], people + (along * right) + (away * back) + new Vector3(0, up, 0));
        }
    }
}
