using System.Numerics;
using Engine;
using Swingvale;

/// <summary>An object in the ballpark that reacts when a ball hits it, such as a foul pole or a target.</summary>
public sealed class HittingCollider : HittableObject
{
    public const float DisappearTime = 3;

    public HittableObjectType Type { get; init; } = HittableObjectType.None;

    /// <summary>The sound of a hit on a landmark. Null for other objects.</summary>
    public SoundType? Sound { get; init; }

    /// <summary>Called when a ball breaks the object, or the player hits the landmark. The argument is false for fouls.</summary>
    public Action<bool>? HitCallback { get; init; }

    /// <summary>Removes the object in a puff of smoke, without a hit and without points.</summary>
    public void Disappear()
    {
        Stage.ShowEffect(BallparkEffect.MissionDissolve, Owner.Position, Owner.Layer);
        Owner.ScaleTo(0, DisappearTime).OnDone(Owner.Destroy);
    }

    protected override void OnHit(HittingBall ball, Vector3 point)
    {
        switch (Type)
        {
            case HittableObjectType.Pole:
                HitPole(ball, point);
                break;
            case HittableObjectType.Symbol when ball.IsMine && ball.Data.IsBatted:
                HitLandmark(ball, point);
                break;
            case HittableObjectType.Object or HittableObjectType.None when ball.IsBeforeBound:
                Stop(ball);
                if (Type == HittableObjectType.None)
                    Break(ball, point);
                break;
            case HittableObjectType.Mission or HittableObjectType.ScoreObj500 or HittableObjectType.ScoreObj800
                or HittableObjectType.ScoreObj1000 or HittableObjectType.FixedItem or HittableObjectType.RandomBox
                when ball.IsBeforeBound:
                Count(ball);
                Break(ball, point);
                break;
        }
    }

    void HitPole(HittingBall ball, Vector3 point)
    {
        if (ball.IsMine)
        {
            if (!ball.Data.IsBatted || ball.Data.IsFoul)
                return;
            Stage.PlayFXSound(SoundType.Effect_PoleShaft);
            Stage.ShowEffect(BallparkEffect.PoleHit, point, ball.Owner.Layer);
            InGame.ZoneMgr.ReportHit(ChallengeObjectType.Pole, point);
        }
        Count(ball);
        Stop(ball);
    }

    void HitLandmark(HittingBall ball, Vector3 point)
    {
        HitCallback?.Invoke(!ball.Data.IsFoul);
        if (Sound is { } sound)
            Stage.PlayFXSound(sound);
        if (Match.SelectBaseballStadium?.LandmarkGoal is { } achievement)
            Match.AddAchievCount(achievement);
        Stage.ShowEffect(BallparkEffect.EventHit, point, ball.Owner.Layer);
        InGame.ZoneMgr.ReportHit(ChallengeObjectType.Statue, point);
        if (Match.Rules.ScoringMode != ScoringMethod.Challenge)
            Count(ball);
        Stop(ball);
    }

    void Break(HittingBall ball, Vector3 point)
    {
        Stage.ShowEffect(BallparkEffect.MissionHit, point, Owner.Layer);
        HitCallback?.Invoke(!ball.Data.IsFoul);
        Owner.Destroy();
    }

    void Count(HittingBall ball) => ball.CollisionObjectCallback?.Invoke(Type);

    /// <summary>Bounces the ball off the object. Does nothing if an object has already deflected the ball.</summary>
    void Stop(HittingBall ball)
    {
        if (!ball.Data.IsBatted)
            return;
        if (ball.IsMine)
            Stage.SetTargetNull();
        ball.HittingCollision();
    }
}
