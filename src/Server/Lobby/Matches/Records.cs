using Swingvale;

namespace Server;

/// <summary>The bests of a player's matches, and the counts of their duels.</summary>
static class Records
{
    public static void Add(Profile profile, DuelReport report)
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
        AddBests(profile, report.Statistics);
    }

    /// <summary>How well a player bats, as far as their matches tell; their trophies do before the first.</summary>
    public static float LevelOf(Account account) =>
        account.Profile.BattingLevel ?? BattingLevel.ByTrophies(account.Parks.AllTrophies);

    /// <summary>From the third victory in a row on each counts twice, so that a good hand soon finds its equals.</summary>
    public static void Learn(Account account, Verdict match)
    {
        const int streak = 3;
        if (account.Profile.Streak >= streak && match.Victories == 1)
            match = match with { Victories = 2 };
        account.Profile.BattingLevel = BattingLevel.After(LevelOf(account), match);
    }

    public static void AddBests(Profile profile, IGameResultQ? statistics)
    {
        if (statistics is null)
            return;
        profile.BestDistance = Math.Max(profile.BestDistance, statistics.HitDistance);
        profile.BestCombo = Math.Max(profile.BestCombo, statistics.Combo);
        profile.BestCritical = Math.Max(profile.BestCritical, statistics.Critical);
    }
}
