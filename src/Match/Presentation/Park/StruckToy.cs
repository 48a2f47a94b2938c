using System.Numerics;
using Engine;

/// <summary>
/// A toy that was struck loses its balloon, tumbles away and is gone. Many are hidden until then: it tells what the ball has met,
/// and what that is worth stands there for a moment longer.
/// </summary>
sealed class StruckToy : Visual
{
    const float Line = 2.5f, TumbleTime = 0.6f, LifeTime = 0.8f;

    /// <summary>How fast it flies up and out of the ball's way, and falls, in its own sizes.</summary>
    const float Jump = 5, Aside = 5, Fall = 13;

    /// <summary>
    /// Radians by which it tumbles in a second, never upside down: a cap would be a bowl. It bows, too, and is seen a little from
    /// above.
    /// </summary>
    const float Tumble = 2.4f, Bow = 0.3f;

    /// <summary>Height of the points as a share of the picture, and how long they take to come and to go.</summary>
    const float FigureHeight = 0.056f, PopTime = 0.16f;

    /// <summary>Heights of a figure from the ball's way to the middle of the points, and from one line of them to the next.</summary>
    const float FigureAside = 2.4f, LineHeight = 1.1f;

    /// <summary>Metres between two toys whose points would lie on each other.</summary>
    const float Beside = 10;

    double struckAt;

    /// <summary>Where the points stand, and over how many lines of others that were struck there.</summary>
    Vector3 pointsAt;
    int line;

    public required Model Model { get; init; }

    /// <summary>Its size, a metre from the eye.</summary>
    public required float Size { get; init; }

    public required string[] Figures { get; init; }

    public static void FlyFrom(Toy toy, int points)
    {
        var toys = toy.Owner.Parent!;
        var last = toys.Children.Select(static thing => thing.Get<StruckToy>()).LastOrDefault(static struck => struck is not null);
        var place = toys.AddChild(new SceneObject("Struck") { LocalPosition = toy.Owner.LocalPosition });
        var isAbove = last is not null && Vector3.Distance(last.Owner.Position, place.Position) < Beside;
        place.Attach(new StruckToy
        {
            Model = toy.Model,
            Size = toy.Whole * toy.Owner.LocalScale.X * ToyDance.SizePerMetre,
            Figures = FieldPoints.FiguresOf(points),
            pointsAt = isAbove ? last!.pointsAt : place.Position,
            line = isAbove ? last!.line + 1 : 0,
        });
        place.Destroy(LifeTime);
    }

    protected override void OnShown() => struckAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - struckAt);
        var outwards = MathF.CopySign(1, pointsAt.X);
        if (age < TumbleTime)
            DrawToy(view, camera, age, outwards);
        DrawPoints(view, camera, age, outwards);
    }

    void DrawToy(View view, Camera camera, float age, float outwards)
    {
        var size = Size * Vector3.Distance(Owner.Position, camera.Owner.Position);
        var way = new Vector3(outwards * Aside * age, (Jump * age) - (Fall / 2 * age * age), 0) * size;
        var left = 1 - (age / TumbleTime);
        var whole = Matrix4x4.CreateScale(size * MathF.Sqrt(MathF.Sqrt(left))); // it is gone before it is a speck
        var towardsEye = Matrix4x4.CreateFromQuaternion(
            Angles.LookAlong(camera.Owner.Position - Owner.Position, Vector3.UnitY));
        var turn = Matrix4x4.CreateFromYawPitchRoll(ToyDance.Aside, 0, 0)
            * Matrix4x4.CreateFromYawPitchRoll(0, Bow, outwards * Tumble * age);
        FieldModels.Draw(
            view, Model, whole * turn * towardsEye * Matrix4x4.CreateTranslation(Owner.Position + way), Line);
    }

    /// <summary>They stand before the toy, which tumbles, and beside the ball.</summary>
    void DrawPoints(View view, Camera camera, float age, float outwards)
    {
        var eye = camera.Owner;
        var height = FigureHeight * camera.HeightAt(Vector3.Dot(pointsAt - eye.Position, eye.Forward));
        var shown = Ease.BackOut(Math.Clamp(MathF.Min(age, LifeTime - age) / PopTime, 0, 1));
        if (height > 0 && shown > 0)
        {
            var place = Vector3.Lerp(pointsAt, eye.Position, Size)
                + (eye.Right * (outwards * height * FigureAside)) + (eye.Up * (height * LineHeight * line));
            FieldPoints.Draw(view, Figures, place, eye.Right, eye.Up * (height * shown));
        }
    }
}
