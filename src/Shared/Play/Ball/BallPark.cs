using System.Numerics;

/// <summary>
/// The geometry of a ballpark, which batted balls interact with: the mound, the bases and the fence. Coordinates are in metres,
/// with home plate at the origin, y up, z towards centre field and negative x towards third base.
/// </summary>
public sealed partial record BallPark
{
    public const float MoundDistance = 18.44f;
    public const float MoundHeight = 0.15f;
    public const float MoundRadius = 2.545f;

    /// <summary>The distance of first and third base from home plate along the z axis, in metres.</summary>
    public const float BaseDistance = 20.18f;

    /// <summary>The direction of the right foul line in degrees. Directions below it or above 180 - FoulAngle are foul.</summary>
    public const float FoulAngle = 45;

    /// <summary>The value that <see cref="FenceCheck"/> adds to the index of a segment if the ball flies over it.</summary>
    public const int Cleared = 100;

    /// <summary>How far <see cref="FenceCheck"/> extends segments to the right to close gaps at corners, in metres.</summary>
    const float Reach = 6;

    /// <summary>The lowest height at which <see cref="FenceCollisionCheck"/> detects a ball, in metres.</summary>
    const float FenceBottom = -0.1f;

    /// <summary>The greatest height at which <see cref="FenceCollisionCheck"/> detects a ball, in metres.</summary>
    const float MaxBallHeight = 200;

    readonly Vector3[] fence;

    /// <param name="fence">The points of the fence's top edge, from left to right. The fence encloses the field.</param>
    public BallPark(IEnumerable<Vector3> fence)
    {
        this.fence = [.. fence];
        Blocks = new int[this.fence.Length];
        for (var i = 1; i < this.fence.Length; i++)
        {
            if (this.fence[i].X == this.fence[i - 1].X)
                throw new ArgumentException($"Fence points {i - 1} and {i} have the same x: move one of them sideways.");
        }
    }

    /// <summary>The default fence, 97 m from home plate at the foul lines and 117 m at centre field.</summary>
    public static IReadOnlyList<Vector3> StandardFence { get; } =
    [
        new(-23.5f, 0.9f, 0), new(-27.2f, 0.9f, 10.5f), new(-27.4f, 6.17f, 11), new(-44.6f, 6.17f, 33),
        new(-59.2f, 6.2f, 52.1f), new(-59.45f, 2.3f, 52.3f), new(-68.8f, 4, 68.64f), new(-52.4f, 4, 94.5f),
        new(-32.8f, 4, 109.6f), new(0, 3.9f, 116.6f), new(32.8f, 4, 109.6f), new(52.4f, 4, 94.5f),
        new(68.8f, 4, 68.64f), new(59.45f, 2.3f, 52.3f), new(59.2f, 6.2f, 52.1f), new(44.6f, 6.17f, 33),
        new(27.4f, 6.17f, 11), new(27.2f, 0.9f, 10.5f), new(23.5f, 0.9f, 0),
    ];

    public IReadOnlyList<Vector3> Fence => fence;

    /// <summary>The scoreboard that right-handed batters can hit to use a skill against opponents, or null.</summary>
    public SkillObjectHitbox? RightBoard { get; init; }

    /// <summary>The scoreboard that left-handed batters can hit to use a skill against opponents, or null.</summary>
    public SkillObjectHitbox? LeftBoard { get; init; }

    /// <summary>Returns the top of the fence in a direction from home plate.</summary>
    /// <param name="direction">The direction in degrees. 90 is straight to centre field.</param>
    public Vector3 GetFenceTop(float direction)
    {
        var (x, z) = (MathF.Cos(direction * MathF.PI / 180), MathF.Sin(direction * MathF.PI / 180));
        for (var i = 1; i < fence.Length; i++)
        {
            var (left, right) = (fence[i - 1], fence[i]);
            // How far the segment's ends are to the right of a line from home plate in this direction. Negative is left.
            var (before, after) = ((left.X * z) - (left.Z * x), (right.X * z) - (right.Z * x));
            var share = before / (before - after);
            var point = Vector3.Lerp(left, right, share);
            if (before * after <= 0 && (point.X * x) + (point.Z * z) > 0)
                return point with { Y = point.Y + (Blocks[i - 1] * BlockHeight) };
        }
        return default;
    }

    public static bool IsFoul(float direction) => direction is < FoulAngle or > 180 - FoulAngle;

