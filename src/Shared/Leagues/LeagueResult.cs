using Swingvale;

/// <summary>
/// Determines which ranks of a league group are promoted, demoted or rewarded at the end of a season. The game displays the same
/// result that the server applies.
/// </summary>
public sealed class LeagueResult
{
    /// <summary>Minimum number of players in a group for promotions and demotions.</summary>
    const int SmallestGroup = 50;

    /// <summary>Minimum number of rewarded ranks in groups of at least <see cref="SmallestGroup"/> players.</summary>
    const int Podium = 3;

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
            LastReward = Math.Max(LastReward, Podium);
    }

    /// <summary>The last rank that is promoted, or 0 if there are no promotions.</summary>
    public int Promotion { get; }

    /// <summary>The last rank that isn't demoted, or 0 if there are no demotions.</summary>
    public int Demotion { get; }

    /// <summary>The last rank that gets a reward box.</summary>
    public int LastReward { get; }

    /// <returns>1 if the rank is promoted at the end of the season, -1 if it is demoted, otherwise 0.</returns>
    public int GetLeagueChange(int place)
    {
        if (place < 1)
            return 0;
        if (place <= Promotion)
            return 1;
        return Demotion > 0 && place > Demotion && league.LeagueGradeType > (int)LeagueGrade.Rookie ? -1 : 0;
    }

    /// <summary>Returns the player's league in the next season.</summary>
    public LeagueGrade NextGrade(int place) => (LeagueGrade)league.LeagueGradeType + GetLeagueChange(place);

    /// <summary>Returns the type of reward box for a rank, or <c>None</c> if the rank isn't rewarded.</summary>
    public Swingvale.RewardBoxType BoxFor(int place)
    {
        if (place < 1 || place > LastReward)
            return Swingvale.RewardBoxType.None;
        return (Swingvale.RewardBoxType)(place switch
        {
            1 => league.RewardBoxType1,
            2 => league.RewardBoxType2,
            3 => league.RewardBoxType3,
            _ when place <= (LastReward - 3) / 2 => league.RewardBoxTypeHalf,
            _ => league.RewardBoxTypeRest,
        });
    }
}
