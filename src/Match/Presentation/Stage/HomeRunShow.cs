using System.Numerics;
using Engine;

/// <summary>
/// What a home run sets off: confetti from the people over whom it flies, a bang where it comes down, and after dark fireworks
/// over them all.
/// </summary>
sealed class HomeRunShow(InGameEffects effects, BallPark park, InGameCamera watching)
{
    const string Confetti = "Eff_Homerun", Landing = "Eff_Landing";

    /// <summary>How high people throw what they have.</summary>
    const float ThrowHeight = 8;

    const float FireworkPause = 0.36f;

    /// <summary>Smaller than a landing, they find room in the sky.</summary>
    const float FireworkSize = 0.64f;

    /// <summary>When the view is back at the plate, a landing is as small as all that is far away.</summary>
    const float SizeFromPlate = 0.4f;

    /// <summary>
    /// How far above the picture's middle all this opens at most, as a share of its height: the view from the plate ends not far
    /// over the wall, and words and plates are above.
    /// </summary>
    const float MostAbove = 0.32f;

    /// <summary>What had to come down for it comes so much nearer, too: out from behind the scoreboard.</summary>
    const float Nearer = 0.14f;

    /// <summary>
    /// Where fireworks open about the landing, as shares of the picture's width and height: beside the burst, its stars, and the
    /// words that tell of the home run.
    /// </summary>
    static readonly Vector2[] fireworks = [new(-0.34f, 0.12f), new(0.34f, 0.15f), new(-0.3f, 0.05f)];

    /// <summary>All that it shows, to be made before a match.</summary>
    public static readonly string[] Effects = [Confetti, Landing, "Eff_Firework1", "Eff_Firework2", "Eff_Firework3"];

    /// <summary>Begins as the ball clears the wall.</summary>
    public IEnumerator<Wait> Play(HittingBall ball)
    {
        var flight = ball.Data;
        var view = new HomeRunView(flight, park);
        var people = view.People with { Y = ThrowHeight };
        effects.Show(Confetti, people, turn: MathF.Atan2(people.X, people.Z) * Angles.ToDegrees);
        while (ball.IsFlying && flight.IsBatted && ball.IsBeforeBound)
            yield return Wait.Frame;
        var camera = watching.Camera;
        var hasStruck = !flight.IsBatted; // the scoreboard, most of all: that is where everybody looks
        var middle = hasStruck ? Vector3.Lerp(ball.CurrentPosition, camera.Owner.Position, Nearer)
            : watching.IsWithHomeRun ? view.Landing
            : Vector3.Lerp(view.LandingFrom(camera.Owner.Position), camera.Owner.Position, Nearer);
        var height = hasStruck
            ? InGameCamera.StruckHeight * (1 - Nearer) // the view is on its way there
            : camera.MiddleHeightAt(Vector3.Distance(camera.Owner.Position, middle));
        var isAtPlate = camera.Owner.Position.Z < 0;
        var room = (MostAbove * height) - Vector3.Dot(middle - camera.Owner.Position, camera.Owner.Up);
        effects.Show(Landing, middle, size: isAtPlate ? height * SizeFromPlate : height);
        if (isAtPlate || !FireworkBloom.ShowsBefore(camera)) // at the plate the next ball comes
            yield break;
        for (var i = 0; i < fireworks.Length; i++)
        {
            yield return Wait.Seconds(FireworkPause);
            effects.Show(Effects[^(i + 1)], InPicture(fireworks[i]), size: height * FireworkSize);
        }

        Vector3 InPicture(Vector2 aside)
        {
            aside *= new Vector2(height * MathF.Max(camera.Aspect, camera.LeastAspect), height);
            var place = middle + (camera.Owner.Right * aside.X) + (camera.Owner.Up * MathF.Min(aside.Y, room));
            return aside.Y <= room ? place : Vector3.Lerp(place, camera.Owner.Position, Nearer);
        }
    }
}
