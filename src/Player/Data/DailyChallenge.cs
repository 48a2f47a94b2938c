using SwingvaleGame;

/// <summary>The challenge of the current day, which ends at midnight UTC.</summary>
public sealed class DailyChallenge
{
    GameModeSelectInfoRes day = new();

    /// <summary>The ranking, the gold won today and the price of the next attempt. Null until the server has sent them.</summary>
    public ChallengeInfoGetRes? Info { get; set; }

    /// <summary>The price of the next attempt, or null if no attempt is available.</summary>
    public EnterTicketInfo? NextTicket => Info?.EnterTickets?.FirstOrDefault();

    /// <summary>The card IDs of the batters that players can use today.</summary>
    public IReadOnlyList<int> BatterIds => day.BatterIds ?? [];

    /// <summary>The time until the challenge ends and its ranking is calculated.</summary>
    public RemainTime RemainTime { get; } = new();

    public DateTime Date => day.ChallengeDate;

    /// <summary>Whether the server has sent the data of a challenge.</summary>
    public bool HasLoaded => day.RankCalcStart.Year > 1;

    /// <summary>Returns whether the ranking is being calculated. Players can't enter the challenge during that time.</summary>
    public bool IsCalculatingRanking(DateTime now) => day.RankCalcStart <= now && now < day.RankCalcEnd;

    /// <summary>Returns a text that says when the ranking is calculated, in the player's local time.</summary>
    public string RankHours(SysMessageType text) => TextOf(text, LocalTime(day.RankCalcStart), LocalTime(day.RankCalcEnd));

    public void SetDay(GameModeSelectInfoRes day) => this.day = day;

    static string LocalTime(DateTime utc)
    {
        TimeZoneInfo.ClearCachedData(); // the computer's time zone may have changed since the game started
        var time = utc.ToLocalTime();
        return Common.MakeTimeString(time.Hour, time.Minute);
    }
}
