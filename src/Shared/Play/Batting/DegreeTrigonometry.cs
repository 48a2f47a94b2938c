/// <summary>Functions for angles in degrees. Unlike those in <see cref="Common"/>, they don't round to half degrees.</summary>
static class DegreeTrigonometry
{
    const float Radians = 0.017453292f;

    public static float Sin(float degrees) => MathF.Sin(degrees * Radians);

    public static float Atan(float degrees) => MathF.Atan(degrees * Radians);

    public static float Floor2(float value) => Common.Floor(value, 2);
}
