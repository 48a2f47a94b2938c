using Engine;

/// <summary>Repeats a batted ball with a chosen camera view, to fine-tune its look.</summary>
static class BallFlightScene
{
    const float Pause = 0.96f;

    /// <summary>Seconds until the bat hits the ball, and for which both freeze on impact.</summary>
    const float Contact = 0.083f, Rest = 0.08f;

    /// <summary>Parameters: the camera view, direction and elevation in degrees, and the speed in metres per second.</summary>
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
                scene.MakeMissionObjects(); // for balls to the sides, this view is only used in practice
            scene.Controller.Mine.PitchingBall.Owner.Hide(); // the batted ball replaces it
            scene.StartCoroutine(Bat(scene, hit, angle));
        });
    }

    static IEnumerator<Wait> Bat(InGameScene scene, HittingBallParameter hit, CameraAngletype angle)
    {
        var controller = scene.Controller;
        while (true)
        {
            controller.Stage.CameraSet(CameraAngletype.Hitter);
            yield return Wait.Seconds(Pause);
            controller.Mine.Hitter.SwingAs(AnimationStateHash.GetHash("Swing_Center_Mid"));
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
