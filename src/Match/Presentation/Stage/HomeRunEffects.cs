using System.Numerics;
using Engine;

/// <summary>Shows confetti and a burst for a home run. In the dark, fireworks follow unless the camera is at the plate.</summary>
sealed class HomeRunEffects(InGameEffects effects, BallPark park, InGameCamera inGameCamera)
{
    const string Confetti = "Eff_Homerun", Landing = "Eff_Landing";

    /// <summary>Height at which the confetti appears, in metres.</summary>
    const float ThrowHeight = 8;

    const float FireworkPause = 0.36f;

    /// <summary>Size of a firework relative to the burst at the landing point.</summary>
    const float FireworkSize = 0.64f;

    /// <summary>Size of the burst in the picture when it is seen from the plate, relative to its size in other views.</summary>
    const float SizeFromPlate = 0.4f;

    /// <summary>Maximum height of fireworks above the picture's centre, as a share of its height. Texts are further up.</summary>
    const float MaxAbove = 0.32f;

    /// <summary>Effects that the scoreboard could hide are moved towards the camera by this share of their distance.</summary>
    const float Nearer = 0.14f;

    /// <summary>Positions of the fireworks relative to the landing point, as shares of the picture's width and height.</summary>
    static readonly Vector2[] fireworks = [new(-0.34f, 0.12f), new(0.34f, 0.15f), new(-0.3f, 0.05f)];

    /// <summary>The names of all effects for home runs, which are created before the match.</summary>
    public static readonly string[] Effects = [Confetti, Landing, "Eff_Firework1", "Eff_Firework2", "Eff_Firework3"];

    /// <summary>Runs the effects for a home run. Called shortly before the ball crosses the wall.</summary>
    public IEnumerator<Wait> Play(HittingBall ball)
    {
        var flight = ball.Data;
        var homeRunCamera = new HomeRunCamera(flight, park);
        var people = homeRunCamera.SpectatorCentre with { Y = ThrowHeight };
        effects.Show(Confetti, people, turn: MathF.Atan2(people.X, people.Z) * AngleMath.ToDegrees);
        while (ball.IsFlying && flight.IsBatted && ball.IsBeforeBound)
            yield return Wait.Frame;
        var camera = inGameCamera.Camera;
        var hasStruck = !flight.IsBatted;
        var middle = hasStruck ? Vector3.Lerp(ball.CurrentPosition, camera.Owner.Position, Nearer)
            : inGameCamera.IsFollowingHomeRun ? homeRunCamera.DisplayedLanding
            : Vector3.Lerp(homeRunCamera.GetDisplayedLanding(camera.Owner.Position), camera.Owner.Position, Nearer);
        var height = hasStruck
            ? InGameCamera.HitObjectViewHeight * (1 - Nearer)
            : camera.GetMiddleHeightAt(Vector3.Distance(camera.Owner.Position, middle));
        var isAtPlate = camera.Owner.Position.Z < 0;
        var room = (MaxAbove * height) - Vector3.Dot(middle - camera.Owner.Position, camera.Owner.Up);
        effects.Show(Landing, middle, size: isAtPlate ? height * SizeFromPlate : height);
        if (isAtPlate || !FireworkExplosion.IsVisibleTo(camera)) // at the plate, fireworks would distract from the next pitch
            yield break;
        for (var i = 0; i < fireworks.Length; i++)
        {
            yield return Wait.Seconds(FireworkPause);
            effects.Show(Effects[^(i + 1)], InPicture(fireworks[i]), size: height * FireworkSize);
        }

        Vector3 InPicture(Vector2 offset)
        {
            offset *= new Vector2(height * MathF.Max(camera.Aspect, camera.MinAspect), height);
            var place = middle + (camera.Owner.Right * offset.X) + (camera.Owner.Up * MathF.Min(offset.Y, room));
            return offset.Y <= room ? place : Vector3.Lerp(place, camera.Owner.Position, Nearer);
        }
    }
}
