using System.Numerics;
using Engine;

/// <summary>
/// A toy that was struck jumps off its balloon, which flies away, rocks, and is gone. Many are hidden until then: it tells what
/// the ball has met, and shows its better side to whoever looks.
/// </summary>
sealed class StruckToy : Visual
{
    const float Line = 2.5f, LifeTime = 0.6f, LeaveTime = 0.2f;

    /// <summary>How fast it jumps up and falls, in its own sizes.</summary>
    const float Jump = 7, Fall = 15;

    /// <summary>Radians by which it rocks, how fast, and by which it bows: it is seen a little from above.</summary>
    const float Rock = 0.35f, Pace = 14, Bow = 0.3f;

    /// <summary>How fast the balloon rises, in sizes of the toy.</summary>
    const float Rise = 4.5f;

    double struckAt;

    public required Model Model { get; init; }
    public required Model Balloon { get; init; }

    /// <summary>Where the balloon was, seen from the toy.</summary>
    public required Matrix4x4 Above { get; init; }

    /// <summary>Its size, a metre from the eye.</summary>
    public required float Size { get; init; }

    public static void FlyFrom(Toy toy)
    {
        var place = toy.Owner.Parent!.AddChild(new SceneObject("Struck") { LocalPosition = toy.Owner.LocalPosition });
        place.Attach(new StruckToy
        {
            Model = toy.Model,
            Balloon = toy.Balloon,
            Above = toy.Above,
            Size = toy.Whole * toy.Owner.LocalScale.X * ToyDance.SizePerMetre,
        });
        place.Destroy(LifeTime);
    }

    protected override void OnShown() => struckAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - struckAt);
        var size = Size * Vector3.Distance(Owner.Position, camera.Owner.Position);
        var height = size * ((Jump * age) - (Fall / 2 * age * age));
        var whole = Matrix4x4.CreateScale(size * Math.Clamp((LifeTime - age) / LeaveTime, 0.01f, 1));
        var towardsEye = Matrix4x4.CreateFromQuaternion(
            Angles.LookAlong(camera.Owner.Position - Owner.Position, Vector3.UnitY));
        var turn = Matrix4x4.CreateFromYawPitchRoll(ToyDance.Aside, 0, 0)
            * Matrix4x4.CreateFromYawPitchRoll(0, Bow, Rock * MathF.Sin(age * Pace));
        FieldModels.Draw(view, Model, whole * turn * towardsEye * At(height), Line);
        FieldModels.Draw(view, Balloon, Above * whole * towardsEye * At(size * Rise * age), Line);

        Matrix4x4 At(float above) => Matrix4x4.CreateTranslation(Owner.Position + new Vector3(0, above, 0));
    }
}
