using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// Creates the objects around the controller in the scene of a match.
/// <see cref="IngameLoading"/> calls its methods one after another.
/// </summary>
public sealed class InGameScene : Component
{
    /// <summary>
    /// Behind the loading screen, the world is drawn only once in this many frames. This is enough to prepare its graphics.
    /// </summary>
    const int FramesBetweenGlances = 10;

    long coveredSince;
    InGameCamera? inGameCamera;
    InGameSoundPool? sounds;
    InGameEffects? effects;
    CutScenePlayer? films;
    Park? park;

    public required InGameController Controller { get; init; }

    /// <summary>Whether the loading screen covers the world.</summary>
    public bool IsCovered
    {
        get;
        set
        {
            (field, coveredSince) = (value, App.Time.Frame);
            inGameCamera?.Camera.Enabled = !value;
        }
    }

    public InGameEffects Effects => Made(effects);

    public CutScenePlayer CutScenePlayer => Made(films);

    public void MakePark()
    {
        var name = Match.SelectBaseballStadium!.StadiumResource;
        park = App.Scenes.Load("Park/" + name, added: true).Get<Park>()!;
        park.Owner.SetParent(Owner);
        park.Owner.Hide(); // the first frame takes long enough without the ballpark
        Controller.BallPark = new BallParkLoader(App.Assets.FindBytes).Of(name);
    }

    public void MakeCamera()
    {
        var light = Made(park).Description.Light;
        var eye = Owner.AddChild(new SceneObject("Camera"));
        var camera = eye.Attach(new Camera
        {
            Backdrop = light.Backdrop,
            Light = light.Light,
            MinAspect = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT,
        });
        for (var seat = 0; seat < 3; seat++)
        {
            camera.ShowLayer(LayerNumber.Opponent(seat), false);
            camera.ShowLayer(LayerNumber.OpponentBall(seat), false);
        }
        inGameCamera = eye.Attach(new InGameCamera
        {
            Camera = camera,
            Park = Controller.BallPark,
            Light = light,
        });
    }

    public void ShowPark() => Made(park).Owner.Show();

    public void MakeMissionObjects()
    {
        Made(park).HideBalloons();
        Owner.AddChild(MissionObjects.Make(App.Random)).Attach(new TargetVisibility
        {
            AreAway = () => CutScenePlayer.IsPlaying || Controller.State == IngameState.MatchOver,
            Controller = Controller,
        });
    }

    /// <summary>Creates the challenge's box and clock, which hang above the wall.</summary>
    public void MakeRunTargets()
    {
        Owner.AddChild(ChallengeTargetLayout.Build(ChallengeObjectType.RandomBox, "QuestionBox", 3.5f, Made(park).Description));
        Owner.AddChild(ChallengeTargetLayout.Build(ChallengeObjectType.Clock, "Clock", 1.45f, Made(park).Description));
    }

    public void MakeSounds() => sounds = Owner.Attach(new InGameSoundPool());

    public void MakeEffects() => effects = Owner.AddChild(new SceneObject("Effects")).Attach(new InGameEffects());

    public void MakeStage()
    {
        foreach (var hittingBall in Controller.HittingBallMgr.HittingBalls)
            BallEffects.Dress(hittingBall, Made(inGameCamera));
        var stage = Owner.AddChild(new SceneObject("Stage"));
        var ball = stage.AddChild(new SceneObject("CutSceneBall") { LocalPosition = new Vector3(0, -10, 0) });
        var material = ball.Attach(new BallMaterial());
        BallEffects.Dress(material);
        ball.Hide();
        films = stage.Attach(new CutScenePlayer
        {
            Timeline = stage.Attach(new Timeline()),
            InGameCamera = Made(inGameCamera),
            Effects = Effects,
            Sounds = Made(sounds),
            Park = Made(park),
            CutSceneBall = material,
            Controller = Controller,
        });
        stage.Attach(new Crowd
        {
            Balls = Controller.HittingBallMgr,
            Sounds = Made(sounds),
            Show = new HomeRunEffects(Effects, Controller.BallPark, Made(inGameCamera)),
            CutScenePlayer = films,
            Park = Made(park),
            View = Made(inGameCamera),
        });
        Controller.Stage = stage.Attach(new InGameStage
        {
            InGameCamera = Made(inGameCamera),
            Effects = Effects,
            Sounds = Made(sounds),
            CutScenePlayer = films,
            Park = Made(park),
            Fence = Controller.BallPark,
        });
    }

    public void MakeDisplay() =>
        Controller.UiInGame = UIManager.Instance.Create<UIInGame>(UIPanelName.Default, UIInGame.Path)!;

    public PitchingBallControl MakePitchingBall(string name, int layer)
    {
        var ball = App.Scenes.GetTemplate("3DUI/Prefabs/PitchingBall").Create<PitchingBallControl>(Owner);
        ball.Owner.Name = name;
        BallEffects.Dress(ball);
        ball.Owner.SetLayerBelow(layer);
        return ball;
    }

    protected override void OnCreated() => LoadingManager.Instance.AddLoadingBase(new IngameLoading(this));

    /// <summary>
    /// Draws the world from time to time behind the loading screen. Parts
    /// are loaded in every second frame, and the world is drawn in between.
    /// </summary>
    protected override void OnFrame()
    {
        if (IsCovered)
            inGameCamera?.Camera.Enabled = (App.Time.Frame - coveredSince) % FramesBetweenGlances == FramesBetweenGlances - 1;
    }

    protected override void OnDestroyed() => CharacterManager.Instance.DestroyPlayers();

    static T Made<T>(T? part) where T : class => part
        ?? throw new InvalidOperationException($"{typeof(T).Name} doesn't exist until the match is loaded.");
}

static class InGameSceneLayout
{
    [Scene("InGame")]
    static SceneObject Build()
    {
        var root = InGamePlayLayout.Build();
        root.Attach(new InGameScene { Controller = root.Get<InGameController>()! });
        return root;
    }
}
