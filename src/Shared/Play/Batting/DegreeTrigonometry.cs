/// <summary>Exact trigonometric functions in degrees, unlike the tables in <see cref="Common"/>.</summary>
static class DegreeTrigonometry
{
    const float Radians = 0.017453292f;

    public static float Sin(float degrees) => MathF.Sin(degrees * Radians);

    public static float Atan(float degrees) => MathF.Atan(degrees * Radians);

    public static float Floor2(float value) => Common.Floor(value, 2);
}
