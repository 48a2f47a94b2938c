using System.Numerics;

public static partial class Common
{
    /// <summary>Returns the direction of the vector (x, y) in degrees, from -180 (exclusive) to 180.</summary>
    public static float Angle(float x, float y) => MathF.Atan2(y, x) * 180 / Pi;

    /// <summary>Returns the angle by which a ball turns at a wall. The slopes are converted to whole degrees.</summary>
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

    /// <summary>Returns whether two line segments intersect, as seen from above. Sets x and z of the intersection.</summary>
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

    public static float DistanceXZ(Vector3 a, Vector3 b)
    {
        var (x, z) = (a.X - b.X, a.Z - b.Z);
        return MathF.Sqrt(x * x + z * z);
    }

    /// <summary>Returns whether a horizontal ray from the point to the right crosses the edge from p to q.</summary>
    static bool Crosses(float x, float y, float px, float py, float qx, float qy) =>
        y < qy != y < py && x < (y - py) * (qx - px) / (qy - py) + px;
}
