using System.Numerics;
using Engine;

/// <summary>
/// The animation of a target that was hit. The target hops aside without its balloon, and the points for it appear next to it.
/// Many targets are hidden until they are hit, so the animation shows players what the ball has hit.
/// </summary>
public sealed class TargetHitAnimation : Visual
{
    const float LifeTime = 0.8f, HopTime = 0.2f;

    const float Smaller = 0.64f;

    /// <summary>Angles by which the target leans to the side and towards the camera, in radians.</summary>
    const float Lean = 1.2f, Bow = 0.3f;

    /// <summary>Height of the digits that show the points, as a share of the picture's height.</summary>
    const float DigitHeight = 0.056f;

    /// <summary>Time in which the digits appear, and time in which they disappear, in seconds.</summary>
    const float PopTime = 0.16f;

    /// <summary>Distance from the position of the hit to the target beside it, relative to the height of the digits.</summary>
    const float TargetAside = 1.2f;

    /// <summary>Distance from the position of the hit to the centre of the digits, relative to the digits' height.</summary>
    const float DigitsAside = 3.5f;

    /// <summary>Height of a line of digits, relative to the digits' height. Each target has its own line.</summary>
    const float LineHeight = 1.7f;

    /// <summary>Minimum distance from the centre of the digits to the sides of the picture, as a share of its width.</summary>
    const float Edge = 0.08f;

    /// <summary>If two hit targets are closer together than this, in metres, their points are shown above each other.</summary>
    const float Beside = 10;

    double hitTime;

    /// <summary>The position beside which the points appear. Targets that are close together share this position.</summary>
    Vector3 pointsAt;
    int line;

    public required Model Model { get; init; }

    /// <summary>The size of the target at a distance of one metre from the camera.</summary>
    public required float Size { get; init; }

    /// <summary>The sprites of the digits that show the points, or an empty array to show no points.</summary>
    public required string[] Digits { get; init; }

    public static void Play(BalloonTarget target, int points)
    {
        var targets = target.Owner.Parent!;
        var last = targets.Children
            .Select(static child => child.Get<TargetHitAnimation>()).OfType<TargetHitAnimation>().LastOrDefault();
        var place = targets.AddChild(new SceneObject("Struck") { LocalPosition = target.Owner.LocalPosition });
        var isAbove = last is not null && Vector3.Distance(last.Owner.Position, place.Position) < Beside;
        place.Attach(new TargetHitAnimation
        {
            Model = target.Model,
            Size = target.NormalSize * target.Owner.LocalScale.X * PracticeTargetVisibilityController.SizePerMetre,
            Digits = points > 0 ? FloatingScoreRenderer.GetDigits(points) : [],
            pointsAt = isAbove ? last!.pointsAt : place.Position,
            line = isAbove ? last!.line + 1 : 0,
        });
        place.Destroy(LifeTime);
    }

    protected override void OnShown() => hitTime = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var (eye, age) = (camera.Owner, (float)(App.Time.Now - hitTime));
        var height = DigitHeight * camera.GetMiddleHeightAt(Vector3.Dot(pointsAt - eye.Position, eye.Forward));
        var shown = Math.Clamp(MathF.Min(age, LifeTime - age) / PopTime, 0, 1);
        if (height <= 0 || shown <= 0)
            return;
        var outwards = MathF.CopySign(1, pointsAt.X);
        var sideways = eye.Right * (outwards * height);
        var row = Vector3.Lerp(pointsAt, eye.Position, Size) + (eye.Up * (height * LineHeight * line));
        row += eye.Right * IntoPicture(camera, row + (sideways * DigitsAside));
        DrawTarget(view, eye, row + (sideways * TargetAside), age, outwards);
        FloatingScoreRenderer.Draw(
            view, Digits, row + (sideways * DigitsAside), eye.Right, eye.Up * (height * Ease.BackOut(shown)));
    }

    /// <summary>Returns how far the digits must be moved to the right to stay in the picture, in metres.</summary>
    static float IntoPicture(Camera camera, Vector3 place)
    {
        var seen = camera.ToScreen(place);
        return (Math.Clamp(seen.X, Edge, 1 - Edge) - seen.X) * camera.GetWidthAt(seen.Z);
    }

    void DrawTarget(View view, SceneObject eye, Vector3 goal, float age, float outwards)
    {
        var hop = Ease.CubicOut(MathF.Min(1, age / HopTime));
        var place = Vector3.Lerp(Owner.Position, goal, hop);
        var left = MathF.Min(1, (LifeTime - age) / PopTime);
        var size = Size * Vector3.Distance(place, eye.Position) * float.Lerp(1, Smaller, hop) * left;
        var towardsEye = Matrix4x4.CreateFromQuaternion(AngleMath.LookAlong(eye.Position - place, Vector3.UnitY));
        var turn = Matrix4x4.CreateFromYawPitchRoll(PracticeTargetVisibilityController.ViewAngle, 0, 0)
            * Matrix4x4.CreateFromYawPitchRoll(0, Bow, outwards * Lean * (1 - hop));
        EffectModelRenderer.Draw(
            view, Model, Matrix4x4.CreateScale(size) * turn * towardsEye * Matrix4x4.CreateTranslation(place),
            BalloonTarget.Line);
    }
}
