using Engine;

/// <summary>One batted ball over and over, followed by a chosen view: for making it a pleasure to watch.</summary>
static class FlightScene
{
    const float Pause = 0.96f;

    /// <summary>Seconds until the bat meets the ball, and how long both then stand still, as in play.</summary>
    const float Contact = 0.083f, Rest = 0.08f;

    /// <summary>The numbers are the view's, the direction and elevation in degrees, and the speed in metres a second.</summary>
    [Scene("Browser/Flight/{park}_{view}_{direction}_{elevation}_{speed}")]
    static SceneObject Build(string park, string view, string direction, string elevation, string speed)
    {
        var hit = new HittingBallParameter
        {
            AngX = int.Parse(direction),
            AngY = int.Parse(elevation),
            V = int.Parse(speed),
            StPos = new(0, 0.85f, 0.45f),
            HitSpot = HitSpot.GREAT,
        };
        var angle = CameraAngletype.HittingBall + int.Parse(view);
        return StageScene.Build("Pippa", park, scene =>
        {
            StageScene.TakePlaces(scene);
            if (angle == CameraAngletype.HittingBall_13)
                scene.MakeMissionObjects(); // balls to the sides have this view in practice only
            scene.Controller.Mine.PitchingBall.Owner.Hide(); // it is the one that was hit
            scene.StartRoutine(Bat(scene, hit, angle));
        });
    }

    static IEnumerator<Wait> Bat(InGameScene scene, HittingBallParameter hit, CameraAngletype angle)
    {
        var controller = scene.Controller;
        while (true)
        {
            controller.Stage.CameraSet(CameraAngletype.Hitter);
            yield return Wait.Seconds(Pause);
            controller.Mine.Hitter.SwingAs(StateHash.OfState("Swing_Center_Mid"));
            yield return Wait.Seconds(Contact);
            controller.Stage.ShowEffect(StageEffect.HitGreat, hit.StPos, 0);
            var ball = controller.HittingBallMgr.SetBall(hit);
            controller.Stage.CameraSet(angle, ball);
            (ball.IsHeld, controller.Mine.Hitter.Anim.Speed) = (true, 0);
            yield return Wait.Seconds(Rest);
            (ball.IsHeld, controller.Mine.Hitter.Anim.Speed) = (false, 1);
            while (ball.IsFlying)
                yield return Wait.Frame;
        }
    }
}
