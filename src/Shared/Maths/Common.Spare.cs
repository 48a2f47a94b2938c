using System.Numerics;

// These methods aren't used yet, except for GetIntersectionPolygon3D, which detects balls that hit the fence.
public static partial class Common
{
    /// <summary>Returns a random number from <paramref name="min"/> to <paramref name="max"/>, both inclusive.</summary>
    public static float Rand(Random random, float min, float max) =>
        min + (max - min) * (random.Next(0x1000000) / (float)0xFFFFFF);

    /// <summary>Returns a random number from <paramref name="min"/> to <paramref name="max"/> - 1.</summary>
    public static int Rand(Random random, int min, int max) => max <= min ? min : random.Next(min, max);

    /// <summary>Returns a random number from min (inclusive) to max (exclusive) that isn't in the list.</summary>
    public static int GetRandomNotRepetition(Random random, int min, int max, IReadOnlyList<int> checkerRepetition)
    {
        var free = Enumerable.Range(min, max - min).Except(checkerRepetition).ToArray();
        return free.Length > 0 ? free[random.Next(free.Length)]
            : throw new ArgumentException($"Every value from {min} to below {max} is taken.", nameof(checkerRepetition));
    }

    /// <summary>Returns the initial speed at which a thrown object lands at the distance <paramref name="dis"/>.</summary>
    public static float GetArcV0(float dis, float angle, float g)
    {
        var s = Sin(angle);
        return MathF.Sqrt(dis * g / (Cos(angle) * (s + s)));
    }

    /// <summary>Returns the angle from one direction to another, from -180 to 180 (exclusive).</summary>
    public static float DiffAngle(float argument0, float argument1) => Modulus(argument1 - argument0 + 180, 360) - 180;

    /// <summary>Returns the remainder of a division, with the sign of the divisor.</summary>
    public static float Modulus(float argument0, float argument1) => argument0 - MathF.Floor(argument0 / argument1) * argument1;

    /// <summary>Finds the first edge of a polygon that a line segment intersects, as seen from above.</summary>
    public static bool PolygonIntersectPoint(ReadOnlySpan<Vector3> points, Vector3 start, Vector3 end, ref Vector3 IP)
    {
        for (var i = 0; i < points.Length; i++)
        {
            if (GetIntersectPoint(points[i], points[(i + 1) % points.Length], start, end, ref IP))
                return true;
        }
        return false;
    }

    /// <summary>Returns whether a point is inside a polygon, as seen from the front.</summary>
    public static bool PolygonInsidePointCheckerXY(Vector3 B, IReadOnlyList<Vector3> polygon)
    {
        var inside = false;
        for (var i = 0; i < polygon.Count; i++)
        {
            var (p, q) = (polygon[i], polygon[(i + 1) % polygon.Count]);
            inside ^= Crosses(B.X, B.Y, p.X, p.Y, q.X, q.Y);
        }
        return inside;
    }

    /// <summary>Returns whether the ray from l1 through l2 hits a triangle. The intersection can be beyond l2.</summary>
    public static bool GetIntersectionTriangle3D(
        Vector3 p1, Vector3 p2, Vector3 p3, Vector3 l1, Vector3 l2, out Vector3 intersection)
    {
        intersection = default;
        var (e1, e2) = (p2 - p1, p3 - p1);
        var direction = Vector3.Normalize(l2 - l1);
        var h = Vector3.Cross(direction, e2);
        var determinant = Vector3.Dot(e1, h);
        if (determinant is > -float.Epsilon and < float.Epsilon)
            return false;
        var inverse = 1 / determinant;
        var s = l1 - p1;
        var u = Vector3.Dot(s, h) * inverse;
        if (u is < 0 or > 1)
            return false;
        var q = Vector3.Cross(s, e1);
        var v = Vector3.Dot(direction, q) * inverse;
        var distance = Vector3.Dot(e2, q) * inverse;
        if (v < 0 || u + v > 1 || !(distance > float.Epsilon))
            return false;
        intersection = l1 + direction * distance;
        return true;
    }

