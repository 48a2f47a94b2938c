/// <summary>Checks that no tuning value is missing, and that better hits are at least as fast as worse ones.</summary>
sealed class GameplayTuningValidator : IContentValidator
{
    static readonly (GMType First, GMType Last)[] unused =
    [
        (GMType.None, GMType.Stadium_03), (GMType.HballVelocityChangeLimit2, GMType.HballVelocityChangeLimit2),
        (GMType.CatchareaDegreeRev1, GMType.CatchareaDegreeRev3), (GMType.CatchareaDegreeRevN2, GMType.CatchareaDegreeRevN2),
        (GMType.BuffCriticalUpCon, GMType.BuringtimeXpoint), (GMType.HballVelocity_Golfball, GMType.OpponentPlayerDisconnect),
        (GMType.HballVelocity_Miss, GMType.HballVelocity_Miss), (GMType.HballVelocity_Steelball, GMType.HballVelocity_Steelball),
        (GMType.LinerArcVelocity_Golfball, GMType.Killerball_EffectValue),
        (GMType.Skill_PullingHit, GMType.HittingBall_Flightplayspeed),
        (GMType.ChallengeScuffleTime_TimeValue, GMType.ChallengeScuffleTime_Habtting_Critical), (GMType.End, GMType.End),
    ];

    static readonly (GMType Larger, GMType Smaller)[] ordered =
    [
        (GMType.HballVelocity_Critical, GMType.HballVelocity_Perfect), (GMType.HballVelocity_Perfect, GMType.HballVelocity_Great),
        (GMType.HballVelocity_Great, GMType.HballVelocity_Good), (GMType.HballVelocity_Good, GMType.HballVelocity_Bad),
        (GMType.HballVelocityRanMax, GMType.HballVelocityRanMin),
    ];

    public void Check(GameTablesAndTexts content)
    {
        var tuning = content.Tables.GameModifier;
        foreach (var type in Enum.GetValues<GMType>())
        {
            if (tuning.Item((int)type) is null
                && !unused.Any(range => type >= range.First && type <= range.Last))
            {
                content.ReportTable("GameModifier", $"{type} is missing, and matches would use 0: add a value.");
            }
        }
        foreach (var (larger, smaller) in ordered)
        {
            if (tuning.Item((int)smaller) is { } value && value.SingleValue > tuning.GetFloat(larger))
                content.Report(value, $"{smaller} must not be above {larger}: the servers would slow such hits down.");
        }
    }
}
