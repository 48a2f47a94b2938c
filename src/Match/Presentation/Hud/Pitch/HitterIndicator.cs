using System.Numerics;
using Engine;

/// <summary>
/// A ring that closes in on the batter's circle as the pitch comes, and is one with it when it is time to swing. It helps in the
/// lesson in which only the moment counts.
/// </summary>
public sealed class HitterIndicator : InGameMember
{
    /// <summary>At first it is so many times as large as the circle, and this faint.</summary>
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
        var best = HittingZone.Of(Tuning).Center;
        var share = Math.Clamp((firstZ - ball!.Flight.Position.Z) / (firstZ - best), 0, 1);
        Widget.Size = InGame.HitCursor.Circle.Size * float.Lerp(FirstSize, 1, share);
        Widget.Alpha = float.Lerp(FirstAlpha, 1, share);
    }
}
