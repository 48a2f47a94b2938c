using System.Numerics;

/// <summary>A thing in the park that holds a skill for whoever strikes it.</summary>
/// <param name="Reach">From its middle to all sides.</param>
public readonly record struct SkillTarget(Vector3 Place, Vector3 Reach)
{
    /// <summary>
    /// The toy hovers over the wall of every park, between the batter and the pitcher as the player sees them. Near misses count,
    /// so that it is won about as often as what the scoreboard holds.
    /// </summary>
    public static SkillTarget Toy { get; } = new(new(-12, 10, 100), new(5.5f, 5.5f, 0.6f));

    public bool IsStruckBy(BallData ball)
    {
        for (var frame = 1; frame <= ball.FrameTotal; frame++)
        {
            var (from, to) = (ball.Position[frame - 1], ball.Position[frame]);
            if (from.Z >= Place.Z || to.Z < Place.Z)
                continue;
            var away = Vector3.Abs(Vector3.Lerp(from, to, (Place.Z - from.Z) / (to.Z - from.Z)) - Place);
            return away.X < Reach.X && away.Y < Reach.Y;
        }
        return false;
    }
}
