using Swingvale;

/// <summary>What the player has reached, as their profile tells it: nothing of it may ever be taken back.</summary>
sealed class Laurels
{
    static readonly (string Name, Func<ProfileInfo, float> Of)[] all =
    [
        ("duels", static profile => profile.BattleGameCount),
        ("won duels", static profile => profile.BattleWinCount),
        ("wins in a row", static profile => profile.BattleContinueWinCount),
        ("won royales", static profile => profile.BattleRoyaleVictoryCount),
        ("won cups", static profile => profile.TournamentVictoryCount),
        ("longest hit", static profile => profile.BestHitDistance),
        ("combo", static profile => profile.BestCombo),
        ("perfect hits in a row", static profile => profile.BestContinueCritical),
        ("highest league", static profile => (int)profile.LeagueBestGrade),
        ("a place in the highest league", static profile => Math.Min(profile.LeagueBestRank, 1)),
    ];

    readonly float[] best = new float[all.Length];

    /// <returns>What has become less; none when all is well.</returns>
    public string? Compare(ProfileInfo profile)
    {
        string? lost = null;
        for (var i = 0; i < all.Length; i++)
        {
            var now = all[i].Of(profile);
            if (now < best[i])
                lost = $"{all[i].Name}: {now} after {best[i]}";
            best[i] = now;
        }
        return lost;
    }
}
