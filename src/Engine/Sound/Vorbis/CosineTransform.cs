using System.Numerics;

namespace Engine;

/// <summary>Sums up tones: each becomes a cosine, half a step above the one before it.</summary>
sealed class CosineTransform(int length)
{
    /// <summary>Half as many complex numbers do the work.</summary>
    readonly int count = length / 2;

    /// <summary>By an eighth of a step, both before and after the sums: so they stand for half a step more.</summary>
    readonly Vector2[] turns = [.. Enumerable.Range(0, length / 2).Select(i => Turn((i + 0.125f) / (2 * length)))];
    readonly Vector2[] circle = [.. Enumerable.Range(0, length / 2).Select(i => Turn(2f * i / length))];
    Vector2[] now = new Vector2[length / 2], next = new Vector2[length / 2];

    /// <summary>Puts the sums in the place of the tones.</summary>
    public void Sum(Span<float> tones)
    {
        for (var i = 0; i < count; i++)
            now[i] = Multiply(new(tones[2 * i], tones[^(2 * i + 1)]), turns[i]);
        TransformFourier();
        for (var i = 0; i < count; i++)
        {
            var sum = Multiply(now[i], turns[i]);
            (tones[2 * i], tones[^(2 * i + 1)]) = (sum.X, -sum.Y);
        }
    }

    /// <summary>Pairs that lie half the way apart become neighbours, again and again, until all are in order.</summary>
    void TransformFourier()
    {
        for (var width = 1; width < count; width *= 2)
        {
            for (var from = 0; from < count / 2; from += width)
            {
                var turn = circle[from];
                for (var i = from; i < from + width; i++)
                {
                    var (one, other) = (now[i], now[i + count / 2]);
                    next[i + from] = one + other;
                    next[i + from + width] = Multiply(one - other, turn);
                }
            }
            (now, next) = (next, now);
        }
    }

    static Vector2 Multiply(Vector2 a, Vector2 b) => new(a.X * b.X - a.Y * b.Y, a.X * b.Y + a.Y * b.X);

    /// <param name="part">Of a whole turn, clockwise.</param>
    static Vector2 Turn(float part)
    {
        var (sin, cos) = MathF.SinCos(-2 * MathF.PI * part);
        return new(cos, sin);
    }
}
