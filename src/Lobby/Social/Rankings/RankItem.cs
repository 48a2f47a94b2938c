using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>A line of a ranking, as the list shows it.</summary>
public abstract record RankItem
{
    /// <summary>From this line to the next.</summary>
    public virtual float Height => RankingItemLayout.Step;

    public virtual bool IsOwn => false;
}

/// <param name="Value">Gold in leagues, trophies elsewhere.</param>
public sealed record RankedPlayer(int Place, long Suid, string Name, string Country, string PhotoUrl, long Value) : RankItem
{
    public override bool IsOwn => Suid == User.Suid;

    /// <summary>Gold was won, not trophies.</summary>
    public bool IsGold { get; init; }

    /// <summary>Points were scored: they need no picture.</summary>
    public bool IsPoints { get; init; }

    /// <summary>All of the list play for one country, whose flag stands above it.</summary>
    public bool IsAmongCompatriots { get; init; }

    /// <summary>Plays for their country.</summary>
    public bool IsNationalTeam { get; init; }

    /// <summary>Players without trophies show none, not even a zero.</summary>
    public bool IsFriend { get; init; }

    /// <summary>What the place earns at the season's end.</summary>
    public RewardBasic? Box { get; init; }

    /// <summary>Where it leads then: above 0 to a higher league, below 0 to a lower one.</summary>
    public int Way { get; init; }

    /// <summary>The local player, as things are by now.</summary>
    public RankedPlayer Now() =>
        IsOwn ? this with { Name = User.NickName, Country = User.Country, PhotoUrl = User.PhotoUrl } : this;
}

public sealed record RankedNation(int Place, string Country, long Trophy) : RankItem
{
    public override bool IsOwn => Country.Length > 0 && Country == User.Country;
}

public enum RankDividerKind { Promotion, Demotion, Gap }

/// <param name="Gap">How many places the list leaves out here.</param>
public sealed record RankDivider(RankDividerKind Kind, long Gap = 0) : RankItem;

/// <summary>A seat kept for a friend.</summary>
public sealed record FreeSeat : RankItem;

/// <summary>The same for players with few friends: a picture in place of rows that would be empty.</summary>
public sealed record FriendsWelcome(int Rows) : RankItem
{
    public override float Height => Rows * RankingItemLayout.Step - 4;
}

/// <summary>Leads to the friends whom the player has elsewhere.</summary>
public sealed record SignInSeat : RankItem;

/// <summary>Puts the lines of a ranking in their order, from what the servers tell.</summary>
public static class RankItems
{
    /// <summary>The best, and after a gap those around the player. Whoever stands in both lists shows once.</summary>
    /// <param name="make">Called with whether the entry is one of the best.</param>
    public static List<RankItem> Join<T>(List<T>? top, List<T>? around, Func<T, int> rankOf, Func<T, bool, RankItem> make)
    {
        var items = (top ?? []).ConvertAll(entry => make(entry, true));
        var last = top is { Count: > 0 } ? rankOf(top[^1]) : 0;
        foreach (var entry in (around ?? []).Where(entry => rankOf(entry) > last))
        {
            var rank = rankOf(entry);
            if (rank > last + 1)
                items.Add(new RankDivider(RankDividerKind.Gap, rank - last - 1));
            items.Add(make(entry, false));
            last = rank;
        }
        return items;
    }

    /// <summary>A league's group with the lines between those who rise, those who stay and those who fall.</summary>
    public static List<RankItem> OfLeague(IReadOnlyList<LeagueRank> ranks, LeagueLines lines)
    {
        var items = new List<RankItem>(ranks.Count + 2);
        for (var i = 0; i < ranks.Count; i++)
        {
            if (i > 0 && i == lines.Promotion)
                items.Add(new RankDivider(RankDividerKind.Promotion));
            else if (i > 0 && i == lines.Demotion)
                items.Add(new RankDivider(RankDividerKind.Demotion));
            items.Add(Of(ranks[i], i + 1, lines));
        }
        return items;
    }

    public static RankedPlayer Of(GlobalRank rank) =>
        new RankedPlayer(rank.Rank, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Trophy);

    public static RankedPlayer Of(NationalUserRank rank, bool isNationalTeam) =>
        new RankedPlayer(rank.Rank, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Trophy)
        {
            IsAmongCompatriots = true,
            IsNationalTeam = isNationalTeam,
        };

    public static RankedPlayer Of(ChallengeRank rank) =>
        new RankedPlayer(rank.Rank, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Point)
        {
            IsPoints = true,
            Box = Tables.RewardBasicTable.Item(rank.RewardBasicId),
        };

    public static RankedNation Of(NationalRank rank) => new(rank.Rank, rank.Country ?? "", rank.Trophy);

    static RankedPlayer Of(LeagueRank rank, int place, LeagueLines lines) =>
        new RankedPlayer(place, rank.Suid, rank.Nickname ?? "", rank.Country ?? "", rank.PhotoUrl ?? "", rank.Gold)
        {
            IsGold = true,
            Box = LeagueDisplay.BoxFor(lines, place),
            Way = lines.WayOf(place),
        };
}
