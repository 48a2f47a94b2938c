using System.Numerics;

public static partial class Common
{
    /// <summary>Returns a point on an ellipse that has the semi-axes a and b and is rotated by angleSlope.</summary>
    public static Vector2 GetEllipseXY(float a, float b, float angleSlope, Vector2 vecCenter, float angle)
    {
        var (x, y) = (a * Cos(angle), b * Sin(angle));
        return vecCenter + new Vector2(x * Cos(angleSlope) - y * Sin(angleSlope), x * Sin(angleSlope) + y * Cos(angleSlope));
    }

    public static bool IsInEllipse(float a, float b, float angleSlope, Vector2 vecCenter, Vector2 vec) =>
        EllipseRadius(a, b, angleSlope, vec - vecCenter) <= 1;

    /// <summary>Limits a point to an ellipse. If the point is outside, it is moved to the edge, towards the centre.</summary>
    public static Vector2 CheckAreaEllipse(float a, float b, float angleSlope, Vector2 vecCenter, Vector2 vec) =>
        vecCenter + (vec - vecCenter) / MathF.Max(1, EllipseRadius(a, b, angleSlope, vec - vecCenter));

    /// <summary>Returns the relative distance from the centre of an ellipse: 0 at the centre, 1 on the edge.</summary>
    static float EllipseRadius(float a, float b, float angleSlope, Vector2 offset)
    {
        var x = (offset.X * Cos(angleSlope) + offset.Y * Sin(angleSlope)) / a;
        var y = (offset.Y * Cos(angleSlope) - offset.X * Sin(angleSlope)) / b;
        return MathF.Sqrt(x * x + y * y);
    }
}
