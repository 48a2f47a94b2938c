/*
 * Hits balls in a headless match and checks how poles, targets, fences, bases, landmarks and skill
 * objects react. The constructor holds back the server's turns before it starts the controller,
 * then gives the match a second to settle. Hit sends a ball off from the bat and records what it
 * strikes in the controller's ColliderList, and Place puts an object in its way. Directions are in
 * degrees, with 90 pointing straight along Z and smaller angles leading towards positive X. Tests
 * then run frames and compare the ball's data with that list.
 */
using System.Numerics;
using Engine;
using PlacedObject = Swingvale.SkillObject;

/// <summary>Tests collisions of batted balls with objects in the ballpark.</summary>
public sealed class BattedBallCollisionTests : IDisposable
{
    static readonly Vector3 bat = new(0, 0.8f, 0.5f);

    readonly HeadlessMatch match = new(GameMode.PVP);

    public BattedBallCollisionTests()
    {
        match.Server!.HoldsTurns = true;
        match.Controller.ControlStart();
        match.App.Run(seconds: 1);
    }

    public void Dispose() => match.Dispose();

    [Theory]
    [InlineData(46, true)]
    [InlineData(60, false)]
    public void FoulPole_StopsBallAndReportsHitOnce(int direction, bool strikes)
    {
        // The pole stands 80 away at 46 degrees, at about X 55.6 and Z 57.5. Adding the bat's Z
        // puts it exactly on the path of a ball hit at 46 degrees, while one at 60 passes it.
        var way = new Vector3(Common.Cos(46f), 0, Common.Sin(46f)) * 80;
        Place(HittableObjectType.Pole, way with { Z = bat.Z + way.Z }, new Vector3(0.1f, 25, 0.1f), radius: 0.1f);
        var ball = Hit(direction, elevation: 30, speed: 42);
        match.App.RunUntil(() => !ball.IsFlying, atMost: 15);
        Assert.Equal(strikes, !ball.Data.IsBatted);
        // Comparing the whole list also proves that the pole is reported just once.
        Assert.Equal(strikes ? [HittableObjectType.Pole] : [], match.Controller.ColliderList);
        Assert.True(ball.Data.IsHomeRun, "A ball that hits the foul pole must be a home run.");
    }

    [Fact]
    public void TargetHitByBall_BreaksWithoutStoppingBall()
    {
        // The extent counts from the centre, so the box reaches from 6 to 14 in height and from 36
        // to 44 in distance.
        var box = Place(HittableObjectType.ScoreObj800, new Vector3(0, 10, 40), new Vector3(4));
        var ball = Hit(direction: 90, elevation: 30, speed: 30);
        match.App.RunUntil(() => !ball.IsFlying, atMost: 15);
        Assert.True(ball.Data.IsBatted);
        Assert.True(box.IsDestroyed);
        Assert.Equal([HittableObjectType.ScoreObj800], match.Controller.ColliderList);
    }

    [Fact]
    public void HomeRun_IsStoppedByBlockOnTopOfFence()
    {
        var speed = 30f;
        // The result is known as soon as a ball is set, without running frames. Raising the speed
        // in small steps finds a ball that barely clears the fence, which a block on top can then
        // stop.
        while (!Hit(direction: 95, elevation: 32, speed).Data.IsHomeRun)
            speed += 0.1f;
        // The block stands only on the fence segment that this ball crosses, so the ball at 85
        // degrees must remain a home run.
        match.App.Scenes.Enter(new SceneObject("Block")).Attach(
            new BlockObject { Segment = Hit(direction: 95, elevation: 32, speed).Data.HomerunFenceIdx });
        Assert.Equal(BallData.FenceResult.FenceHit, Hit(direction: 95, elevation: 32, speed).Data.BallCheckResult);
        Assert.True(Hit(direction: 85, elevation: 32, speed + 1).Data.IsHomeRun);
    }

