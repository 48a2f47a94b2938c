using Swingvale;

/// <summary>
/// Who rises, who falls, and who gets a box at the end of a league's season. Screens show it, and servers pay by it.
/// </summary>
public sealed class LeagueLines
{
    /// <summary>Smaller groups neither rise nor fall.</summary>
    const int SmallestGroup = 50;

    /// <summary>The places that get a box in every large group.</summary>
    const int Podium = 3;

    readonly SwingvaleTable.LeagueGrade league;

    public LeagueLines(SwingvaleTable.LeagueGrade league, int players)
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

    /// <summary>The last place that rises; 0 when nobody does.</summary>
    public int Promotion { get; }

    /// <summary>The last place that doesn't fall; 0 when nobody does.</summary>
    public int Demotion { get; }

    /// <summary>The last place that gets a box.</summary>
    public int LastReward { get; }

    /// <returns>1 for a place that rises at the season's end, -1 for one that falls, 0 for all others.</returns>
    public int WayOf(int place)
    {
        if (place < 1)
            return 0;
        if (place <= Promotion)
            return 1;
        return Demotion > 0 && place > Demotion && league.LeagueGradeType > (int)LeagueGrade.Rookie ? -1 : 0;
    }

    /// <returns>The league of the next season.</returns>
    public LeagueGrade NextGrade(int place) => (LeagueGrade)league.LeagueGradeType + WayOf(place);

    /// <summary>The kind of box for a place; none after the last rewarded one.</summary>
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
