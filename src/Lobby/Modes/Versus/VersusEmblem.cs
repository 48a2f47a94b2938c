using System.Numerics;
using Engine;

/// <summary>The emblem between two players. It turns during the search for an opponent, and then shows "VS".</summary>
public sealed class VersusEmblem : Component
{
    public const float WhirlTime = 0.6f;
    const float SearchTurn = 2.4f, RestAngle = -29, BangTime = 0.16f;

    public required Image Wheel { get; init; }
    public required Label CaptionLabel { get; init; }

    /// <summary>Turns the emblem until an opponent is found.</summary>
    public void PlayVsAni()
    {
        Owner.Show();
        CaptionLabel.Text = "?";
        App.Tweens.StopAllOf(Wheel);
        Wheel.LocalEuler = Vector3.Zero;
        Wheel.Animate(SearchTurn, share => Wheel.LocalEuler = new Vector3(0, 0, -360 * share)).Loop();
    }

    /// <summary>Stops the emblem and shows "VS".</summary>
    public void PlayVsMatchAni()
    {
        Owner.Show();
        App.Tweens.StopAllOf(Wheel);
        Wheel.Animate(WhirlTime, share => Wheel.LocalEuler = new Vector3(0, 0, RestAngle - 720 * (1 - share))).With(Ease.QuadOut);
        CaptionLabel.Text = "VS";
        CaptionLabel.Alpha = 0;
        CaptionLabel.LocalScale = new Vector3(3);
        CaptionLabel.Animate(BangTime, share =>
        {
            CaptionLabel.Alpha = share;
            CaptionLabel.LocalScale = new Vector3(3 - 2 * share);
        }).With(Ease.QuadIn).AfterDelay(WhirlTime - BangTime).OnDone(() => Owner.Shake(new Vector3(12, 12, 0), 0.25f));
    }
}
