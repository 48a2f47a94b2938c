using System.Numerics;
using Engine;

/// <summary>
/// A toy that was struck loses its balloon, tumbles away and is gone. Many are hidden until then: it tells what the ball has met.
/// </summary>
sealed class StruckToy : Visual
{
    const float Line = 2.5f, LifeTime = 0.6f;

    /// <summary>How fast it flies up and out of the ball's way, and falls, in its own sizes.</summary>
    const float Jump = 5, Aside = 5, Fall = 13;

    /// <summary>Radians by which it tumbles in a second, and by which it bows: it is seen a little from above.</summary>
    const float Tumble = 11, Bow = 0.3f;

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
        var outwards = MathF.CopySign(1, Owner.Position.X);
        var way = new Vector3(outwards * Aside * age, (Jump * age) - (Fall / 2 * age * age), 0) * size;
        var left = Math.Clamp(1 - (age / LifeTime), 0.01f, 1);
        var whole = Matrix4x4.CreateScale(size * MathF.Sqrt(left));
        var towardsEye = Matrix4x4.CreateFromQuaternion(
            Angles.LookAlong(camera.Owner.Position - Owner.Position, Vector3.UnitY));
        var turn = Matrix4x4.CreateFromYawPitchRoll(ToyDance.Aside, 0, 0)
            * Matrix4x4.CreateFromYawPitchRoll(0, Bow, outwards * Tumble * age);
        FieldModels.Draw(
            view, Toy.Model, whole * turn * towardsEye * Matrix4x4.CreateTranslation(Owner.Position + way), Line);
    }
}
