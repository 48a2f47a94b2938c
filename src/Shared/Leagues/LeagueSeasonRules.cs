using Swingvale;

/// <summary>Determines which ranks of a league group are promoted, demoted or rewarded at the end of a season.</summary>
public sealed class LeagueSeasonRules
{
    /// <summary>Minimum number of players in a group for promotions and demotions.</summary>
    const int SmallestGroup = 50;

    const int MinRewardedRanks = 3;

    readonly SwingvaleTable.LeagueGrade league;

    public LeagueSeasonRules(SwingvaleTable.LeagueGrade league, int players)
    {
        this.league = league;
        if (players >= SmallestGroup)
        {
            if (league.LeagueGradeType < (int)LeagueGrade.World3)
                LastPromotedRank = (int)(players * league.PromotionRatio);
            LastSafeRank = (int)(players * league.DemotedRatio);
            LastRewardedRank = (int)(players * league.PromotionRatio);
        }
        if (LastRewardedRank < 1 && league.RewardBoxFinOrUnderLeagueRank > 0)
            LastRewardedRank = (2 * league.RewardBoxFinOrUnderLeagueRank) + 3;
        if (players >= SmallestGroup)
            LastRewardedRank = Math.Max(LastRewardedRank, MinRewardedRanks);
    }

    /// <summary>The last rank that is promoted, or 0 if there are no promotions.</summary>
    public int LastPromotedRank { get; }

    /// <summary>The last rank that isn't demoted, or 0 if there are no demotions.</summary>
    public int LastSafeRank { get; }

    public int LastRewardedRank { get; }

    /// <summary>Returns 1 if a rank is promoted at the end of the season, -1 if it is demoted, and 0 if it stays.</summary>
    public int GetLeagueChange(int rank)
    {
        if (rank < 1)
            return 0;
        if (rank <= LastPromotedRank)
            return 1;
        return LastSafeRank > 0 && rank > LastSafeRank && league.LeagueGradeType > (int)LeagueGrade.Rookie ? -1 : 0;
    }

    public LeagueGrade GetNextGrade(int rank) => (LeagueGrade)league.LeagueGradeType + GetLeagueChange(rank);

    /// <summary>Returns the type of reward box for a rank, or <c>None</c> if the rank isn't rewarded.</summary>
    public Swingvale.RewardBoxType GetBox(int rank)
    {
        if (rank < 1 || rank > LastRewardedRank)
            return Swingvale.RewardBoxType.None;
        return (Swingvale.RewardBoxType)(rank switch
        {
            1 => league.RewardBoxType1,
            2 => league.RewardBoxType2,
            3 => league.RewardBoxType3,
            _ when rank <= (LastRewardedRank - 3) / 2 => league.RewardBoxTypeHalf,
            _ => league.RewardBoxTypeRest,
        });
    }
}
