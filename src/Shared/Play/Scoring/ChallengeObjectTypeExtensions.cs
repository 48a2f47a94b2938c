using Swingvale;

public static class ChallengeObjectTypeExtensions
{
    extension(ChallengeObjectType type)
    {
        /// <summary>The type that determines the points for hitting the object.</summary>
        public HittingColliderType Collider => type switch
        {
            ChallengeObjectType.RandomBox => HittingColliderType.RandomBox,
            ChallengeObjectType.Scoreboard => HittingColliderType.Scoreboard,
            ChallengeObjectType.Clock => HittingColliderType.Clock,
            ChallengeObjectType.Statue => HittingColliderType.Symbol,
            ChallengeObjectType.Pole => HittingColliderType.Pole,
            _ => HittingColliderType.None,
        };
    }
}
