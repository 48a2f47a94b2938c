using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

public abstract record RankingEntry
{
    /// <summary>The height of the row, including the gap below it.</summary>
    public virtual float Height => RankingItemLayout.Step;

    public virtual bool IsOwn => false;
}

/// <param name="Value">Gold in leagues, points in challenges, trophies in all other rankings.</param>
public sealed record PlayerRankingEntry(int Rank, long Suid, string Name, string Country, string PhotoUrl, long Value)
    : RankingEntry
{
    public override bool IsOwn => Suid == User.Suid;

    /// <summary>Whether <see cref="Value"/> is an amount of gold, as in leagues.</summary>
    public bool IsGold { get; init; }

    /// <summary>Whether <see cref="Value"/> is a number of points. Points are shown without an icon.</summary>
    public bool IsPoints { get; init; }

    /// <summary>Whether the flag is hidden, because all players in the ranking are from the same country.</summary>
    public bool IsFlagHidden { get; init; }

    public bool IsNationalTeam { get; init; }

    /// <summary>Whether this row belongs to the friends ranking.</summary>
    public bool IsFriend { get; init; }

    /// <summary>The reward box for this rank, or <c>null</c> if there is none.</summary>
    public RewardBasic? Box { get; init; }

    /// <summary>The change of league at the end of the season: greater than 0 for promotion, less than 0 for demotion.</summary>
    public int LeagueChange { get; init; }

    /// <summary>If this is the player's own row, returns a copy with their current name, country and photo.</summary>
    public PlayerRankingEntry WithCurrentProfile() =>
        IsOwn ? this with { Name = User.NickName, Country = User.Country, PhotoUrl = User.PhotoUrl } : this;
}

public sealed record CountryRankingEntry(int Rank, string Country, long Trophy) : RankingEntry
{
    public override bool IsOwn => Country.Length > 0 && Country == User.Country;
}

public enum RankingDividerKind { Promotion, Demotion, Gap }

/// <param name="Gap">Number of ranks that the list leaves out at this point.</param>
public sealed record RankingDivider(RankingDividerKind Kind, long Gap = 0) : RankingEntry;

/// <summary>The row at the end of the friends ranking that invites the player to add a friend.</summary>
public sealed record InviteFriendRow : RankingEntry;

/// <summary>A picture that fills several free rows of a short friends list.</summary>
public sealed record FriendsPlaceholderRow(int Rows) : RankingEntry
{
    public override float Height => Rows * RankingItemLayout.Step - 4;
}

/// <summary>A row that lets the player sign in to a social network, to find friends there.</summary>
public sealed record SocialSignInRow : RankingEntry;

public static class RankingEntryFactory
{
    /// <summary>Combines the best entries with the entries close to the player, without duplicates.</summary>
    /// <param name="make">Creates the row for an entry. The second argument is true if it is from <paramref name="top"/>.</param>
    public static List<RankingEntry> Join<T>(List<T>? top, List<T>? around, Func<T, int> rankOf, Func<T, bool, RankingEntry> make)
    {
        var items = (top ?? []).ConvertAll(entry => make(entry, true));
        var last = top is { Count: > 0 } ? rankOf(top[^1]) : 0;
        foreach (var entry in (around ?? []).Where(entry => rankOf(entry) > last))
        {
            var rank = rankOf(entry);
            if (rank > last + 1)
                items.Add(new RankingDivider(RankingDividerKind.Gap, rank - last - 1));
            items.Add(make(entry, false));
            last = rank;
        }
        return items;
    }

    /// <summary>Creates the rows of a league, and marks the ranks for promotion and demotion.</summary>
    public static List<RankingEntry> OfLeague(IReadOnlyList<LeagueRank> ranks, LeagueSeasonRules lines)
    {
        var items = new List<RankingEntry>(ranks.Count + 2);
        for (var i = 0; i < ranks.Count; i++)
        {
            if (i > 0 && i == lines.LastPromotedRank)
                items.Add(new RankingDivider(RankingDividerKind.Promotion));
            else if (i > 0 && i == lines.LastSafeRank)
                items.Add(new RankingDivider(RankingDividerKind.Demotion));
            items.Add(Of(ranks[i], i + 1, lines));
        }
        return items;
    }

    public static PlayerRankingEntry Of(GlobalRank rank) =>
        new PlayerRankingEntry(rank.Rank, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Trophy);

    public static PlayerRankingEntry Of(NationalUserRank rank, bool isNationalTeam) =>
        new PlayerRankingEntry(rank.Rank, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Trophy)
        {
            IsFlagHidden = true,
            IsNationalTeam = isNationalTeam,
        };

    public static PlayerRankingEntry Of(ChallengeRank rank) =>
        new PlayerRankingEntry(rank.Rank, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Point)
        {
            IsPoints = true,
            Box = Tables.RewardBasicTable.Item(rank.RewardBasicId),
        };

    public static CountryRankingEntry Of(NationalRank rank) => new(rank.Rank, rank.Country ?? "", rank.Trophy);

    static PlayerRankingEntry Of(LeagueRank rank, int place, LeagueSeasonRules lines) =>
        new PlayerRankingEntry(place, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Gold)
        {
            IsGold = true,
            Box = LeagueTextsAndPictures.FindBox(lines, place),
            LeagueChange = lines.GetLeagueChange(place),
        };
}
