using Swingvale;

public static class ChallengeColliders
{
    extension(ChallengeObjectType thing)
    {
        /// <summary>What a strike counts as when points are given; the gold zone brings none.</summary>
        public HittingColliderType Collider => thing switch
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
