using System.Numerics;
using Engine;

/// <summary>A 3D view of a ball that slowly turns back and forth, so that its decorated side stays visible.</summary>
public sealed class BallModelView : Component
{
    const float ViewHeight = 0.155f, TurnTime = 6, FrontYaw = 180, MaxYaw = 32, OutlineWidth = 12;
    const float Pitch = 2, Roll = 8;

    /// <summary>Limits of the ball's scale. Balls with large decorations are scaled down to fit into the view.</summary>
    const float MaxScale = 1.28f, MinScale = 0.85f;

    SceneObject? ball;

    public required ModelView View { get; init; }

    public void Show(int ballId)
    {
        if (ball is not null || App.Assets.FindModel(BallMaterial.GetModel(BallMaterialType.Normal, ballId)) is not { } model)
            return;
        ball = View.Stage.AddChild(new SceneObject("Ball") { LocalPosition = new Vector3(0, ViewHeight / 2, 0) });
        ball.LocalScale = new Vector3(Math.Clamp(ViewHeight * 0.43f / model.Meshes.Max(GetMaxExtent), MinScale, MaxScale));
        ball.Attach(new ModelRenderer { Model = model, Outline = OutlineWidth });
        Turn();
    }

    protected override void OnFrame() => Turn();

    /// <summary>Returns the largest extent of the mesh from the ball's centre along the X, Y or Z axis.</summary>
    static float GetMaxExtent(Mesh mesh)
    {
        var extent = Vector3.Abs(mesh.Centre) + mesh.Extent;
        return MathF.Max(extent.X, MathF.Max(extent.Y, extent.Z));
    }

    void Turn()
    {
        var yaw = FrontYaw + MaxYaw * (float)Math.Sin(App.Time.RealNow / TurnTime * Math.Tau);
        if (ball is not null)
            ball.LocalEuler = new Vector3(Pitch, yaw, Roll);
    }

    public static BallModelView Build(SceneObject parent, float x, float y, float size)
    {
        var view = parent.AddChild(
            new ModelView("Ball", LayerNumber.MenuFigures, x, y, size, size, ViewHeight) { Sharpness = 2 });
        view.Sprite("Shine", "glow", -size * 0.13f, size * 0.15f, size * 0.3f, size * 0.24f).Alpha = 0.7f;
        return view.Attach(new BallModelView { View = view });
    }
}
