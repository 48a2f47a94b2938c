using System.Numerics;

/// <summary>
/// The field that a batted ball flies over: the mound, the bases, and the fence of the park that is played in.
/// Metres, y up, home plate at the origin, z to centre field, negative x towards third base.
/// </summary>
public sealed partial record BallPark
{
    public const float MoundDistance = 18.44f;
    public const float MoundHeight = 0.15f;
    public const float MoundRadius = 2.545f;

    /// <summary>How far first and third base lie from the plate, along z.</summary>
    public const float BaseDistance = 20.18f;

    /// <summary>Directions below this, or above 180 less this, are foul.</summary>
    public const float FoulAngle = 45;

    /// <summary>What <see cref="FenceCheck"/> adds to the segment that a ball clears.</summary>
    public const int Cleared = 100;

    /// <summary>How far a segment reaches beyond its end, so that no ball slips through a corner.</summary>
    const float Reach = 6;

    /// <summary>As a surface the fence goes down to below the ground, and what is over it up to where no ball flies.</summary>
    const float Foot = -0.1f, Sky = 200;

    readonly Vector3[] fence;

    /// <param name="fence">The fence from left to right, each point at its top edge; play is inside.</param>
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

    /// <summary>97 m along the lines, 117 m to centre field, closed on both sides.</summary>
    public static IReadOnlyList<Vector3> StandardFence { get; } =
    [
        new(-23.5f, 0.9f, 0), new(-27.2f, 0.9f, 10.5f), new(-27.4f, 6.17f, 11), new(-44.6f, 6.17f, 33),
        new(-59.2f, 6.2f, 52.1f), new(-59.45f, 2.3f, 52.3f), new(-68.8f, 4, 68.64f), new(-52.4f, 4, 94.5f),
        new(-32.8f, 4, 109.6f), new(0, 3.9f, 116.6f), new(32.8f, 4, 109.6f), new(52.4f, 4, 94.5f),
        new(68.8f, 4, 68.64f), new(59.45f, 2.3f, 52.3f), new(59.2f, 6.2f, 52.1f), new(44.6f, 6.17f, 33),
        new(27.4f, 6.17f, 11), new(27.2f, 0.9f, 10.5f), new(23.5f, 0.9f, 0),
    ];

    public IReadOnlyList<Vector3> Fence => fence;

    /// <summary>The scoreboard of right-handed batters, and that of left-handed ones; null where there is none.</summary>
    public SkillTarget? RightBoard { get; init; }
    public SkillTarget? LeftBoard { get; init; }

    /// <summary>The fence's upper edge as seen from the plate.</summary>
    /// <param name="direction">Degrees: 90 is straight to centre field.</param>
    public Vector3 FenceTop(float direction)
    {
        var (x, z) = (MathF.Cos(direction * MathF.PI / 180), MathF.Sin(direction * MathF.PI / 180));
        for (var i = 1; i < fence.Length; i++)
        {
            var (left, right) = (fence[i - 1], fence[i]);
            var (before, after) = ((left.X * z) - (left.Z * x), (right.X * z) - (right.Z * x)); // aside of the line of sight
            var share = before / (before - after);
            var place = Vector3.Lerp(left, right, share);
            if (before * after <= 0 && (place.X * x) + (place.Z * z) > 0)
                return place with { Y = place.Y + (Blocks[i - 1] * BlockHeight) };
        }
        return default;
    }

    public static bool IsFoul(float bearing) => bearing is < FoulAngle or > 180 - FoulAngle;

    /// <summary>Height of the ground under a point: 0 except on the mound.</summary>
    public static float GetBottomHeight(Vector3 point)
    {
        var z = point.Z - MoundDistance;
        if (MathF.Abs(point.X) > MoundRadius || MathF.Abs(z) > MoundRadius)
            return 0;
        var distance = MathF.Sqrt((point.X * point.X) + (z * z));
        return distance > MoundRadius ? 0 : MoundHeight * Common.Sin((MoundRadius - distance) / MoundRadius * 90);
    }

    /// <summary>Which part of the fence a ball crosses on its way between two points.</summary>
    /// <returns>-1 for none, the segment that it hits, or the segment that it flies over, plus <see cref="Cleared"/>.</returns>
    public int FenceCheck(Vector3 before, Vector3 after)
    {
        if (fence.Length == 0 || Common.PolygonInsidePointCheckerXZ(after, fence))
            return -1;

        for (var segment = fence.Length - 2; segment >= 0; segment--)
        {
            var side = SideOf(segment, after);
            var sideBefore = SideOf(segment, before);
            if (side != 0 && sideBefore != 0 && side != sideBefore)
                return Meet(segment, after);
        }

        // Just behind a corner a step can begin where it stands beside neither segment's other side.
        var place = Vector3.Zero;
        for (var segment = fence.Length - 2; segment >= 0; segment--)
        {
            if (Common.GetIntersectPoint(fence[segment], fence[segment + 1], before, after, ref place))
                return Meet(segment, after);
        }
        return -1;
    }

    /// <summary>
    /// The same, found on the surfaces of the walls: slower than <see cref="FenceCheck"/>, but it also tells the place.
    /// </summary>
    public int FenceCollisionCheck(Vector3 before, Vector3 after, out Vector3 place)
    {
        place = default;
        if (fence.Length == 0 || Common.PolygonInsidePointCheckerXZ(after, fence))
            return -1;
        for (var segment = 0; segment < fence.Length - 1; segment++)
        {
            if (Crosses(segment, Foot, before, after, out place))
                return segment;
            if (Crosses(segment, Sky, before, after, out place))
                return segment + Cleared;
        }
        return -1;
    }

    /// <summary>Whether a ball goes through the surface between a segment's upper edge and this height.</summary>
    bool Crosses(int segment, float height, Vector3 before, Vector3 after, out Vector3 place)
    {
        var (left, right) = EdgeOf(segment);
        return Common.GetIntersectionPolygon3D(
                [left, right, right with { Y = height }, left with { Y = height }], before, after, out place)
            && Vector3.Distance(before, place) <= Vector3.Distance(before, after);
    }

    int Meet(int segment, Vector3 ball) => ball.Y > TopOf(segment, ball.X) ? segment + Cleared : segment;

    /// <summary>Slope of a segment seen from above, z over x.</summary>
    public float WallSlope(int segment) => Slope(
        fence[segment].Z - fence[segment + 1].Z, fence[segment].X - fence[segment + 1].X);

    /// <returns>1 or -1 for the two sides, 0 for a point that does not stand beside the segment.</returns>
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

    /// <summary>A line that rises as much as it runs counts as just less steep, which also settles 0 by 0.</summary>
    static float Slope(float rise, float run) => rise == run ? 0.9999f : rise / run;
}
