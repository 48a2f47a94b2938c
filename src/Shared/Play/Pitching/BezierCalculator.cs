using System.Numerics;

/// <summary>A point of a pitch's path with the control points on both sides of it, all in the same space.</summary>
public record struct BezierSegment(Vector3 Position, Vector3 StartTangent, Vector3 EndTangent);

/// <summary>A path of cubic Bezier pieces, measured so that a ball can run along it at an even pace.</summary>
public sealed class BezierCalculator
{
    /// <summary>The line that paths are drawn along: from the release past the plate to the end beyond it.</summary>
    public const float StartBallZ = 18.4f;
    public const float EndBallZ = -3.5f;

    /// <summary>Parameter steps that each piece is measured in.</summary>
    const int Steps = 1000;

    /// <summary>For each piece, the share of its length that is covered at each parameter step.</summary>
    float[][] covered = [];

    /// <summary>Each piece's share of the whole length.</summary>
    float[] shares = [];

    public BezierCalculator() => SetDistanceCorrect();

    public BezierCalculator(BezierSegment[] curve)
    {
        BezierCurve = curve;
        SetDistanceCorrect();
    }

    public BezierSegment[] BezierCurve { get; private set; } = [Straight(StartBallZ), Straight(0), Straight(EndBallZ)];

    /// <summary>Share of the last piece: the way that the ball runs on behind the plate.</summary>
    public float DummyRate { get; private set; } = 1;

    /// <summary>Makes room for this many points, to be filled before <see cref="SetDistanceCorrect"/>.</summary>
    public Span<BezierSegment> Resize(int points)
    {
        if (BezierCurve.Length != points)
            BezierCurve = new BezierSegment[points];
        return BezierCurve;
    }

    /// <summary>Measures the path. Needed after every change of its points.</summary>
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

    /// <param name="u">Share of the whole length, held within 0 and 1.</param>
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

    /// <returns>The piece that share <paramref name="u"/> lies in.</returns>
    int GetCurveIdx(float u, out float before)
    {
        before = 0;
        for (var i = 0; i < shares.Length; i++)
        {
            if (before + shares[i] > u)
                return i;
            before += shares[i];
        }
        before = 0; // rounding can leave the whole sum just below u
        return 0;
    }

    /// <returns>The first parameter step at which more than <paramref name="share"/> of the piece is covered.</returns>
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
