/// <summary>
/// A tuning value that is left out reads as 0, and then nobody can hit. So each is written, even where it is 0.
/// </summary>
sealed class TuningRule : IContentRule
{
    /// <summary>What nothing reads, from first to last.</summary>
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

    public void Check(Content content)
    {
        foreach (var type in Enum.GetValues<GMType>())
        {
            if (content.Tables.GameModifier.Item((int)type) is null
                && !unused.Any(range => type >= range.First && type <= range.Last))
            {
                content.ReportTable("GameModifier", $"{type} is missing, and play would take it for 0: write its value.");
            }
        }
    }
}
