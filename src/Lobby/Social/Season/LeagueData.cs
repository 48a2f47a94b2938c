using System.Globalization;
using System.Xml.Linq;
using Swingvale;
using SwingvaleGame;

/// <summary>The player's league as one answer reports it.</summary>
public sealed class LeagueData(LeagueRankGetRes answer)
{
    public LeagueInfo? CurrentLeagueInfo { get; } = answer.CurrentLeagueInfo;

    public LeagueInfo? BeforeLeagueInfo { get; } = answer.BeforeLeagueInfo;

    /// <summary>It runs from the answer on: the window that tells it may have to wait.</summary>
    public RemainTime CurrentLeagueRemainTime { get; } = new(answer.CurrentLeagueRemainTime);

    /// <summary>What the last season's place has earned.</summary>
    public GoldCashItems? Rewards { get; } = answer.Rewards;

    public Swingvale.RewardBoxType RewardBoxType { get; } = answer.RewardBoxType;

    /// <summary>The answer reports a season that has ended, or no league any more.</summary>
    public bool IsLeagueEnd() =>
        CurrentLeagueInfo is not { } now || (BeforeLeagueInfo is { } before && now.LeagueDate != before.LeagueDate);

    /// <summary>-1 without a league.</summary>
    public int GetRanking() => CurrentLeagueInfo?.Rank ?? -1;

    public int GetMaxRanking() => CurrentLeagueInfo?.Ranks?.Count ?? 0;
}

/// <summary>What the game keeps of the last answer: where the player stood, and which season's end they have seen.</summary>
public sealed record LeagueMemory(DateTime Season, int Rank, DateTime SeenEnd) : ILocalData<LeagueMemory>
{
    public const string FileName = "SaveLeagueData";

    public XElement Write() => new(
        "League", new XAttribute("season", Season.Ticks), new XAttribute("rank", Rank), new XAttribute("seen", SeenEnd.Ticks));

    public static LeagueMemory Read(XElement root) =>
        new(new(Number(root, "season")), (int)Number(root, "rank"), new(Number(root, "seen")));

    static long Number(XElement root, string name) =>
        long.TryParse(root.Attribute(name)?.Value, CultureInfo.InvariantCulture, out var number)
        && number >= 0 && number <= DateTime.MaxValue.Ticks
            ? number
            : throw new FormatException($"The league's {name} is missing.");
}