    [Fact]
    public void Ball_BouncesOffBase()
    {
        var ball = Hit(direction: 90, elevation: 30, speed: 30);
        Assert.False(ball.CheckBaseCollision());
        // The ball is moved to just beside second base, on the side of positive X. It must bounce
        // off to that side, from 90 degrees to between 60 and 80, and more steeply than the 30
        // degrees it started with.
        ball.Data.Position[ball.Data.Frame] = BallPark.GetBasePos(Base.Base2) + new Vector3(0.2f, 0, 0);
        Assert.True(ball.CheckBaseCollision());
        Assert.InRange(ball.Data.StartAngleX, 60, 80);
        Assert.InRange(ball.Data.StartAngleY, 35, 40);
    }

    [Fact]
    public void BallHittingGround_LosesSpeedOrStops()
    {
        var ball = Hit(direction: 80, elevation: 30, speed: 30);
        match.App.Run(seconds: 0.5f);
        ball.HittingFloor(decrease: 0.5f);
        Assert.Equal((80, false), (ball.Data.StartAngleX, ball.Data.IsBatted));
        var place = ball.CurrentPosition;
        // A value of 0 leaves no speed, so the ball must still be in the same place half a second
        // later.
        ball.HittingFloor(decrease: 0);
        match.App.Run(seconds: 0.5f);
        Assert.False(ball.IsFlying);
        Assert.Equal(place, ball.CurrentPosition);
    }

    [Fact]
    public void TargetThatExpires_IsRemovedWithoutPoints()
    {
        var box = Place(HittableObjectType.ScoreObj800, new Vector3(0, 10, 40), new Vector3(4));
        box.Get<HittingCollider>()!.Disappear();
        // The two runs end half a second before and half a second after the time is up.
        match.App.Run(seconds: HittingCollider.DisappearTime - 0.5f);
        Assert.False(box.IsDestroyed);
        match.App.Run(seconds: 1);
        Assert.True(box.IsDestroyed);
        Assert.Empty(match.Controller.ColliderList);
    }

    /// <summary>Most home runs land in front of the ballpark's landmark and only reach it after a bounce.</summary>
    [Fact]
    public void BattedBall_CanHitLandmarkOfEveryBallpark()
    {
        // Several rows can share one ballpark, which needs to be tested only once.
        foreach (var park in Tables.BaseballStadiumTable.Container.Select(row => row.StadiumResource).Distinct())
        {
            var scene = match.App.Scenes.Load("Park/" + park, added: true);
            var place = scene.Get<Park>()!.Description.GetPosition("Landmark");
            var ball = Hit((int)Common.Angle(place.X, place.Z), elevation: 35, speed: 38);
            // Striking the landmark clears IsBatted, so the wait ends there or when a ball that
            // missed stops flying.
            match.App.RunUntil(() => !ball.IsFlying || !ball.Data.IsBatted, atMost: 15);
            Assert.False(ball.Data.IsBatted, park);
            Assert.Empty(match.Controller.ColliderList);
            // The ballpark must go before the next one is loaded, or its landmark could stop the
            // next ball.
            scene.Destroy();
        }
    }

    [Fact]
    public void RollingBall_DisappearsWhenNextBallIsHit()
    {
        var high = Hit(direction: 90, elevation: 70, speed: 30);
        var rolling = Hit(direction: 90, elevation: 5, speed: 30);
        // The flat ball has bounced by now, while the steep one is still on its way up or down.
        // The third hit may hide only the one that has bounced.
        match.App.RunUntil(() => !rolling.IsBeforeBound, atMost: 5);
        Assert.True(rolling.IsFlying && high.IsBeforeBound);
        Hit(direction: 90, elevation: 30, speed: 30);
        Assert.False(rolling.Owner.IsActiveSelf);
        Assert.True(high.Owner.IsActiveSelf, "The ball must stay visible until it lands.");
    }

