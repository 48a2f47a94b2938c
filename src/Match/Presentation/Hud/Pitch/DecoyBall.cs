using System.Numerics;
using Engine;

/// <summary>A decoy ball that distracts the batter. It comes out of the real ball and leaves a trail of mist.</summary>
public sealed class DecoyBall() : Image("Phantom", "phantom_point")
{
    const float FlightTime = 0.65f;

    /// <summary>Distance by which the decoy ball drifts to the left and right.</summary>
    const float Sway = 7;

    /// <summary>The share of the decoy ball's lifetime that its flight takes, and the curvature of its path.</summary>
    const float FlightShare = 0.8f, Bend = 0.22f;

    /// <summary>The decoy ball's initial scale, and the share of its lifetime at the end in which it fades out.</summary>
    const float FirstSize = 0.6f, FadeShare = 0.15f;

    /// <summary>Half the width of the trail of mist where it touches the decoy ball.</summary>
    const float MistWidth = 9;

    /// <summary>Opacity of the trail of mist where it touches the decoy ball.</summary>
    const float MistStrength = 0.6f;

    const int MistParts = 14;

    static readonly Color mistColor = Color.Hex("E9E2FF");

    Vector3 place, path;
    float progress;

    /// <summary>Makes the decoy ball fly from the real ball to its own place in a curve, and fade out.</summary>
    /// <param name="ball">Returns the current position of the real ball on the screen.</param>
    public void FlyTo(Func<Vector3> ball, Vector3 goal, float size)
    {
        Color = mistColor;
        place = goal;
        Show();
        this.Animate(FlightTime, share =>
        {
            progress = Ease.QuadOut(MathF.Min(1, share / FlightShare));
            path = place - ball();
            LocalPosition = PointOnPath(progress) + new Vector3(Sway * size * MathF.Sin(share * MathF.Tau), 0, 0);
            LocalScale = new Vector3(size * float.Lerp(FirstSize, 1, Ease.BackOut(MathF.Min(1, share * 6))));
            Alpha = MathF.Min(1, (1 - share) / FadeShare);
        }).OnDone(this.Hide);
    }

    protected override void Paint(in WidgetCanvas brush)
    {
        PaintMist(brush);
        base.Paint(brush);
    }

    Vector3 PointOnPath(float share) =>
        place - (path * (1 - share)) + (new Vector3(-path.Y, path.X, 0) * (Bend * MathF.Sin(share * MathF.PI)));

    void PaintMist(in WidgetCanvas brush)
    {
        brush.Use(null);
        var (low, high) = Edges(0);
        for (var part = 1; part <= MistParts; part++)
        {
            var share = part / (float)MistParts;
            var (nextLow, nextHigh) = Edges(share);
            var color = mistColor.Fade(MistStrength * share);
            brush.Triangle(low, nextLow, nextHigh, color);
            brush.Triangle(low, nextHigh, high, color);
            (low, high) = (nextLow, nextHigh);
        }
    }

    (Vector2 Low, Vector2 High) Edges(float share)
    {
        var middle = (PointOnPath(progress * share) - LocalPosition).AsVector2();
        var direction = (PointOnPath(progress * (share + 0.01f)) - PointOnPath(progress * share)).AsVector2();
        var side = direction == default ? default : Vector2.Normalize(new(-direction.Y, direction.X)) * (MistWidth * share);
        return ((middle - side) / LocalScale.X, (middle + side) / LocalScale.X);
    }
}
