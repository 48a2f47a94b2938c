using System.Numerics;
using Engine;

/// <summary>Tests the size and position of effects and texts in landscape and portrait windows.</summary>
public class WindowAspectRatioTests
{
    [Fact]
    public void BallAndLandingEffect_KeepSizeInPortraitWindow()
    {
        var (wide, upright) = (BatHomeRun(1600, 900), BatHomeRun(800, 1000));
        Assert.Equal(wide.Ball, upright.Ball, 1e-3f);
        Assert.Equal(wide.Burst, upright.Burst, 1e-3f);
    }

    [Fact]
    public void PointsShownAtTargets_KeepSizeInPortraitWindow() =>
        Assert.Equal(WidestFigure(1600, 900), WidestFigure(800, 1000), 1e-4f);

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(800, 1000)]
    public void PointsShownAtTargets_StayInsideWindow(int width, int height)
    {
        using var game = Open(width, height);
        var figures = HitBalloonTarget(game, new(18, 0, 40));
        Assert.All(figures.SelectMany(static corners => corners), static corner =>
            Assert.InRange(App.Current.Cameras.Main!.ToScreen(corner).X, 0, 1));
    }

    [Fact]
    public void HitDistanceText_KeepsPositionInPortraitWindow()
    {
        Assert.Equal(RoomBelowBall(1600, 900), RoomBelowBall(800, 1000), 1e-3f);

        static float RoomBelowBall(int width, int height)
        {
            using var match = new HeadlessMatch(GameMode.Single);
            ((HeadlessPlatform)match.App.Platform).WindowSize = new(width, height);
            match.App.Scenes.Enter(new SceneObject("Eye") { LocalPosition = new(0, 10, -60) })
                .Attach(new Camera { MinAspect = 16 / 9f });
            var ballFit = match.ShowDisplay().BallFitUI;
            match.Run(seconds: 0.1f);
            var ball = match.Controller.HittingBallMgr.HittingBalls[0];
            ballFit.SetLinkBall(ball);
            return (UIManager.WorldToUIPos(ball.BallObj.Position).Y - ballFit.Owner.Position.Y) / UIManager.Instance.Scale;
        }
    }

    static (float Ball, float Burst) BatHomeRun(int width, int height)
    {
        using var game = Open(width, height);
        var scene = TestDuel.Open(game, "Pippa", "Windmill", GameMode.Single);
        var (balls, stage) = (scene.Controller.HittingBallMgr, scene.Controller.Stage);
        balls.Init();
        var ball = balls.SetBall(new() { BMy = true, AngX = 90, AngY = 35, V = 45, StPos = new(0, 0.8f, 0.5f) });
        stage.CameraSet(CameraAngletype.HittingBall_13, ball);
        var size = 0f;
        game.Play(() => !ball.IsBeforeBound, atMost: 10, () => size = ball.BallObj.LocalScale.X);
        game.Run(seconds: 0.2f);
        var effects = scene.Effects.Owner.GetAllInChildren<VFXObject>().Where(static effect => effect.Owner.IsActiveInTree);
        return (size, effects.Max(static effect => effect.Size));
    }

    static float WidestFigure(int width, int height)
    {
        using var game = Open(width, height);
        return HitBalloonTarget(game, new(0, 0, 40)).Max(static corners => Vector3.Distance(corners[0], corners[1]));
    }

    /// <summary>Hits a target, and returns the corners of each character in the displayed score, such as "+500".</summary>
    static Vector3[][] HitBalloonTarget(TestGame game, Vector3 place)
    {
        var camera = game.App.Scenes.Enter(new SceneObject("Eye")).Attach(new Camera { MinAspect = 16 / 9f });
        var missionObjects = PracticeTargetFactory.Create(new Random(1));
        var target = missionObjects.Children.First().Get<BalloonTarget>()!;
        target.Owner.LocalPosition = place;
        game.App.Scenes.Enter(new SceneObject("Toys")).AddChild(target.Owner);
        TargetHitAnimation.Play(target, points: 500);
        target.Owner.Destroy();
        game.Run(seconds: 0.4f);
        var figures = camera.View.Quads;
        return [.. Enumerable.Range(0, figures.QuadCount)
            .Select(figure => figures.Corners(figure).ToArray().Select(static corner => corner.Position).ToArray())];
    }

    static TestGame Open(int width, int height)
    {
        var game = new TestGame(new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, height);
        return game;
    }
}
