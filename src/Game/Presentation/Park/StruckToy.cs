using System.Numerics;
using Engine;

/// <summary>
/// A toy that was struck jumps up on its balloon, rocks, and is gone. Many are hidden until then: it tells what the ball has
/// met, and shows its better side to whoever looks.
/// </summary>
sealed class StruckToy : Visual
{
    const float Line = 2.5f, LifeTime = 0.6f, LeaveTime = 0.2f;

    /// <summary>How fast it jumps up and falls, in its own sizes.</summary>
    const float Jump = 4, Fall = 13;

    /// <summary>Radians by which it rocks, how fast, and by which it bows: it is seen a little from above.</summary>
    const float Rock = 0.35f, Pace = 14, Bow = 0.3f;

    double struckAt;

    public required Toy Toy { get; init; }

    /// <summary>Its size, a metre from the eye.</summary>
    public required float Size { get; init; }

    public static void FlyFrom(Toy toy)
    {
        var place = toy.Owner.Parent!.AddChild(new SceneObject("Struck") { LocalPosition = toy.Owner.LocalPosition });
        place.Attach(new StruckToy
        {
            Toy = toy,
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
        var place = Matrix4x4.CreateTranslation(Owner.Position + new Vector3(0, height, 0));
        var toEye = whole * turn * towardsEye * place;
        FieldModels.Draw(view, Toy.Balloon, Toy.Above * toEye, Line);
        FieldModels.Draw(view, Toy.Model, toEye, Line);
    }
}