    /// <summary>Returns the height of the ground at a point. It is 0 everywhere except on the mound.</summary>
    public static float GetBottomHeight(Vector3 point)
    {
        var z = point.Z - MoundDistance;
        if (MathF.Abs(point.X) > MoundRadius || MathF.Abs(z) > MoundRadius)
            return 0;
        var distance = MathF.Sqrt((point.X * point.X) + (z * z));
        return distance > MoundRadius ? 0 : MoundHeight * Common.Sin((MoundRadius - distance) / MoundRadius * 90);
    }

    /// <summary>Returns which segment of the fence a ball crosses between two points.</summary>
    /// <returns>
    /// Returns the index of the segment, or -1 if the ball doesn't cross the fence. If the ball flies over the top of the fence,
    /// <see cref="Cleared"/> is added to the index.
    /// </returns>
    public int FenceCheck(Vector3 before, Vector3 after)
    {
        if (fence.Length == 0 || Common.PolygonInsidePointCheckerXZ(after, fence))
            return -1;

        for (var segment = fence.Length - 2; segment >= 0; segment--)
        {
            var side = SideOf(segment, after);
            var sideBefore = SideOf(segment, before);
            if (side != 0 && sideBefore != 0 && side != sideBefore)
                return GetCrossing(segment, after);
        }

        // Near a corner of the fence, the loop above can miss the ball. Check whether the ball's path intersects a segment.
        var intersection = Vector3.Zero;
        for (var segment = fence.Length - 2; segment >= 0; segment--)
        {
            if (Common.GetIntersectPoint(fence[segment], fence[segment + 1], before, after, ref intersection))
                return GetCrossing(segment, after);
        }
        return -1;
    }

    /// <summary>Returns which segment of the fence a ball crosses between two points, and where it crosses the segment.</summary>
    /// <returns>
    /// Returns the index of the segment, or -1 if the ball doesn't cross the fence. If the ball flies over the top of the fence,
    /// <see cref="Cleared"/> is added to the index.
    /// </returns>
    public int FenceCollisionCheck(Vector3 before, Vector3 after, out Vector3 point)
    {
        point = default;
        if (fence.Length == 0 || Common.PolygonInsidePointCheckerXZ(after, fence))
            return -1;
        for (var segment = 0; segment < fence.Length - 1; segment++)
        {
            if (Crosses(segment, FenceBottom, before, after, out point))
                return segment;
            if (Crosses(segment, MaxBallHeight, before, after, out point))
                return segment + Cleared;
        }
        return -1;
    }

    /// <summary>Returns whether a ball hits a segment of the fence, or whether it flies over the segment.</summary>
    /// <param name="height">A height below the segment's top to check for a hit, or above it to check for a flight.</param>
    bool Crosses(int segment, float height, Vector3 before, Vector3 after, out Vector3 intersection)
    {
        var (left, right) = GetTopEdge(segment);
        return Common.GetIntersectionPolygon3D(
                [left, right, right with { Y = height }, left with { Y = height }], before, after, out intersection)
            && Vector3.Distance(before, intersection) <= Vector3.Distance(before, after);
    }

    int GetCrossing(int segment, Vector3 ball) => ball.Y > TopOf(segment, ball.X) ? segment + Cleared : segment;

    /// <summary>Returns the slope of a segment as seen from above, in z per x.</summary>
    public float GetWallSlope(int segment) => Slope(
        fence[segment].Z - fence[segment + 1].Z, fence[segment].X - fence[segment + 1].X);

    /// <summary>Returns 1 for a point on the field's side of a fence segment, -1 behind it, or 0 beyond its ends.</summary>
    int SideOf(int segment, Vector3 point)
    {
        var from = new Vector2(fence[segment].X, fence[segment].Z);
        var to = new Vector2(fence[segment + 1].X, fence[segment + 1].Z);
        var place = new Vector2(point.X, point.Z);

        var direction = Vector2.Normalize(to - from);
        var along = Vector2.Dot(place - from, direction);
        if (along < 0 || along > Vector2.Dot(to - from, direction) + Reach)
            return 0;

        var side = (from.Y * to.X) - (from.X * to.Y) + ((to.Y - from.Y) * place.X) + ((from.X - to.X) * place.Y);
        return side > 0 ? 1 : -1;
    }

    float TopOf(int segment, float x)
    {
        var slope = Slope(fence[segment].Y - fence[segment + 1].Y, fence[segment].X - fence[segment + 1].X);
        return fence[segment].Y + (slope * (x - fence[segment].X)) + (Blocks[segment] * BlockHeight);
    }

    /// <summary>Returns rise / run, but 0.9999 instead of 1.</summary>
    static float Slope(float rise, float run) => rise == run ? 0.9999f : rise / run;
}
