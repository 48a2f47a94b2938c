using System.Numerics;
using Engine;

/// <summary>
/// A toy that was struck loses its balloon and hops out of the ball's way, to the points that it was worth. Many are hidden until
/// then: it tells what the ball has met.
/// </summary>
public sealed class StruckToy : Visual
{
    const float LifeTime = 0.8f, HopTime = 0.2f;

    /// <summary>What the hop leaves of its size.</summary>
    const float Smaller = 0.64f;

    /// <summary>Radians by which it leans in its hop, and bows: it is seen a little from above.</summary>
    const float Lean = 1.2f, Bow = 0.3f;

    /// <summary>Height of the points as a share of the picture, and how long they take to come and to go.</summary>
    const float FigureHeight = 0.056f, PopTime = 0.16f;

    /// <summary>Heights of a figure from the ball's way to the toy and to its points, and from line to line.</summary>
    const float ToyAside = 1.2f, FigureAside = 3.5f, LineHeight = 1.7f;

    /// <summary>Share of the picture's width from its side to the middle of points that are whole.</summary>
    const float Edge = 0.08f;

    /// <summary>Metres between two toys whose points would lie on each other.</summary>
    const float Beside = 10;

    double struckAt;

    /// <summary>Where the points stand, and over how many lines of others that were struck there.</summary>
    Vector3 pointsAt;
    int line;

    public required Model Model { get; init; }

    /// <summary>Its size, a metre from the eye.</summary>
    public required float Size { get; init; }

    /// <summary>None where a foul has struck it.</summary>
    public required string[] Figures { get; init; }

    public static void FlyFrom(Toy toy, int points)
    {
        var toys = toy.Owner.Parent!;
        var last = toys.Children.Select(static thing => thing.Get<StruckToy>()).OfType<StruckToy>().LastOrDefault();
        var place = toys.AddChild(new SceneObject("Struck") { LocalPosition = toy.Owner.LocalPosition });
        var isAbove = last is not null && Vector3.Distance(last.Owner.Position, place.Position) < Beside;
        place.Attach(new StruckToy
        {
            Model = toy.Model,
            Size = toy.Whole * toy.Owner.LocalScale.X * ToyDance.SizePerMetre,
            Figures = points > 0 ? FieldPoints.FiguresOf(points) : [],
            pointsAt = isAbove ? last!.pointsAt : place.Position,
            line = isAbove ? last!.line + 1 : 0,
        });
        place.Destroy(LifeTime);
    }

    protected override void OnShown() => struckAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var (eye, age) = (camera.Owner, (float)(App.Time.Now - struckAt));
        var height = FigureHeight * camera.MiddleHeightAt(Vector3.Dot(pointsAt - eye.Position, eye.Forward));
        var shown = Math.Clamp(MathF.Min(age, LifeTime - age) / PopTime, 0, 1);
        if (height <= 0 || shown <= 0)
            return;
        var outwards = MathF.CopySign(1, pointsAt.X);
        var beside = eye.Right * (outwards * height);
        var row = Vector3.Lerp(pointsAt, eye.Position, Size) + (eye.Up * (height * LineHeight * line));
        row += eye.Right * IntoPicture(camera, row + (beside * FigureAside));
        DrawToy(view, eye, row + (beside * ToyAside), age, outwards);
        FieldPoints.Draw(view, Figures, row + (beside * FigureAside), eye.Right, eye.Up * (height * Ease.BackOut(shown)));
    }

    /// <summary>Metres to the side until points in that place are whole: the view has gone on with the ball.</summary>
    static float IntoPicture(Camera camera, Vector3 place)
    {
        var seen = camera.ToScreen(place);
        return (Math.Clamp(seen.X, Edge, 1 - Edge) - seen.X) * camera.WidthAt(seen.Z);
    }

    void DrawToy(View view, SceneObject eye, Vector3 goal, float age, float outwards)
    {
        var hop = Ease.CubicOut(MathF.Min(1, age / HopTime));
        var place = Vector3.Lerp(Owner.Position, goal, hop);
        var left = MathF.Min(1, (LifeTime - age) / PopTime);
        var size = Size * Vector3.Distance(place, eye.Position) * float.Lerp(1, Smaller, hop) * left;
        var towardsEye = Matrix4x4.CreateFromQuaternion(Angles.LookAlong(eye.Position - place, Vector3.UnitY));
        var turn = Matrix4x4.CreateFromYawPitchRoll(ToyDance.Aside, 0, 0)
            * Matrix4x4.CreateFromYawPitchRoll(0, Bow, outwards * Lean * (1 - hop));
        FieldModels.Draw(
            view, Model, Matrix4x4.CreateScale(size) * turn * towardsEye * Matrix4x4.CreateTranslation(place), Toy.Line);
    }
}
