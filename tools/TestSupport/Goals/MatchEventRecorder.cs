/*
 * Fills a MatchStatistics in two ways. The constructor wraps the hit handlers of the scene's
 * objects and of the strike zone, so that hits are counted as they happen, before the wrapped
 * handler runs. Update compares the current ball with the previous frame's and adds one
 * PitchOutcome for each miss or batted ball. Objects must have their handlers before the recorder
 * is created, because later ones aren't wrapped.
 */
using Engine;
using Swingvale;

/// <summary>Records what happens to the player's balls, independently of how the match counts them.</summary>
public sealed class MatchEventRecorder
{
    readonly InGameController play;
    readonly MatchStatistics record;
    /// <summary>
    /// Type of the latest pitch seen in flight, kept because Describe needs it once the ball has
    /// been batted.
    /// </summary>
    PitchingBallType pitch;
    BallData? last;
    bool wasFlying;

    public MatchEventRecorder(InGameController play, MatchStatistics record)
    {
        // Remember the last ball of a previous match, so that Update doesn't record it for this match.
        (this.play, this.record, last) = (play, record, play.BattedBall);
        foreach (var thing in App.Current.Scenes.Get<MatchSceneBuilder>()?.Owner.GetAllInChildren<HittableObject>() ?? [])
        {
            var strike = thing.Trigger.Entered!;
            thing.Trigger.Entered = (mover, point) =>
            {
                // Pitched balls and the opponent's balls touch these objects too, so they are
                // filtered out here.
                if (mover.Owner.Get<HittingBall>() is { IsFlying: true, IsMine: true, Data.IsBatted: true })
                    Note(thing);
                strike(mover, point);
            };
        }
        if (play.ZoneMgr.ObjectHit is { } crashed)
        {
            play.ZoneMgr.ObjectHit = type =>
            {
                // Other types add 0, but are still passed on to the wrapped handler.
                record.HitObjects +=
                    type is ChallengeObjectType.RandomBox or ChallengeObjectType.Clock or ChallengeObjectType.Scoreboard ? 1 : 0;
                crashed(type);
            };
        }
    }

    /// <summary>Checks the current ball. Call this in every frame.</summary>
    public void Update()
    {
        var isFlying = play.Mine.PitchingBall.IsFlying;
        if (isFlying)
            pitch = play.Mine.PitchingBall.Pitch.Type;
        else if (wasFlying && play.BattedBall is null)
            record.Balls.Add(PitchOutcome.Missed);
        // Must be set before the return below: during a miss, BattedBall and last are both null,
        // so the end of the pitch would go unnoticed.
        wasFlying = isFlying;
        if (play.BattedBall == last)
            return;
        last = play.BattedBall;
        if (last is not null)
            record.Balls.Add(Describe(last));
    }

    PitchOutcome Describe(BallData ball)
    {
        var (hitter, zone) = (play.Mine.Hitter, play.StrikeZone);
        // The spreads run both iterators now, so the lists keep the skills active at this moment
        // even when the turn's state changes later.
        return new(
            pitch, play.Swing.Spot, ball.IsHomeRun, ball.PredictedHomerunArea, Common.MeterToFit(ball.Distance, 1),
            hitter.PredictedHomerun, play.Challenge.GoldZone, [.. Bothers()], [.. Helpers()]);

        IEnumerable<SkillEFBatterType> Bothers()
        {
            if (hitter.Skills.Turn.Ink)
                yield return SkillEFBatterType.SEbatter_de_Ink;
            if (zone.Glue)
                yield return SkillEFBatterType.SEbatter_de_Glue;
            if (zone.Ice)
                yield return SkillEFBatterType.SEbatter_de_Ice;
        }

        IEnumerable<SkillEFBatterType> Helpers()
        {
            if (hitter.Skills.Turn.BigBatBuff > 0)
                yield return SkillEFBatterType.SEbatter_bf_BigBat;
            if (hitter.Skills.Turn.MonsterBat > 0)
                yield return SkillEFBatterType.SEbatter_bf_MonsterBat;
        }
    }

    void Note(HittableObject thing)
    {
        // Colliders of other types and skill objects with the id 0 count as nothing.
        switch (thing)
        {
            case HittingCollider { Type: HittableObjectType.Symbol }: record.Landmarks++; break;
            case SkillObject { ObjectId: > 0 }: record.HitObjects++; break;
        }
    }
}
