using Swingvale;
using SwingvaleGame;

/// <summary>What only the challenge needs.</summary>
public partial class InGameManager
{
    /// <summary>The batters who may enter today.</summary>
    public List<int> BatterIds { get; set; } = [];

    public DateTime ChallengeDate { get; set; }

    public DateTime RankTimeStart { get; set; }

    public DateTime RankTimeEnd { get; set; }

    /// <summary>What the entry is paid with.</summary>
    public PriceType EnterTicket { get; set; }

    public long BestScore { get; set; }

    public long ChallengeGold { get; set; }

    /// <summary>What the current run has brought, or the last one.</summary>
    public long PlayGold { get; set; }

    public long PlayCash { get; set; }

    public float BonusGold { get; set; }

    public ChallengeInfoGetRes? ChallengeInfoGetRes { get; set; }

    /// <summary>What the lobby knows about the current day.</summary>
    public void SetModes(GameModeSelectInfoRes modes)
    {
        BatterIds = modes.BatterIds ?? [];
        ChallengeDate = modes.ChallengeDate;
        (RankTimeStart, RankTimeEnd) = (modes.RankCalcStart, modes.RankCalcEnd);
    }

    /// <summary>Tells, by the player's own clock, when the ranking is being settled.</summary>
    public string RankHours(SysMessageType text) => TextOf(text, LocalTime(RankTimeStart), LocalTime(RankTimeEnd));

    static string LocalTime(DateTime utc)
    {
        TimeZoneInfo.ClearCachedData(); // the computer may have travelled since
        var time = utc.ToLocalTime();
        return Common.MakeTimeString(time.Hour, time.Minute);
    }
}
