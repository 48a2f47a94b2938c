using Swingvale;

namespace Server;

/// <summary>Converts a player's actions into messages for the others. Actions with impossible numbers are dropped.</summary>
static class PlayerActionRelay
{
    /// <summary>Maximum number of effects in a message, which is far more than a batter has skills.</summary>
    const int MaxEffects = 24;

    public static IMessage? Of(Match match, MatchParticipant seat, IMessage message)
    {
        switch (message)
        {
            case IPitchingStartReport pitch
                when pitch.BallSpeed > 0 && IsValid(pitch.ArrivePosX, pitch.ArrivePosY, pitch.ArrivePosZ):
                var shownPitch = match.CreateMessage<IPitchingStartNotification>(seat);
                Copy(pitch, shownPitch);
                return shownPitch;
            case IHittingStartReport swing:
                var shownSwing = match.CreateMessage<IHittingStartNotification>(seat);
                shownSwing.State = swing.State;
                return shownSwing;
            case IBattedBallReport hit when IsValid(hit.V, hit.BallPosX, hit.BallPosY, hit.BallPosZ):
                var shownHit = match.CreateMessage<IBattedBallNotification>(seat);
                Copy(hit, shownHit);
                return shownHit;
            case IHitRatingReport judge:
                var shownJudge = match.CreateMessage<IHitRatingNotification>(seat);
                shownJudge.HitJudge = judge.HitJudge;
                return shownJudge;
            default:
                return null;
        }
    }

    static void Copy(IPitchMessage from, IPitchMessage to)
    {
        to.BallType = from.BallType;
        to.BallSpeed = from.BallSpeed;
        to.SpotId = from.SpotId;
        to.SpotX = from.SpotX;
        to.SpotY = from.SpotY;
        to.ArrivePosX = from.ArrivePosX;
        to.ArrivePosY = from.ArrivePosY;
        to.ArrivePosZ = from.ArrivePosZ;
        to.MaterialType = from.MaterialType;
        to.PredictedHomerunArea = from.PredictedHomerunArea;
        to.StrikeZoneId = from.StrikeZoneId;
        to.EffectEnumIds = from.EffectEnumIds?.Take(MaxEffects).ToList();
        to.ConsumableBallBasicId = from.ConsumableBallBasicId;
    }

    static void Copy(IHitMessage from, IHitMessage to)
    {
        to.X = from.X;
        to.Y = from.Y;
        to.V = from.V;
        to.BallPosX = from.BallPosX;
        to.BallPosY = from.BallPosY;
        to.BallPosZ = from.BallPosZ;
        to.EffectCacheId = from.EffectCacheId;
        to.HitSpot = from.HitSpot;
        to.Liner = from.Liner;
        to.ConsumableBallBasicId = from.ConsumableBallBasicId;
    }

    public static bool IsValid(params ReadOnlySpan<float> values)
    {
        foreach (var value in values)
        {
            if (!float.IsFinite(value) || MathF.Abs(value) > 1000)
                return false;
        }
        return true;
    }
}
