/*
 * Checks how batted and pitched balls look in a running match. One test calls HittingCollision on
 * a home run in flight and expects its object to be gone half a second later. The other sends the
 * main camera after the player's own ball, then brings an opponent's pitch and batted ball close
 * to the secondary camera, where StaysSmall measures them after each frame.
 */
using System.Numerics;
using Engine;

public class BattedBallVisualsTests
{
    [Fact]
    public void HomeRunBall_DisappearsWhenItHitsScoreboard()
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var balls = TestDuel.Open(game, "Pippa", "Windmill").Controller.HittingBallMgr;
        balls.Init();
        var ball = balls.SetBall(new() { BMy = true, AngX = 90, AngY = 30, V = 45, StPos = new(0, 0.8f, 0.45f) });
        game.Run(seconds: 1);
        Assert.True(ball.BallObj.IsActiveInTree);
        ball.HittingCollision();
        game.Run(seconds: 0.5f);
        Assert.False(ball.BallObj.IsActiveInTree);
    }

    [Fact]
    public void OpponentsBall_DoesNotFillSmallOpponentView()
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var play = TestDuel.Open(game, "Pippa", "Windmill").Controller;
        play.ControlStart();
        game.Play(() => play.Playing, atMost: 30);
        var own = play.HittingBallMgr.SetBall(new() { BMy = true, AngX = 90, AngY = 30, V = 30, StPos = new(0, 0.8f, 0.45f) });
        play.Stage.CameraSet(CameraAngletype.HittingBall + 15, own);
        game.Run(seconds: 1);
        Assert.True(game.App.Cameras.Main!.Owner.Position.Z > 50);

        var window = game.App.Cameras.All.ToArray().Single(static camera => camera.IsSecondary);
        var pitch = play.Opponents[0]!.PitchingBall;
        pitch.InitBall(active: true);
        // Places the pitch by hand at 16 points from 4 m to 0.25 m, so the near positions are
        // tested whatever the speed of a real pitch.
        for (var z = 4f; z > 0; z -= 0.25f)
        {
            pitch.Owner.Position = new(0, 0.9f, z);
            game.Run(TestGame.Frame);
            StaysSmall(pitch.Material.Owner);
        }
        var hit = play.HittingBallMgr.SetBall(new() { BMy = false, AngX = 90, AngY = 30, V = 40, StPos = new(0, 0.8f, 0.45f) });
        for (var frame = 0; frame < 10; frame++)
        {
            game.Run(TestGame.Frame);
            StaysSmall(hit.BallObj);
        }

        void StaysSmall(SceneObject ball)
        {
            var radius = ball.LocalScale.X * 0.05f;
            var nearest = window.ToScreen(ball.Position).Z + radius;
            // A ball passes if even its far edge lies before the near plane, where nothing is
            // drawn, or if its diameter is under a quarter of the view's height there.
            Assert.True(
                nearest < window.Near || radius * 2 < window.GetHeightAt(window.Near) / 4, $"{radius} m at {ball.Position}");
        }
    }
}
