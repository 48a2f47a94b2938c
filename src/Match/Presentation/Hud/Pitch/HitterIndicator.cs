using System.Numerics;
using Engine;

/// <summary>A ring that shrinks until it's time to swing. Used in the tutorial.</summary>
public sealed class HitterIndicator : InGameMember
{
    /// <summary>Initial size relative to the final size, and initial opacity.</summary>
    const float FirstSize = 3.3f, FirstAlpha = 0.2f;

    PitchingBallControl? ball;
    float firstZ;

    public void ShowIndicator(PitchingBallControl thrown)
    {
        (ball, firstZ) = (thrown, thrown.Flight.Position.Z);
        Widget.LocalPosition = ImpactPoint.OnScreen(InGame.HitCursor.Position);
        Follow();
        Owner.Show();
    }

    public void HideIndicator() => Owner.Hide();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        var hitZ = SwingTimingZone.Of(Tuning).Center;
        var share = Math.Clamp((firstZ - ball!.Flight.Position.Z) / (firstZ - hitZ), 0, 1);
        Widget.Size = InGame.HitCursor.Circle.Size * float.Lerp(FirstSize, 1, share);
        Widget.Alpha = float.Lerp(FirstAlpha, 1, share);
    }
}
