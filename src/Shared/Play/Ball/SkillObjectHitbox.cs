using System.Numerics;

/// <summary>A target in the ballpark. Players who hit it with the ball use a skill against opponents.</summary>
/// <param name="HalfSize">The distance from the centre to the edges, along each axis.</param>
public readonly record struct SkillObjectHitbox(Vector3 Center, Vector3 HalfSize)
{
    /// <summary>The hitbox of the target above the field. It is larger than the visible target to make hits easier.</summary>
    public static SkillObjectHitbox BalloonTarget { get; } = new(new(-12, 10, 100), new(5.5f, 5.5f, 0.6f));

    public bool IsHitBy(BallData ball)
    {
        for (var frame = 1; frame <= ball.FrameTotal; frame++)
        {
            var (from, to) = (ball.Position[frame - 1], ball.Position[frame]);
            if (from.Z >= Center.Z || to.Z < Center.Z)
                continue;
            var distance = Vector3.Abs(Vector3.Lerp(from, to, (Center.Z - from.Z) / (to.Z - from.Z)) - Center);
            return distance.X < HalfSize.X && distance.Y < HalfSize.Y;
        }
        return false;
    }
}
