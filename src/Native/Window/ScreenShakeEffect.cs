using System.Diagnostics;
using System.Numerics;

namespace Native;

/// <summary>Shakes the picture for a moment. This replaces the vibration of a phone.</summary>
sealed class ScreenShakeEffect
{
    const float Length = 0.35f, Share = 0.009f, Speed = 75;

    long startedAt;

    public void Begin() => startedAt = Stopwatch.GetTimestamp();

    /// <summary>Returns how far the picture is currently moved, in pixels.</summary>
    public Vector2 Of(int height)
    {
        var time = startedAt == 0 ? Length : (float)Stopwatch.GetElapsedTime(startedAt).TotalSeconds;
        if (time >= Length)
            return Vector2.Zero;
        var strength = Share * height * (1 - time / Length);
        return new Vector2(MathF.Sin(time * Speed), MathF.Cos(time * Speed * 1.3f)) * strength;
    }
}
