using System.Numerics;

/// <summary>A point on the path of a pitch with its two control points, all in the same coordinate system.</summary>
public record struct BezierSegment(Vector3 Position, Vector3 StartTangent, Vector3 EndTangent);

/// <summary>A path of cubic Bézier curves, measured so that a ball can move along it at a constant speed.</summary>
public sealed class BezierCalculator
{
    /// <summary>The z position of the pitcher's hand, where the path of each pitch file starts, in metres.</summary>
    public const float StartBallZ = 18.4f;

    /// <summary>The z position behind the plate, where the path of each pitch file ends, in metres.</summary>
    public const float EndBallZ = -3.5f;

    /// <summary>Number of short lines into which each curve is divided to measure its length.</summary>
    const int Steps = 1000;

    /// <summary>For each curve, the fraction of its length before each of its measured points, from 0 to 1.</summary>
    float[][] covered = [];

    /// <summary>The fraction of the path's length that each curve takes up.</summary>
    float[] shares = [];

    public BezierCalculator() => SetDistanceCorrect();

    public BezierCalculator(BezierSegment[] curve)
    {
        BezierCurve = curve;
        SetDistanceCorrect();
    }

    public BezierSegment[] BezierCurve { get; private set; } = [Straight(StartBallZ), Straight(0), Straight(EndBallZ)];

    /// <summary>The share of the path's length that is behind the plate, from 0 to 1. This is the path's last curve.</summary>
    public float DummyRate { get; private set; } = 1;

    /// <summary>Sets the number of points and returns the points, so that the caller can change them.</summary>
    public Span<BezierSegment> Resize(int points)
    {
        if (BezierCurve.Length != points)
            BezierCurve = new BezierSegment[points];
        return BezierCurve;
    }

    /// <summary>Measures the path. Call this after changing its points.</summary>
    public void SetDistanceCorrect()
    {
        var pieces = BezierCurve.Length - 1;
        if (pieces < 1)
        {
            DummyRate = 1;
            return;
        }
        if (shares.Length != pieces)
        {
            shares = new float[pieces];
            covered = new float[pieces][];
            for (var i = 0; i < pieces; i++)
                covered[i] = new float[Steps + 1];
        }

        var total = 0f;
        for (var i = 0; i < pieces; i++)
            shares[i] = MeasurePiece(i, ref total);

        DummyRate = 1;
        for (var i = 0; i < pieces; i++)
        {
            shares[i] /= total;
            if (i < pieces - 1)
                DummyRate -= shares[i];
        }
    }

    /// <param name="u">The fraction of the path's length, limited to 0 to 1.</param>
    public Vector3 GetPointInBezierCurve(float u)
    {
        if (u <= 0)
            return BezierCurve[0].Position;
        if (u >= 1)
            return BezierCurve[^1].Position;

        var piece = GetCurveIdx(u, out var before);
        return PointOfPiece(piece, ParameterAt(covered[piece], (u - before) / shares[piece]));
    }

    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        var s = 1 - t;
        return (s * s * s * p0) + (3 * s * s * t * p1) + (3 * s * t * t * p2) + (t * t * t * p3);
    }

    static BezierSegment Straight(float z)
    {
        var point = new Vector3(0, 0, z);
        return new(point, point, point);
    }

    float MeasurePiece(int piece, ref float total)
    {
        var lengths = covered[piece];
        var length = 0f;
        var last = BezierCurve[piece].Position;
        for (var k = 0; k <= Steps; k++)
        {
            var point = PointOfPiece(piece, k / (float)Steps);
            lengths[k] = Vector3.Distance(last, point);
            length += lengths[k];
            total += lengths[k];
            last = point;
        }

        var sum = 0f;
        for (var k = 0; k <= Steps; k++)
            lengths[k] = sum += lengths[k] / length;
        return length;
    }

    Vector3 PointOfPiece(int piece, float t)
    {
        ref readonly var from = ref BezierCurve[piece];
        ref readonly var to = ref BezierCurve[piece + 1];
        return CalculateCubicBezierPoint(t, from.Position, from.EndTangent, to.StartTangent, to.Position);
    }

    /// <summary>Returns the index of the curve in which a ball is after the given fraction of the path's length.</summary>
    int GetCurveIdx(float u, out float before)
    {
        before = 0;
        for (var i = 0; i < shares.Length; i++)
        {
            if (before + shares[i] > u)
                return i;
            before += shares[i];
        }
        before = 0; // only reached if rounding errors make the sum of all shares slightly too small
        return 0;
    }

    /// <summary>Returns the parameter of the Bézier curve at which a ball has covered the given share of its length.</summary>
    static float ParameterAt(float[] covered, float share)
    {
        var low = 0;
        var high = covered.Length;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (covered[middle] > share)
                high = middle;
            else
                low = middle + 1;
        }
        return low < covered.Length ? low / (float)Steps : 1;
    }
}
