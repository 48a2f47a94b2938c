using System.Numerics;
using Engine;

/// <summary>Builds the target in front of the fence. If it is hit, an opponent gets the special ball shown on it.</summary>
static class SkillObjectFactory
{
    const float Size = 5.5f;
    const float BallSize = 7;
    const float TurnTime = 1;

    /// <summary>The names of the ball models, in the order of <see cref="SkillitemResource_FixType"/>.</summary>
    static readonly string[] balls = ["Drop", "Tennis", "Tabletennis", "Ninja", "Phantom", "Firefly", "Lightning"];

    static readonly AnimatorController movements = new("SkillObject",
        new AnimationState("Rest", 0) { Tracks = static (main, _) => Turn(main, 0) },
        new AnimationState("AttackItem_Ani", TurnTime)
        {
            Tracks = static (main, time) => Turn(main, Ease.CubicInOut(time / TurnTime)),
        });

    static readonly ParticleSettings gleam = new()
    {
        Sprites = ["flare"],
        MaxParticles = 6,
        SpawnRate = 7,
        Life = new(0.25f, 0.45f),
        Speed = Vector2.Zero,
        SpawnExtent = new(3.4f, 3.4f, 0.4f),
        Size = new(2, 4),
        EndSize = 0.3f,
        IsAdditive = true,
    };

    public static SceneObject Build()
    {
        var root = new SceneObject("SkillObjectFix") { LocalPosition = SkillObjectHitbox.BalloonTarget.Center };
        var main = root.AddChild(new SceneObject("Main") { LocalScale = new Vector3(Size) });
        AddModel(main, "Model/Field/SkillFrame");
        var effect = root.AddChild(new SceneObject("Effect"));
        effect.Attach(new ParticleRenderer { Settings = gleam });
        root.Attach(new SkillObjectFix
        {
            Trigger = root.Attach(new Trigger { HalfSize = SkillObjectHitbox.BalloonTarget.HalfSize }),
            Main = main,
            MainSize = Size,
            Mains = [.. balls.Select(ball => Ball(main, ball))],
            Anim = main.Attach(new Animator { Controller = movements }),
            Effect = effect,
        });
        return root;
    }

    static SceneObject Ball(SceneObject main, string name)
    {
        var ball = main.AddChild(new SceneObject(name) { LocalScale = new Vector3(BallSize) });
        AddModel(ball, $"Model/Ball/Pitch_{name}");
        return ball;
    }

    static void AddModel(SceneObject parent, string path)
    {
        if (App.Current.Assets.FindModel(path) is { } model)
            parent.Attach(new ModelRenderer { Model = model });
    }

    static void Turn(SceneObject main, float share) => main.LocalEuler = new Vector3(0, 360 * share, 0);
}
