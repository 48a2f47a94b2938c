/*
 * Translates challenge objects into the HittableObjectType values that
 * HitScoreTable.GetObjectPoints accepts, so a Statue is scored as a Symbol.
 */
using Swingvale;

public static class ChallengeObjectTypeExtensions
{
    /// <summary>
    /// A value without its own arm becomes None, for which GetObjectPoints returns 0 instead of
    /// failing.
    /// </summary>
    extension(ChallengeObjectType type)
    {
        /// <summary>The type that determines the points for hitting the object.</summary>
        public HittableObjectType Collider => type switch
        {
            ChallengeObjectType.RandomBox => HittableObjectType.RandomBox,
            ChallengeObjectType.Scoreboard => HittableObjectType.Scoreboard,
            ChallengeObjectType.Clock => HittableObjectType.Clock,
            ChallengeObjectType.Statue => HittableObjectType.Symbol,
            ChallengeObjectType.Pole => HittableObjectType.Pole,
            _ => HittableObjectType.None,
        };
    }
}
