/*
 * Checks where practice targets are placed, what breaking one shows, and which are visible as the
 * ball and camera move. The visibility tests step a match through time and compare snapshots from
 * SeenOf, which counts a target as seen while it is alive and has a size above zero. Fixed random
 * seeds make the runs repeatable, so snapshots can be compared exactly. Where a ball is hit,
 * HittingBallMgr.Init comes before SetBall.
 */
using System.Numerics;
using Engine;

public class PracticeTargetTests
{
    [Fact]
    public void PracticeTargets_DoNotBlockPathOfPitchedBall()
    {
        var places = PracticeTargetFactory.GetPositions(new Random(1)).ToArray();
        // The count is exact, so adding or removing places in the factory's layout means updating
        // it here.
        Assert.Equal(426, places.Length);
        Assert.All(places, place => Assert.InRange(place.Y, 1, 32));
        // Home plate and the pitcher's plate are 18.44 metres apart. A target at Z 10 and Y 5
        // would fail, while Z 10 with Y 8 or Z 20 with Y 2 passes.
        Assert.DoesNotContain(places, place => place.Z < 18.44f && place.Y < 7);
    }

    /// <summary>A foul ball also breaks targets, but gives no points for them.</summary>
    [Theory]
    [InlineData(90, false, true)]
    [InlineData(90, true, true)]
    [InlineData(40, false, false)]
    [InlineData(40, true, false)]
    public void TargetHitByBall_ShowsPointsUnlessBallIsFoul(int direction, bool hasBouncedOff, bool tells)
    {
        using var match = new HeadlessMatch(GameMode.Single);
        var missionObjects = match.App.Scenes.Enter(PracticeTargetFactory.Create(new Random(1)));
        var balls = match.Controller.HittingBallMgr;
        balls.Init();
        var ball = balls.SetBall(new() { BMy = true, AngX = direction, AngY = 30, V = 35, StPos = new(0, 0.8f, 0.5f) });
        if (hasBouncedOff)
        {
            match.App.Run(seconds: 0.5f);
            ball.HittingCollision();
        }
        // The ball's data holds its path ahead of time, so putting a target on that path
        // guarantees a hit whatever the random layout is.
        missionObjects.Children.First().Position = ball.Data.Position[10];
        Assert.True(match.App.RunUntil(() => missionObjects.GetInChildren<TargetHitAnimation>() is not null, atMost: 3));
        // A foul still plays the animation, only with no digits, which is why the animation itself
        // is awaited in all four cases.
        Assert.Equal(tells, missionObjects.GetInChildren<TargetHitAnimation>()!.Digits.Length > 0);
    }

    /// <summary>Practice has hundreds of targets, which would hide each other if all of them were visible.</summary>
    [Theory]
    [InlineData("Pippa", 1)]
    [InlineData("June", -1)]
    public void PracticeTargets_AreShownAFewAtATime(string batter, int openSide)
    {
        using var match = new HeadlessMatch(GameMode.Single);
        TestDuel.LogIn(batter, GameMode.Single);
        // The lambda below captures this variable, so changing it later switches the controller
        // without building a new one.
        var isFilm = true;
        var eye = new SceneObject("Eye") { LocalPosition = BattingCamera.CameraPosition };
        eye.Attach(new Camera { FieldOfView = 80 });
        match.App.Scenes.Enter(eye);
        var balls = match.Controller.HittingBallMgr;
        balls.Init();
        var missionObjects = PracticeTargetFactory.Create(new Random(1));
        missionObjects.Attach(new PracticeTargetVisibilityController { AreHidden = () => isFilm, Controller = match.Controller });
        match.App.Scenes.Enter(missionObjects);
        var targets = missionObjects.Children.Select(static child => child.Get<BalloonTarget>()!).ToArray();

        match.App.Run(seconds: 0.5f);
        Assert.Empty(Seen());

        isFilm = false;
        match.App.Run(seconds: 2);
        var seen = Seen();
        var places = seen.Select(static target => BattingCamera.ToScreen(target.Owner.Position)).ToArray();
        Assert.InRange(seen.Length, 3, 8);
        Assert.Contains(seen, static target => target.IsMostValuable);
        // The sign mirrors the check: X must stay above -0.5 for an open side of 1, and below 0.5
        // for -1.
        Assert.All(places, place => Assert.True(place.X * openSide > -0.5f && place.Y < 0.95f));
        // Each pair is compared once. The slice for the last place is empty and passes.
        for (var i = 0; i < places.Length; i++)
            Assert.All(places[(i + 1)..], other => Assert.True(Vector2.Distance(other, places[i]) > 0.2f));

        var ball = balls.SetBall(new() { BMy = true, AngX = 90, AngY = 30, V = 45, StPos = new(0, 0.8f, 0.5f) });
        // The distances must ascend, because the same ball flies on between the two checks.
        foreach (var distance in new[] { 50, 80 })
        {
            Assert.True(match.App.RunUntil(() => ball.CurrentPosition.Z > distance, atMost: 5));
            Assert.NotEmpty(Seen());
            Assert.All(Seen(), target => Assert.InRange(Vector3.Distance(target.Owner.Position, ball.CurrentPosition), 0, 75));
        }

        BalloonTarget[] Seen() => SeenOf(targets);
    }

    /// <summary>
    /// The first case drives the ball downwards at once. The second is a fly ball outside the foul
    /// line, which lies 45 degrees from straight ahead at 90.
    /// </summary>
    [Theory]
    [InlineData(90, -8)]
    [InlineData(30, 30)]
    public void PracticeTargets_ReappearWhenCameraReturnsToBatter(int direction, int elevation)
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, "Pippa", "Windmill", GameMode.Single);
        var (balls, stage) = (scene.Controller.HittingBallMgr, scene.Controller.Stage);
        balls.Init();
        stage.CameraSet(CameraAngletype.Hitter);
        game.Run(seconds: 2);
        var targets = scene.Owner.GetAllInChildren<BalloonTarget>().ToArray();
        var aims = SeenOf(targets);
        Assert.NotEmpty(aims);

        var ball = balls.SetBall(new() { BMy = true, AngX = direction, AngY = elevation, V = 25, StPos = new(0, 0.8f, 0.5f) });
        stage.CameraSet(CameraAngletype.HittingBall_13, ball);
        game.Play(() => !ball.IsBeforeBound);
        game.Run(seconds: 0.45f);
        // Intersecting ignores newly shown targets, so this passes only if at least one of the
        // first targets has gone. Without it, the final check would also pass if nothing ever
        // changed.
        Assert.NotEqual(aims, SeenOf(targets).Intersect(aims));
        stage.CameraSet(CameraAngletype.Hitter);
        game.Run(seconds: 1);
        Assert.Equal(aims, SeenOf(targets));
    }

    /// <summary>
    /// Keeps the order of the given array, so two snapshots of the same targets are equal element
    /// by element.
    /// </summary>
    static BalloonTarget[] SeenOf(BalloonTarget[] targets) =>
        [.. targets.Where(static target => target.Alive() && target.Size > 0)];
}
