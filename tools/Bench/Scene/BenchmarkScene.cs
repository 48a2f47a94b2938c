using System.Numerics;
using Engine;

/// <summary>A scene with many meshes, particles, sprites and texts, built like the game's own scenes.</summary>
static class BenchmarkScene
{
    public const string Name = "Bench";

    public static readonly string[] Texts = [.. Enumerable.Range(100, 60).Select(number => $"Run {number} m")];

    static readonly Color Ink = Color.Hex("262650");

    [Scene(Name)]
    static SceneObject Build()
    {
        var root = new SceneObject(Name);
        var eye = root.AddChild(new SceneObject("Camera") { LocalPosition = new Vector3(0, 1.3f, -4) });
        eye.LocalRotation = AngleMath.LookAlong(new Vector3(0, 1, 0) - eye.LocalPosition, Vector3.UnitY);
        eye.Attach(new Camera { SkyGradient = new SkyGradient(Color.Hex("3DA8EB"), Color.Hex("FFEDCC"), Color.Hex("99DBF5")) });
        root.AddChild(new SceneObject("Park")).Attach(
            new ModelRenderer { Model = Find("Model/Park/Windmill"), Shading = MeshShading.Baked, Outline = 0 });

        AddFigure(root, "Model/Batter/H_Pippa", "Stand_01", new Vector3(-1.1f, 0, 0), 3);
        AddFigure(root, "Model/Pitcher/P_Hopper", "Pitching", new Vector3(0, 0.15f, 18.44f), 1.7f);
        for (var i = 0; i < 6; i++)
            AddFigure(root, "Model/Batter/H_Pippa", "Lobby_Idle", new Vector3(i * 1.6f - 3, 0, 9 + i % 3 * 2), 1.7f);
        AddSmallThings(root);
        root.AddChild(new SceneObject("Confetti") { LocalPosition = new Vector3(0, 3, 12) }).Attach(new ParticleRenderer
        {
            Settings = new ParticleSettings
            {
                Sprites = ["white"],
                MaxParticles = 400,
                Burst = 400,
                SpawnRate = 200,
                Life = new(2, 2),
                SpawnExtent = new(5, 2, 2),
                Speed = new(0.2f, 1),
                Size = new(0.04f, 0.1f),
                Colors = [Color.Hex("FF8A1F"), Color.Hex("5A66F2"), Color.Hex("FFCB2E"), Color.Hex("1FC4A6")],
            },
        });
        return root;
    }

    [Template("Bench/Screen")]
    static SceneObject BuildScreen()
    {
        var panel = new Panel("Screen");
        string[] sprites = ["round_sun", "sign_star", "round_coral", "sign_heart", "button_main_S"];
        for (var i = 0; i < 200; i++)
            panel.AddChild(new Image($"Sprite{i}", sprites[i % sprites.Length], i % 40 * 39 - 760, 425 - i / 40 * 36, 32, 32));
        var style = new TextStyle(19, Color.White) { Outline = Ink };
        for (var i = 0; i < Texts.Length; i++)
            panel.AddChild(new Label($"Text{i}", style, Texts[i], i % 15 * 104 - 728, -300 - i / 15 * 34));
        return panel;
    }

    static void AddSmallThings(SceneObject root)
    {
        var ball = PrimitiveMeshFactory.Ball("Ball", 0.06f, 4, Color.Hex("FFF6E2"), Color.Hex("CFC6EA"));
        for (var i = 0; i < 400; i++)
        {
            root.AddChild(
                new SceneObject("Ball") { LocalPosition = new Vector3(i % 20 * 0.5f - 4.75f, 0.06f, 5 + i / 20 * 0.6f) })
                .Attach(new MeshRenderer { Mesh = ball });
        }
    }

    static void AddFigure(SceneObject root, string path, string clip, Vector3 place, float outline)
    {
        var model = Find(path);
        var thing = root.AddChild(new SceneObject(path) { LocalPosition = place });
        thing.Attach(new ModelRenderer { Model = model, Outline = outline, ShadowGround = place.Y + 0.004f });
        var state = new AnimationState(model.Clips.First(each => each.Name == clip));
        thing.Attach(new Animator { Controller = new AnimatorController(path, state) });
    }

    static Model Find(string path) =>
        App.Current.Assets.FindModel(path) ?? throw new FileNotFoundException($"There is no model \"{path}\".");
}
