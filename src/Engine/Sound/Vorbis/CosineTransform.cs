using System.Numerics;

namespace Engine;

/// <summary>Converts frequencies to samples with a discrete cosine transform of type IV.</summary>
sealed class CosineTransform(int length)
{
    /// <summary>Number of complex values. Each one combines two real values, which halves the work.</summary>
    readonly int count = length / 2;

    /// <summary>Factors before and after the Fourier transform, which turn it into a cosine transform.</summary>
    readonly Vector2[] factors = [.. Enumerable.Range(0, length / 2).Select(i => Turn((i + 0.125f) / (2 * length)))];
    readonly Vector2[] circle = [.. Enumerable.Range(0, length / 2).Select(i => Turn(2f * i / length))];
    Vector2[] current = new Vector2[length / 2], next = new Vector2[length / 2];

    /// <summary>Replaces the frequencies with samples.</summary>
    public void Transform(Span<float> coefficients)
    {
        for (var i = 0; i < count; i++)
            current[i] = Multiply(new(coefficients[2 * i], coefficients[^(2 * i + 1)]), factors[i]);
        TransformFourier();
        for (var i = 0; i < count; i++)
        {
            var sum = Multiply(current[i], factors[i]);
            (coefficients[2 * i], coefficients[^(2 * i + 1)]) = (sum.X, -sum.Y);
        }
    }

    /// <summary>Performs a fast Fourier transform with the Stockham algorithm, which doesn't need to sort the results.</summary>
    void TransformFourier()
    {
        for (var width = 1; width < count; width *= 2)
        {
            for (var from = 0; from < count / 2; from += width)
            {
                var turn = circle[from];
                for (var i = from; i < from + width; i++)
                {
                    var (one, other) = (current[i], current[i + count / 2]);
                    next[i + from] = one + other;
                    next[i + from + width] = Multiply(one - other, turn);
                }
            }
            (current, next) = (next, current);
        }
    }

    static Vector2 Multiply(Vector2 a, Vector2 b) => new(a.X * b.X - a.Y * b.Y, a.X * b.Y + a.Y * b.X);

    /// <param name="part">Fraction of a full clockwise turn.</param>
    static Vector2 Turn(float part)
    {
        var (sin, cos) = MathF.SinCos(-2 * MathF.PI * part);
        return new(cos, sin);
    }
}