    /// <summary>Returns whether the ray from l0 through l1 hits a convex polygon. The intersection can be beyond l1.</summary>
    public static bool GetIntersectionPolygon3D(IReadOnlyList<Vector3> p, Vector3 l0, Vector3 l1, out Vector3 intersection)
    {
        for (var i = 2; i < p.Count; i++)
        {
            if (GetIntersectionTriangle3D(p[0], p[i - 1], p[i], l0, l1, out intersection))
                return true;
        }
        intersection = default;
        return false;
    }

    /// <summary>Returns a point on an ellipse with the semi-axes a and b, which is rotated by angleSlope.</summary>
    public static Vector2 GetEllipseXY(float a, float b, float angleSlope, Vector2 vecCenter, float angle)
    {
        var (x, y) = (a * Cos(angle), b * Sin(angle));
        return vecCenter + new Vector2(x * Cos(angleSlope) - y * Sin(angleSlope), x * Sin(angleSlope) + y * Cos(angleSlope));
    }

    public static bool IsInEllipse(float a, float b, float angleSlope, Vector2 vecCenter, Vector2 vec) =>
        EllipseRadius(a, b, angleSlope, vec - vecCenter) <= 1;

    /// <summary>Limits a point to an ellipse. If the point is outside, it is moved towards the centre.</summary>
    public static Vector2 CheckAreaEllipse(float a, float b, float angleSlope, Vector2 vecCenter, Vector2 vec) =>
        vecCenter + (vec - vecCenter) / MathF.Max(1, EllipseRadius(a, b, angleSlope, vec - vecCenter));

    /// <summary>Moves a point one step towards a target, but not past it.</summary>
    public static Vector2 GetMoveTargetFrame(Vector2 curr, Vector2 target, float speed)
    {
        var angle = Angle(target.X - curr.X, target.Y - curr.Y);
        var next = curr + new Vector2(Cos(angle), Sin(angle)) * speed;
        return Vector2.Clamp(next, Vector2.Min(curr, target), Vector2.Max(curr, target));
    }

    /// <summary>Moves a point one step towards a target on the ground, but not past it. Returns x and z.</summary>
    public static Vector2 GetMoveTargetFrameXZ(Vector3 curr, Vector3 target, float speed) =>
        GetMoveTargetFrame(new Vector2(curr.X, curr.Z), new Vector2(target.X, target.Z), speed);

    /// <summary>Moves a point one step towards a target on the ground, but not past it. The height of the result is 0.</summary>
    public static Vector3 GetMoveTargetFrame(Vector3 curr, Vector3 target, float speed)
    {
        var next = GetMoveTargetFrameXZ(curr, target, speed);
        return new Vector3(next.X, 0, next.Y);
    }

    /// <summary>Moves a point one step in a direction on the ground.</summary>
    public static Vector3 GetMoveAngleFrame(Vector3 curr, float targetAngle, float speed) =>
        curr + new Vector3(Cos(targetAngle), 0, Sin(targetAngle)) * speed;

    /// <summary>Returns the rotated vector from the centre to a point.</summary>
    public static Vector2 GetRotation(Vector2 center, Vector2 cur, int angle)
    {
        var offset = cur - center;
        return new Vector2(offset.X * Cos(angle) - offset.Y * Sin(angle), offset.X * Sin(angle) + offset.Y * Cos(angle));
    }

    public static float Abs(float val) => MathF.Abs(val);

    public static float Distance(Vector2 a, Vector2 b) => Vector2.Distance(a, b);

    public static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a, b);

    /// <summary>Returns the relative distance from the centre of an ellipse: 0 at the centre, 1 on the edge.</summary>
    static float EllipseRadius(float a, float b, float angleSlope, Vector2 offset)
    {
        var x = (offset.X * Cos(angleSlope) + offset.Y * Sin(angleSlope)) / a;
        var y = (offset.Y * Cos(angleSlope) - offset.X * Sin(angleSlope)) / b;
        return MathF.Sqrt(x * x + y * y);
    }
}
