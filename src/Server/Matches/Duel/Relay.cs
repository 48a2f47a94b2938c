using SwingvaleBattle;

namespace Server;

/// <summary>What one player did, for the other one's machine to show. Numbers that would spoil a flight are refused.</summary>
static class Relay
{
    public static Protocol? Of(Protocol message) => message switch
    {
        PitchingStartQ pitch when pitch.BallSpeed > 0 && IsSound(pitch.ArrivePosX, pitch.ArrivePosY, pitch.ArrivePosZ) =>
            new PitchingStartA
            {
                BallType = pitch.BallType,
                BallSpeed = pitch.BallSpeed,
                SpotId = pitch.SpotId,
                SpotX = pitch.SpotX,
                SpotY = pitch.SpotY,
                ArrivePosX = pitch.ArrivePosX,
                ArrivePosY = pitch.ArrivePosY,
                ArrivePosZ = pitch.ArrivePosZ,
                MaterialType = pitch.MaterialType,
                PredictedHomerunArea = pitch.PredictedHomerunArea,
                StrikeZoneId = pitch.StrikeZoneId,
                EffectEnumIds = pitch.EffectEnumIds,
                ConsumableBallBasicId = pitch.ConsumableBallBasicId,
            },
        HittingStartQ swing => new HittingStartA { State = swing.State },
        HittingBallDataQ hit when IsSound(hit.V, hit.BallPosX, hit.BallPosY, hit.BallPosZ) => new HittingBallDataA
        {
            X = hit.X,
            Y = hit.Y,
            V = hit.V,
            BallPosX = hit.BallPosX,
            BallPosY = hit.BallPosY,
            BallPosZ = hit.BallPosZ,
            EffectCacheId = hit.EffectCacheId,
            HitSpot = hit.HitSpot,
            Liner = hit.Liner,
            ConsumableBallBasicId = hit.ConsumableBallBasicId,
        },
        HitJudgeQ judge => new HitJudgeA { HitJudge = judge.HitJudge },
        _ => null,
    };

    static bool IsSound(params ReadOnlySpan<float> values)
    {
        foreach (var value in values)
        {
            if (!float.IsFinite(value) || MathF.Abs(value) > 1000)
                return false;
        }
        return true;
    }
}
