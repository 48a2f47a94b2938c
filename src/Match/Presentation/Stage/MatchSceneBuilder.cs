using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Creates the objects of a match during loading.</summary>
public sealed class MatchSceneBuilder : Component
{
    /// <summary>Interval in frames at which the ballpark is drawn behind the loading screen, to prepare its graphics.</summary>
    const int FramesBetweenDrawings = 10;

    long coveredSince;
    InGameCamera? inGameCamera;
    InGameSoundPool? sounds;
    InGameEffects? effects;
    CutScenePlayer? cutScenePlayer;
    Park? park;

    public required InGameController Controller { get; init; }

    public bool IsCovered
    {
        get;
        set
        {
            (field, coveredSince) = (value, App.Time.Frame);
            inGameCamera?.Camera.IsEnabled = !value;
        }
    }

    public InGameEffects Effects => Loaded(effects);

    public CutScenePlayer CutScenePlayer => Loaded(cutScenePlayer);

    public void MakePark()
    {
        var name = Match.SelectBaseballStadium!.StadiumResource;
        park = App.Scenes.Load("Park/" + name, added: true).Get<Park>()!;
        park.Owner.SetParent(Owner);
        park.Owner.Hide(); // drawing the ballpark would make the long first frame of the scene even longer
        Controller.BallPark = new BallParkLoader(App.Assets.FindBytes).Load(name);
    }

    public void MakeCamera()
    {
        var light = Loaded(park).Description.Light;
        var eye = Owner.AddChild(new SceneObject("Camera"));
        var camera = eye.Attach(new Camera
        {
            SkyGradient = light.Backdrop,
            Light = light.Light,
            MinAspect = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT,
        });
        for (var seat = 0; seat < InGameManager.OpponentCount; seat++)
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

    public void ShowPark() => Loaded(park).Owner.Show();

    public void MakeMissionObjects()
    {
        Loaded(park).HideBalloons();
        Owner.AddChild(PracticeTargetFactory.Create(App.Random)).Attach(new PracticeTargetVisibilityController
        {
            AreHidden = () => CutScenePlayer.IsPlaying || Controller.State == IngameState.MatchOver,
            Controller = Controller,
        });
    }

    /// <summary>Creates the box and the clock that hang near the wall as targets.</summary>
    public void MakeChallengeTargets()
    {
        Owner.AddChild(ChallengeTargetFactory.Build(
            ChallengeObjectType.RandomBox, "QuestionBox", 3.5f, Loaded(park).Description));
        Owner.AddChild(ChallengeTargetFactory.Build(ChallengeObjectType.Clock, "Clock", 1.45f, Loaded(park).Description));
    }

    public void MakeSounds() => sounds = Owner.Attach(new InGameSoundPool());

    public void MakeEffects() => effects = Owner.AddChild(new SceneObject("Effects")).Attach(new InGameEffects());

    public void MakeStage()
    {
        foreach (var hittingBall in Controller.HittingBallMgr.HittingBalls)
            BallEffectBuilder.AddEffects(hittingBall, Loaded(inGameCamera));
        var stage = Owner.AddChild(new SceneObject("Stage"));
        var ball = stage.AddChild(new SceneObject("CutSceneBall") { LocalPosition = new Vector3(0, -10, 0) });
        var material = ball.Attach(new BallMaterial());
        BallEffectBuilder.AddEffects(material);
        ball.Hide();
        cutScenePlayer = stage.Attach(new CutScenePlayer
        {
            Timeline = stage.Attach(new Timeline()),
            InGameCamera = Loaded(inGameCamera),
            Effects = Effects,
            Sounds = Loaded(sounds),
            Park = Loaded(park),
            CutSceneBall = material,
            Controller = Controller,
        });
        stage.Attach(new CrowdController
        {
            Balls = Controller.HittingBallMgr,
            Sounds = Loaded(sounds),
            HomeRunEffects = new HomeRunEffects(Effects, Controller.BallPark, Loaded(inGameCamera)),
            CutScenePlayer = cutScenePlayer,
            Park = Loaded(park),
            View = Loaded(inGameCamera),
        });
        Controller.Stage = stage.Attach(new MatchPresentation
        {
            InGameCamera = Loaded(inGameCamera),
            Effects = Effects,
            Sounds = Loaded(sounds),
            CutScenePlayer = cutScenePlayer,
            Park = Loaded(park),
            Fence = Controller.BallPark,
        });
    }

    public void MakeHud() =>
        Controller.UiInGame = UIManager.Instance.Create<UIInGame>(UIPanelName.Default, UIInGame.Path)!;

    public PitchingBallControl MakePitchingBall(string name, int layer)
    {
        var ball = App.Scenes.GetTemplate("3DUI/Prefabs/PitchingBall").Create<PitchingBallControl>(Owner);
        ball.Owner.Name = name;
        BallEffectBuilder.AddEffects(ball);
        ball.Owner.SetLayerInChildren(layer);
        return ball;
    }

    protected override void OnCreated() => LoadingManager.Instance.AddLoadingBase(new IngameLoading(this));

    /// <summary>Draws the ballpark from time to time behind the loading screen, to prepare its graphics.</summary>
    protected override void OnFrame()
    {
        if (IsCovered)
            inGameCamera?.Camera.IsEnabled = (App.Time.Frame - coveredSince) % FramesBetweenDrawings == FramesBetweenDrawings - 1;
    }

    protected override void OnDestroyed() => CharacterManager.Instance.DestroyPlayers();

    static T Loaded<T>(T? part) where T : class => part
        ?? throw new InvalidOperationException($"{typeof(T).Name} doesn't exist until the match is loaded.");
}

static class InGameSceneLayout
{
    [Scene("InGame")]
    static SceneObject Build()
    {
        var root = MatchLogicFactory.Build();
        root.Attach(new MatchSceneBuilder { Controller = root.Get<InGameController>()! });
        return root;
    }
}
