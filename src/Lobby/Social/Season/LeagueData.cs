using System.Globalization;
using System.Xml.Linq;
using Swingvale;
using SwingvaleGame;

/// <summary>The data about the player's league from a server's answer.</summary>
public sealed class LeagueData(LeagueRankGetRes answer)
{
    public LeagueInfo? CurrentLeagueInfo { get; } = answer.CurrentLeagueInfo;

    public LeagueInfo? BeforeLeagueInfo { get; } = answer.BeforeLeagueInfo;

    public RemainTime CurrentLeagueRemainTime { get; } = new(answer.CurrentLeagueRemainTime);

    /// <summary>The reward for the player's rank in the last season.</summary>
    public GoldCashItems? Rewards { get; } = answer.Rewards;

    public Swingvale.RewardBoxType RewardBoxType { get; } = answer.RewardBoxType;

    /// <summary>Returns whether the answer reports the end of a season, or the player isn't in a league.</summary>
    public bool IsLeagueEnd() =>
        CurrentLeagueInfo is not { } now || (BeforeLeagueInfo is { } before && now.LeagueDate != before.LeagueDate);

    /// <summary>Returns the player's rank, or -1 if they aren't in a league.</summary>
    public int GetRanking() => CurrentLeagueInfo?.Rank ?? -1;

    public int GetMaxRanking() => CurrentLeagueInfo?.Ranks?.Count ?? 0;
}

/// <summary>The saved state of the player's league: season, rank, and the last season whose result was shown.</summary>
public sealed record SavedLeagueState(DateTime Season, int Rank, DateTime SeenEnd) : IFileStorable<SavedLeagueState>
{
    public const string FileName = "SaveLeagueData";

    public XElement Write() => new(
        "League", new XAttribute("season", Season.Ticks), new XAttribute("rank", Rank), new XAttribute("seen", SeenEnd.Ticks));

    public static SavedLeagueState Read(XElement root) =>
        new(new(Number(root, "season")), (int)Number(root, "rank"), new(Number(root, "seen")));

    static long Number(XElement root, string name) =>
        long.TryParse(root.Attribute(name)?.Value, CultureInfo.InvariantCulture, out var number)
        && number >= 0 && number <= DateTime.MaxValue.Ticks
            ? number
            : throw new FormatException($"The league's {name} is missing.");
}
