using System.Numerics;
using Engine;

/// <summary>The next home run's prize: a sign on a mast behind the announced third, which turns a little in the wind.</summary>
public sealed class PrizeSign : Visual
{
    const float Size = 3, Raised = 3.2f, Line = 3;
    const float Sway = 0.35f, SwaysPerSecond = 0.25f;

    /// <summary>How far behind the wall its mast stands.</summary>
    const float Behind = 1.6f;

    Vector3 place;

    /// <summary>Stands behind the fence of this park, where its object is.</summary>
    public void Stand(BallPark park)
    {
        var at = Owner.Position;
        var top = park.FenceTop(MathF.Atan2(at.Z, at.X) * Angles.ToDegrees) with { Y = 0 };
        place = top + (Vector3.Normalize(top) * Behind) + new Vector3(0, at.Y + Raised, 0);
    }

    protected override void DrawInto(View view, Camera camera)
    {
        var turn = MathF.Atan2(place.X, place.Z) + (Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau));
        FieldModels.Draw(view, "PrizeTarget", Matrix4x4.CreateRotationY(turn), Size, place, Line);
    }
}

/// <summary>The part of the fence over which the next home run has to fly is golden, and beams of light stand on it.</summary>
public sealed class FenceLight : Visual
{
    const int Steps = 16;

    /// <summary>The paint covers the wall from here to its top, so far before it.</summary>
    const float Foot = 0.25f, Before = 0.2f;

    /// <summary>A beam stands on every so many steps.</summary>
    const int BeamSteps = 4;
    const float BeamHeight = 17, BeamFoot = 1.1f, BeamTop = 3.4f, BeamStrength = 0.95f;
    const float Lean = 2.4f, LeansPerSecond = 0.2f;

    const float StepsPerSecond = 5;

    static readonly Color flash = Color.Hex("FFF0A8"), shade = Color.Hex("F7A81B"), deep = Color.Hex("E58E12");

    readonly Vector3[] edge = new Vector3[Steps + 1];

    /// <summary>Stands on the fence of this park, over a third of the field.</summary>
    public void Stand(BallPark park, PredictedHomerunArea area)
    {
        var (from, to) = FieldAreas.DirectionsOf(area);
        for (var i = 0; i <= Steps; i++)
        {
            var top = park.FenceTop(float.Lerp(from, to, i / (float)Steps));
            edge[i] = top - (Vector3.Normalize(top with { Y = 0 }) * Before);
        }
    }

    protected override void DrawInto(View view, Camera camera)
    {
        view.Quads.Use(picture: null);
        var now = (float)(App.Time.Now % 1000);
        var lit = (int)(now * StepsPerSecond) % Steps;
        for (var i = 0; i < Steps; i++)
            Paint(view, edge[i], edge[i + 1], i == lit ? flash : Palette.Sun, i % 2 == 0 ? shade : deep);
        for (var i = BeamSteps / 2; i < Steps; i += BeamSteps)
            AddBeam(view, edge[i], camera.Owner.Right, Lean * MathF.Sin(((now * LeansPerSecond) + (i * 0.11f)) * MathF.Tau));
    }

    static void Paint(View view, Vector3 left, Vector3 right, Color high, Color low)
    {
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left with { Y = Foot }, Color = low };
        quad[1] = new() { Position = right with { Y = Foot }, Color = low };
        quad[2] = new() { Position = right, Color = high };
        quad[3] = new() { Position = left, Color = high };
    }

    /// <summary>Strong in its middle, and soft to both sides.</summary>
    static void AddBeam(View view, Vector3 foot, Vector3 right, float lean)
    {
        var top = foot + new Vector3(0, BeamHeight, 0) + (right * lean);
        var (light, none) = (Palette.Sun.Fade(BeamStrength), Palette.Sun.Fade(0));
        for (var side = -1; side <= 1; side += 2)
        {
            var quad = view.Quads.Add();
            quad[0] = new() { Position = foot, Color = light };
            quad[1] = new() { Position = foot + (right * (side * BeamFoot)), Color = none };
            quad[2] = new() { Position = top + (right * (side * BeamTop)), Color = none };
            quad[3] = new() { Position = top, Color = none };
        }
    }
}
