using System.Numerics;
using Engine;

/// <summary>Tests the effect at the landing point of home runs, in modes whose camera doesn't fly with the ball.</summary>
public class HomeRunEffectsTests
{
    [Theory]
    [InlineData("Pippa", 116)]
    [InlineData("Pippa", 76)]
    [InlineData("June", 60)]
    public void PracticeHomeRun_ShowsEffectAtLandingPoint(string batter, int direction)
    {
        const float tolerance = 0.12f, belowWords = 0.6f;
        var (landingPoint, effectPoint) = BatHomeRun(GameMode.Single, follows: true, batter, direction);
        Assert.Equal(landingPoint.X, effectPoint.X, tolerance);
        Assert.InRange(effectPoint.Y, 0, belowWords);
    }

    [Theory]
    [InlineData("Pippa", 110)]
    [InlineData("June", 70)]
    public void ChallengeHomeRun_ShowsEffectAtLandingPoint(string batter, int direction)
    {
        const float tolerance = 0.02f;
        var (landingPoint, effectPoint) = BatHomeRun(GameMode.Challenge, follows: false, batter, direction);
        Assert.Equal(landingPoint.X, effectPoint.X, tolerance);
    }

    /// <summary>Bats a home run, and returns where the ball and the landing effect appear on the screen.</summary>
    /// <param name="follows">Whether the camera turns to follow the ball.</param>
    static (Vector3 Down, Vector3 Bang) BatHomeRun(GameMode mode, bool follows, string batter, int direction)
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, batter, "Windmill", mode);
        var (balls, stage) = (scene.Controller.HittingBallMgr, scene.Controller.Stage);
        balls.Init();
        stage.CameraSet(CameraAngletype.Hitter);
        game.Run(seconds: 1);
        var ball = balls.SetBall(new() { BMy = true, AngX = direction, AngY = 40, V = 40, StPos = new(0, 0.8f, 0.5f) });
        if (follows)
            stage.CameraSet(CameraAngletype.HittingBall_13, ball);
        game.Play(() => !ball.IsBeforeBound);
        var eye = game.App.Cameras.Main!;
        var landingPoint = eye.ToScreen(ball.CurrentPosition);
        game.Run(seconds: 0.2f);

        var landing = scene.Effects.Owner.GetAllInChildren<VFXObject>().Where(static effect => effect.Owner.IsActiveInTree)
            .MaxBy(static effect => effect.Size)!;
        return (landingPoint, eye.ToScreen(landing.Owner.Position));
    }
}
