using Engine;

static class BallEffectBuilder
{
    const string Tail = "Texture/Effect/Trail_Ball";
    const string CutSceneTail = "Texture/Effect/Trail_Flame";
    const float PitchTailSeconds = 0.12f;
    const float CutSceneTailSeconds = 0.3f;

    public static void AddEffects(HittingBall ball, InGameCamera view)
    {
        var glow = ball.BallObj.Attach(new BallGlow());
        var mark = ball.Shadow.Get<BallGroundShadow>();
        var sight = ball.Owner.Attach(
            new DistantBallScaler { Ball = ball.BallObj, Shadow = mark, Trail = ball.Trail, Glow = glow });
        ball.Owner.Attach(new BattedBallVisuals { Ball = ball, Visibility = sight, Glow = glow, View = view });
        ball.Owner.Attach(new HitFreezeEffect { Ball = ball });
    }

    public static void AddEffects(PitchingBallControl ball)
    {
        var tail = ball.TailObject.Attach(new MotionTrail { Picture = Tail, Seconds = PitchTailSeconds });
        var sight = ball.Owner.Attach(
            new DistantBallScaler
            {
                Ball = ball.Material.Owner,
                Shadow = ball.BallShadow.Attach(new BallGroundShadow()),
                Trail = tail,
            });
        ball.Owner.Attach(new PitchedBallScaler { Pitch = ball, Visibility = sight });
        ball.Owner.Attach(new PitchReleaseFlash { Pitch = ball });
        ball.Owner.Attach(new FogBallEffect { Pitch = ball, Visibility = sight });
    }

    /// <summary>Adds the effects for the ball in cutscenes.</summary>
    public static void AddEffects(BallMaterial ball)
    {
        var tail = ball.Owner.Attach(new MotionTrail { Picture = CutSceneTail, Seconds = CutSceneTailSeconds });
        ball.Owner.Attach(new DistantBallScaler { Ball = ball.Owner, Trail = tail });
    }
}
