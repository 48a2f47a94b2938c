using System.Numerics;

namespace Engine;

/// <summary>A smooth curve that passes through all of its points.</summary>
public static class CatmullRomSpline
{
    /// <summary>Returns a point on the curve between <paramref name="from"/> and <paramref name="to"/>.</summary>
    /// <param name="before">The curve's point before <paramref name="from"/>.</param>
    /// <param name="after">The curve's point after <paramref name="to"/>.</param>
    /// <param name="share">The position between the two points, from 0 to 1.</param>
    public static Vector3 Interpolate(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float share)
    {
        var (square, cube) = (share * share, share * share * share);
        return 0.5f * (2 * from + (to - before) * share + (2 * before - 5 * from + 4 * to - after) * square
            + (3 * from - before - 3 * to + after) * cube);
    }
}
