/// <summary>
/// Small sums that all of play shares. They run in single precision and in just this order, so that machines agree: only the
/// last digit of some tangents differs between kinds of processors. Angles are in degrees.
/// </summary>
public static partial class Common
{
    /// <summary>Seconds of one frame of a batted ball's flight, where nothing else is said.</summary>
    public const float FlightFrameTime = 0.035f;

    /// <summary>Seconds of a physics step, in which balls go on by a frame: those of the game's engine are as long.</summary>
    public const float PhysicsStep = 0.02f;

    const float Pi = 3.1415927f;

    // An entry for every half degree from 0 to 180.5.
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

    /// <summary>
    /// The table entry for an angle from 0 to 180: the half degree for fractions from 0.3 to 0.7, otherwise the nearest whole
    /// one.
    /// </summary>
    public static int GetSamIndex(float a)
    {
        var whole = (int)a;
        var fraction = a - whole;
        return fraction is >= 0.3f and <= 0.7f ? 2 * whole + 1 : 2 * RoundToInt(a);
    }

    /// <summary>Rounds half up by the first decimal alone (2.49 gives 2); numbers below zero lose their fraction.</summary>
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

    /// <summary>Down to <paramref name="a"/> decimals.</summary>
    public static float Floor(float num, int a)
    {
        var power = MathF.Pow(10, a);
        return MathF.Floor(power * num) / power;
    }

    /// <summary>Whole feet. Nothing in the game needs them yet: records have a decimal, and nothing is rounded up.</summary>
    public static int MeterToFeet(float meter) => RoundToInt(meter * 3.28084f);

    /// <summary>Rules count in meters a second; players read miles an hour, to one decimal.</summary>
    public static double ToMilesAnHour(double metersASecond) =>
        Math.Round(metersASecond * 2.236936, 1, MidpointRounding.AwayFromZero);

    /// <summary>Feet, down to <paramref name="floor"/> decimals.</summary>
    public static float MeterToFit(float meter, int floor) => Floor(meter * 3.28084f, floor);

    /// <summary>How high a launch with speed <paramref name="v"/> rises.</summary>
    public static float GetArcMaxHeight(float v, float angle, float g)
    {
        var rise = Sin(angle) * v;
        return rise * rise / (g + g);
    }

    /// <summary>How far a launch with speed <paramref name="v"/> goes on level ground.</summary>
    public static float GetArcDistance(float v, float angle, float g) => v * v * Cos(angle) * Sin(angle) * 2 / g;

    /// <summary>Frames of <paramref name="ft"/> seconds until a launch has gone as far as <paramref name="dis"/>.</summary>
    public static int GetFrame(float v, float angle, float dis, float ft) => (int)(dis / (Cos(angle) * v) / ft) + 2;

    static float[] Table(Func<float, float> function) =>
        [.. Enumerable.Range(0, 362).Select(i => function((i % 2 == 0 ? i / 2 : i / 2 + 0.5f) * Pi / 180))];
}
