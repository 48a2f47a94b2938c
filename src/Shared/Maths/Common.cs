/// <summary>
/// Mathematical functions for the gameplay. Angles are in degrees. Operations have a fixed order, so that all computers get the
/// same results. Only the last digit of some tangents depends on the type of processor.
/// </summary>
public static partial class Common
{
    /// <summary>The simulated time per frame for deflected balls, in seconds. Batted balls use another value.</summary>
    public const float FlightFrameTime = 0.035f;

    /// <summary>The duration of a physics step in seconds, as in the engine. Balls advance by one frame per step.</summary>
    public const float PhysicsStep = 0.02f;

    const float Pi = 3.1415927f;

    // These tables contain a value for every half degree from 0 to 180.5.
    static readonly float[] sin = Table(MathF.Sin);
    static readonly float[] cos = Table(MathF.Cos);
    static readonly float[] tan = Table(MathF.Tan);

    public static float Sin(int angle) => Sin((float)(angle % 360));

    public static float Sin(float angle)
    {
        var a = angle % 360;
        return a > 180 ? -sin[GetSamIndex(a - 180)]
            : a >= 0 ? sin[GetSamIndex(a)]
            : a >= -180 ? -sin[GetSamIndex(-a)]
            : sin[GetSamIndex(-180 - a)];
    }

    public static float Cos(int angle) => Cos((float)(angle % 360));

    public static float Cos(float angle)
    {
        var a = MathF.Abs(angle % 360);
        return a > 180 ? -cos[GetSamIndex(a - 180)] : cos[GetSamIndex(a)];
    }

    public static float Tan(int angle) => Tan((float)(angle % 180));

    public static float Tan(float angle)
    {
        var a = angle % 180;
        return a < 0 ? -tan[GetSamIndex(-a)] : tan[GetSamIndex(a)];
    }

    /// <summary>Returns the index of an angle from 0 to 180 in the sine, cosine and tangent tables.</summary>
    public static int GetSamIndex(float a)
    {
        var whole = (int)a;
        var fraction = a - whole;
        return fraction is >= 0.3f and <= 0.7f ? 2 * whole + 1 : 2 * RoundToInt(a);
    }

    /// <summary>Rounds to the nearest integer. Negative numbers are truncated instead.</summary>
    public static int RoundToInt(float num)
    {
        float tenths = (int)(num * 10);
        return (int)((tenths % 10 > 4 ? tenths + 10 : tenths) * 0.1f);
    }

    public static int RoundToInt(double num)
    {
        double tenths = (int)(num * 10);
        return (int)((tenths % 10 > 4 ? tenths + 10 : tenths) * 0.1);
    }

    /// <summary>Rounds down to the given number of decimal places.</summary>
    public static float Floor(float num, int a)
    {
        var power = MathF.Pow(10, a);
        return MathF.Floor(power * num) / power;
    }

    /// <summary>Converts metres to feet, rounded to a whole number.</summary>
    public static int MeterToFeet(float meter) => RoundToInt(meter * 3.28084f);

    /// <summary>Converts metres per second to miles per hour, rounded to one decimal place.</summary>
    public static double ToMilesPerHour(double metersASecond) =>
        Math.Round(metersASecond * 2.236936, 1, MidpointRounding.AwayFromZero);

    /// <summary>Converts metres to feet, rounded down to the given number of decimal places.</summary>
    public static float MeterToFit(float meter, int floor) => Floor(meter * 3.28084f, floor);

    /// <summary>Returns the maximum height of an object that is thrown with the speed <paramref name="v"/>.</summary>
    public static float GetArcMaxHeight(float v, float angle, float g)
    {
        var rise = Sin(angle) * v;
        return rise * rise / (g + g);
    }

    /// <summary>Returns how far an object flies over level ground if it is thrown with the speed <paramref name="v"/>.</summary>
    public static float GetArcDistance(float v, float angle, float g) => v * v * Cos(angle) * Sin(angle) * 2 / g;

    /// <summary>Returns the initial speed at which a thrown object lands at the distance <paramref name="dis"/>.</summary>
    public static float GetArcV0(float dis, float angle, float g)
    {
        var s = Sin(angle);
        return MathF.Sqrt(dis * g / (Cos(angle) * (s + s)));
    }

    /// <summary>Returns how many frames a thrown object needs to cover the distance <paramref name="dis"/>.</summary>
    /// <param name="ft">The simulated time per frame, in seconds.</param>
    public static int GetFrame(float v, float angle, float dis, float ft) => (int)(dis / (Cos(angle) * v) / ft) + 2;

    static float[] Table(Func<float, float> function) =>
        [.. Enumerable.Range(0, 362).Select(i => function((i % 2 == 0 ? i / 2 : i / 2 + 0.5f) * Pi / 180))];
}
