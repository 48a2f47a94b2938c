using Engine;

/// <summary>Repeats a batted ball with a chosen camera view, to fine-tune its look.</summary>
static class BallFlightScene
{
    const float Pause = 0.96f;

    const float SwingTime = 0.083f, FreezeTime = 0.08f;

    /// <summary>Parameters: ballpark, camera view, the ball's direction and elevation in degrees, and its speed in m/s.</summary>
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
        return DuelPreviewScene.Build("Pippa", park, scene =>
        {
            DuelPreviewScene.TakePlaces(scene);
            if (angle == CameraAngletype.HittingBall_13)
                scene.MakeMissionObjects(); // practice mode uses this view, and its ballpark has targets
            scene.Controller.Mine.PitchingBall.Owner.Hide(); // hides the pitch, because only the batted ball is shown
            scene.StartCoroutine(Bat(scene, hit, angle));
        });
    }

    static IEnumerator<Wait> Bat(MatchSceneBuilder scene, HittingBallParameter hit, CameraAngletype angle)
    {
        var controller = scene.Controller;
        while (true)
        {
            controller.Stage.CameraSet(CameraAngletype.Hitter);
            yield return Wait.Seconds(Pause);
            controller.Mine.Hitter.PlayReportedSwing(AnimationStateHash.GetHash("Swing_Center_Mid"));
            yield return Wait.Seconds(SwingTime);
            controller.Stage.ShowEffect(BallparkEffect.HitGreat, hit.StPos, 0);
            var ball = controller.HittingBallMgr.SetBall(hit);
            controller.Stage.CameraSet(angle, ball);
            (ball.IsPaused, controller.Mine.Hitter.Anim.Speed) = (true, 0);
            yield return Wait.Seconds(FreezeTime);
            (ball.IsPaused, controller.Mine.Hitter.Anim.Speed) = (false, 1);
            while (ball.IsFlying)
                yield return Wait.Frame;
        }
    }
}
