using System.Numerics;

public static partial class Common
{
    /// <summary>Returns the direction of the vector (x, y) in degrees, from -180 to 180.</summary>
    public static float Angle(float x, float y) => MathF.Atan2(y, x) * 180 / Pi;

    /// <summary>Returns the angle from one direction to another, at least -180 and less than 180.</summary>
    public static float DiffAngle(float argument0, float argument1) => Modulus(argument1 - argument0 + 180, 360) - 180;

    /// <summary>Returns the remainder of a division, with the sign of the divisor.</summary>
    public static float Modulus(float argument0, float argument1) => argument0 - MathF.Floor(argument0 / argument1) * argument1;

    /// <summary>Returns the angle by which a ball's direction changes when it bounces off a wall, in whole degrees.</summary>
    public static float AngleReflection(float wallSlope, float ballSlope)
    {
        var ball = (int)Angle(1, ballSlope);
        return ball == 90 ? 180 : 2 * ((int)Angle(1, wallSlope) - ball);
    }

    /// <summary>Returns the intersection of two lines, each given by its slope and a point.</summary>
    public static Vector2 GetIntersection(float s0, Vector2 vec0, float s1, Vector2 vec1)
    {
        var x = (vec1.Y + (vec0.X * s0 - vec1.X * s1) - vec0.Y) / (s0 - s1);
        return new Vector2(x, vec0.Y + (x - vec0.X) * s0);
    }

    /// <summary>Returns whether two line segments intersect, as seen from above. Sets IP's x and z to the intersection.</summary>
    public static bool GetIntersectPoint(Vector3 AP1, Vector3 AP2, Vector3 BP1, Vector3 BP2, ref Vector3 IP)
    {
        var a = AP2 - AP1;
        var b = BP2 - BP1;
        var denominator = a.X * b.Z - a.Z * b.X;
        if (denominator == 0)
            return false;
        var offset = AP1 - BP1;
        var u = (a.X * offset.Z - a.Z * offset.X) / denominator;
        var t = (offset.Z * b.X - offset.X * b.Z) / denominator;
        if (u is not (>= 0 and <= 1) || t is not (>= 0 and <= 1))
            return false;
        IP.X = AP1.X + a.X * t;
        IP.Z = AP1.Z + a.Z * t;
        return true;
    }

    /// <summary>
    /// Returns whether a line segment crosses a polygon's edge, as seen from above. Sets IP's x and z to the intersection.
    /// </summary>
    public static bool PolygonIntersectPoint(ReadOnlySpan<Vector3> points, Vector3 start, Vector3 end, ref Vector3 IP)
    {
        for (var i = 0; i < points.Length; i++)
        {
            if (GetIntersectPoint(points[i], points[(i + 1) % points.Length], start, end, ref IP))
                return true;
        }
        return false;
    }

    /// <summary>Returns whether a point is inside a polygon, as seen from above.</summary>
    public static bool PolygonInsidePointCheckerXZ(Vector3 B, IReadOnlyList<Vector3> polygon)
    {
        var inside = false;
        for (var i = 0; i < polygon.Count; i++)
        {
            var (p, q) = (polygon[i], polygon[(i + 1) % polygon.Count]);
            inside ^= Crosses(B.X, B.Z, p.X, p.Z, q.X, q.Z);
        }
        return inside;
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

    public static float Abs(float val) => MathF.Abs(val);

    public static float Distance(Vector2 a, Vector2 b) => Vector2.Distance(a, b);

    public static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a, b);

    public static float DistanceXZ(Vector3 a, Vector3 b)
    {
        var (x, z) = (a.X - b.X, a.Z - b.Z);
        return MathF.Sqrt(x * x + z * z);
    }

    /// <summary>Returns whether a horizontal ray from the point to the right crosses the edge from p to q.</summary>
    static bool Crosses(float x, float y, float px, float py, float qx, float qy) =>
        y < qy != y < py && x < (y - py) * (qx - px) / (qy - py) + px;
}
