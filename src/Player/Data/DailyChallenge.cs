using SwingvaleGame;

/// <summary>The current day of the challenge, which midnight ends.</summary>
public sealed class DailyChallenge
{
    GameModeSelectInfoRes day = new();

    /// <summary>Its ranking, and the player's own runs, gold and place; none before the servers have told.</summary>
    public ChallengeInfoGetRes? Info { get; set; }

    /// <summary>The batters who may enter today.</summary>
    public IReadOnlyList<int> BatterIds => day.BatterIds ?? [];

    public DateTime Date => day.ChallengeDate;

    /// <summary>The servers have told of it.</summary>
    public bool IsKnown => day.RankCalcStart.Year > 1;

    /// <summary>The ranking is being settled: nobody can enter.</summary>
    public bool IsBeingSettled(DateTime now) => day.RankCalcStart <= now && now < day.RankCalcEnd;

    /// <summary>Tells, by the player's own clock, when the ranking is being settled.</summary>
    public string RankHours(SysMessageType text) => TextOf(text, LocalTime(day.RankCalcStart), LocalTime(day.RankCalcEnd));

    public void Begin(GameModeSelectInfoRes day) => this.day = day;

    static string LocalTime(DateTime utc)
    {
        TimeZoneInfo.ClearCachedData(); // the computer may have travelled since
        var time = utc.ToLocalTime();
        return Common.MakeTimeString(time.Hour, time.Minute);
    }
}
