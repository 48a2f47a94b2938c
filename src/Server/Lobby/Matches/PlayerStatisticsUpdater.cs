using Swingvale;

namespace Server;

/// <summary>Updates a player's records, duel counts and batting skill after a match.</summary>
static class PlayerStatisticsUpdater
{
    public static void AddDuel(Profile profile, DuelPlayerResult report)
    {
        profile.Duels++;
        switch (report.Outcome)
        {
            case DuelOutcome.Won:
                profile.DuelsWon++;
                profile.Streak++;
                profile.BestStreak = Math.Max(profile.BestStreak, profile.Streak);
                break;
            case DuelOutcome.Lost:
                profile.DuelsLost++;
                profile.Streak = 0;
                break;
        }
        UpdateBests(profile, report.Statistics);
    }

    /// <summary>Returns a player's batting skill. Before their first match it is estimated from their trophies.</summary>
    public static float GetBattingLevel(Account account) =>
        account.Profile.BattingLevel ?? BattingSkillLevel.ByTrophies(account.Parks.AllTrophies);

    /// <summary>
    /// Updates a player's batting skill after a match. If the player has won at least three duels in a row, each win counts at
    /// least twice. So good players quickly get opponents of their own skill.
    /// </summary>
    public static void UpdateBattingLevel(Account account, BattingSkillRating match)
    {
        const int streak = 3;
        if (account.Profile.Streak >= streak && match.Victories == 1)
            match = match with { Victories = 2 };
        account.Profile.BattingLevel = BattingSkillLevel.GetLevelAfter(GetBattingLevel(account), match);
    }

    public static void UpdateBests(Profile profile, IGameResultRequest? statistics)
    {
        if (statistics is null)
            return;
        profile.BestDistance = Math.Max(profile.BestDistance, statistics.HitDistance);
        profile.BestCombo = Math.Max(profile.BestCombo, statistics.Combo);
        profile.BestCritical = Math.Max(profile.BestCritical, statistics.Critical);
    }
}