    [Fact]
    public void ObjectPlacedBySkill_BreaksOnlyAfterServerConfirmsHit()
    {
        var zone = match.Controller.ZoneMgr;
        var fix = zone.SkillObjectFix!;
        Assert.Equal(0, zone.GetSkillIdNCrash(objectId: 0, isMine: true));

        // A skill without a row in the basic table gives null here, which isn't 1, and is passed
        // over.
        var skill = Tables.SkillTable.Container.Values.First(
            row => Tables.SkillBasicTable.Item(row.SkillBasicId)?.SkillitemResourceFixType == 1).SkillId;
        zone.MakeSkillObject(new PlacedObject { Type = Swingvale.SkillObjectType.Fixed, ObjectId = 7, SkillId = skill });
        Assert.Equal("Drop", Assert.Single(fix.Mains, look => look.IsActiveSelf).Name);

        Hit(direction: 97, elevation: 30, speed: 37.5f);
        match.App.Run(seconds: 8);
        Assert.Contains(nameof(ITcpClient.SendSkillObjCrashQ), match.Server!.ReceivedMessages);
        // The ball's strike is only reported to the server at first. The object stays until
        // GetSkillIdNCrash is called with its id, which hides it, records the hit and returns the
        // skill. A second call finds nothing and returns 0.
        Assert.True(fix.Main.IsActiveSelf);

        Assert.Equal(skill, zone.GetSkillIdNCrash(7, isMine: true));
        Assert.False(fix.Main.IsActiveSelf);
        Assert.Equal([HittableObjectType.FixedItem], match.Controller.ColliderList);
        Assert.Equal(0, zone.GetSkillIdNCrash(7, isMine: true));
    }

    [Fact]
    public void ObjectPassedByBall_IsShrunkUntilCameraIsBackAtPlate()
    {
        var eye = match.App.Scenes.Enter(new SceneObject("Eye") { LocalPosition = new(0, 15, 80) });
        eye.Attach(new Camera());
        var scale = new FieldObjectScaler();
        // The object stands at Z 100, so the ball is in front of it in frame 0 and behind it in
        // frame 1.
        var ball = new BallData { BoundFrame = 2 };
        (ball.Position[0], ball.Position[1]) = (new(0, 20, 99), new(0, 20, 101));

        Assert.Equal(1, ScaleAfterFlight(frame: 0));
        Assert.InRange(ScaleAfterFlight(frame: 1), 0, 0.02f);
        // Moving the ball back in front isn't enough to restore the size. Only the camera's return
        // does that.
        ball.Position[1] = ball.Position[0];
        Assert.InRange(ScaleAfterFlight(frame: 1), 0, 0.02f);
        eye.LocalPosition = new(0, 1, -4);
        Assert.Equal(1, ScaleAfterFlight(frame: 0));

        float ScaleAfterFlight(int frame)
        {
            ball.Frame = frame;
            // The scale changes over several frames, so it gets 30 of them to reach its final
            // value.
            for (var i = 0; i < 30; i++)
            {
                match.App.Step(TestGame.Frame);
                scale.Update(new Vector3(0, 8, 100), ball);
            }
            return scale.Value;
        }
    }

    [Fact]
    public void HomeRunsToLeftCenterAndRight_CompleteHomeRunCycle()
    {
        var zone = match.Controller.ZoneMgr;
        // The second home run to the left adds nothing, so the cycle is complete only with the
        // third different area.
        foreach (var (area, completes) in new[]
        {
            (PredictedHomerunArea.Left, false), (PredictedHomerunArea.Left, false),
            (PredictedHomerunArea.Center, false), (PredictedHomerunArea.Right, true),
        })
        {
            var ball = new BallData { BallCheckResult = BallData.FenceResult.HomeRun, PredictedHomerunArea = area };
            Assert.Equal(completes, zone.CyclingCheck(ball));
        }
    }

    HittingBall Hit(int direction, int elevation, float speed)
    {
        var ball = match.Controller.HittingBallMgr.SetBall(new() { AngX = direction, AngY = elevation, V = speed, StPos = bat });
        ball.CollisionObjectCallback = match.Controller.ColliderList.Add;
        return ball;
    }

    SceneObject Place(HittableObjectType type, Vector3 place, Vector3 extent, float radius = 0)
    {
        var sceneObject = new SceneObject(type.ToString()) { LocalPosition = place };
        // The collider needs its trigger, so both are attached before the object enters the scene.
        sceneObject.Attach(
            new HittingCollider
            {
                Type = type,
                Trigger = sceneObject.Attach(new Trigger { HalfSize = extent, Radius = radius }),
            });
        return match.App.Scenes.Enter(sceneObject);
    }
}
