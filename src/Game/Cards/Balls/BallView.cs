using System.Numerics;
using Engine;

/// <summary>A ball as it is thrown, turning slowly on a screen.</summary>
public sealed class BallView : Component
{
    const float ViewHeight = 0.155f, TurnTime = 6, Line = 6;
    const float Nod = -14, Lean = 8;

    SceneObject? ball;

    public required ModelView View { get; init; }

    public void Show(int ballId)
    {
        if (ball is not null || App.Assets.FindModel(BallMaterial.GetModel(BallMaterialType.Normal, ballId)) is not { } model)
            return;
        ball = View.Stage.AddChild(new SceneObject("Ball") { LocalPosition = new Vector3(0, ViewHeight / 2, 0) });
        ball.Attach(new Figure { Model = model, Outline = Line });
        Turn();
    }

    protected override void OnFrame() => Turn();

    void Turn()
    {
        if (ball is not null)
            ball.LocalEuler = new Vector3(Nod, (float)(App.Time.RealNow % TurnTime / TurnTime) * 360, Lean);
    }

    public static BallView Build(SceneObject parent, float x, float y, float size)
    {
        var view = parent.AddChild(new ModelView("Ball", LayerNumber.Screens, x, y, size, size, ViewHeight) { Sharpness = 2 });
        return view.Attach(new BallView { View = view });
    }
}
