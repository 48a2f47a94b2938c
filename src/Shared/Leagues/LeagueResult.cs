using Swingvale;

/// <summary>Determines which ranks of a league group are promoted, demoted or rewarded at the end of a season.</summary>
public sealed class LeagueResult
{
    /// <summary>Minimum number of players in a group for promotions and demotions.</summary>
    const int SmallestGroup = 50;

    const int MinRewardedRanks = 3;

    readonly SwingvaleTable.LeagueGrade league;

    public LeagueResult(SwingvaleTable.LeagueGrade league, int players)
    {
        this.league = league;
        if (players >= SmallestGroup)
        {
            if (league.LeagueGradeType < (int)LeagueGrade.World3)
                Promotion = (int)(players * league.PromotionRatio);
            Demotion = (int)(players * league.DemotedRatio);
            LastReward = (int)(players * league.PromotionRatio);
        }
        if (LastReward < 1 && league.RewardBoxFinOrUnderLeagueRank > 0)
            LastReward = (2 * league.RewardBoxFinOrUnderLeagueRank) + 3;
        if (players >= SmallestGroup)
            LastReward = Math.Max(LastReward, MinRewardedRanks);
    }

    /// <summary>The last rank that is promoted, or 0 if there are no promotions.</summary>
    public int Promotion { get; }

    /// <summary>The last rank that isn't demoted, or 0 if there are no demotions.</summary>
    public int Demotion { get; }

    public int LastReward { get; }

    /// <returns>1 if the rank is promoted at the end of the season, -1 if it is demoted, otherwise 0.</returns>
    public int GetLeagueChange(int rank)
    {
        if (rank < 1)
            return 0;
        if (rank <= Promotion)
            return 1;
        return Demotion > 0 && rank > Demotion && league.LeagueGradeType > (int)LeagueGrade.Rookie ? -1 : 0;
    }

    public LeagueGrade NextGrade(int rank) => (LeagueGrade)league.LeagueGradeType + GetLeagueChange(rank);

    /// <summary>Returns the type of reward box for a rank, or <c>None</c> if the rank isn't rewarded.</summary>
    public Swingvale.RewardBoxType BoxFor(int rank)
    {
        if (rank < 1 || rank > LastReward)
            return Swingvale.RewardBoxType.None;
        return (Swingvale.RewardBoxType)(rank switch
        {
            1 => league.RewardBoxType1,
            2 => league.RewardBoxType2,
            3 => league.RewardBoxType3,
            _ when rank <= (LastReward - 3) / 2 => league.RewardBoxTypeHalf,
            _ => league.RewardBoxTypeRest,
        });
    }
}
