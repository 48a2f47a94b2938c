using SwingvaleTable;

namespace Server;

/// <summary>The rules for unlocking ballparks and for winning and losing trophies.</summary>
static class ParkRules
{
    /// <summary>Unlocks all ballparks that the player has qualified for.</summary>
    /// <returns>The IDs of the newly unlocked ballparks.</returns>
    public static List<int> Open(RequestContext visit)
    {
        var parks = visit.Account.Parks;
        var opened = visit.Tables.BaseballStadiumTable.Container
            .Where(park => park.Enable && !parks.Has(park.StadiumId) && IsEarned(visit, park))
            .Select(park => park.StadiumId)
            .ToList();
        foreach (var id in opened)
            parks.Trophies.Add(id, 0);
        return opened;
    }

    /// <summary>Returns the ID of the last duel ballpark that the player has unlocked.</summary>
    public static int Farthest(RequestContext visit) =>
        visit.DuelParks.FindLast(park => visit.Account.Parks.Has(park.StadiumId))?.StadiumId ?? 0;

    /// <summary>Adds or removes trophies, within the limits of the ballpark.</summary>
    /// <returns>The actual change.</returns>
    public static int Score(RequestContext visit, int stadiumId, int trophies)
    {
        WorldRanking.Renew(visit); // ends the previous season first, because these trophies belong to the next
        var parks = visit.Account.Parks;
        if (IsFull(visit, visit.Tables.BaseballStadiumTable.Get(stadiumId)!) && !parks.Filled.Contains(stadiumId))
            parks.Filled.Add(stadiumId);
        var change = RoomOf(visit, stadiumId).Limit(trophies);
        parks.Trophies[stadiumId] = parks.Trophies.GetValueOrDefault(stadiumId) + change;
        return change;
    }

    /// <summary>Returns whether the player has the maximum number of trophies in a ballpark, which earns a reward.</summary>
    public static bool IsFull(RequestContext visit, BaseballStadium park) =>
        park.MaxTrophy > 0 && visit.Account.Parks.Trophies.GetValueOrDefault(park.StadiumId) >= park.MaxTrophy;

    public static TrophyLimits RoomOf(RequestContext visit, int stadiumId)
    {
        var parks = visit.Tables.BaseballStadiumTable;
        var held = visit.Account.Parks.Trophies.GetValueOrDefault(stadiumId);
        var most = stadiumId == parks.GetUnLimitedPvpStadiumId() ? int.MaxValue : parks.Get(stadiumId)!.MaxTrophy;
        return new(held, Math.Max(0, most - held));
    }

    public static bool IsChallengeOpen(RequestContext visit) =>
        visit.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)
            .Exists(park => visit.Account.Parks.Has(park.StadiumId));

    /// <summary>
    /// Reduces the trophies from the unlimited ballpark to its normal maximum. This happens at the end of every world season.
    /// </summary>
    public static void CapEndless(TableManager tables, Parks parks)
    {
        var park = Endless(tables);
        if (parks.Trophies.GetValueOrDefault(park.StadiumId) > park.MaxTrophy)
            parks.Trophies[park.StadiumId] = park.MaxTrophy;
    }

    public static BaseballStadium Endless(TableManager tables) =>
        tables.BaseballStadiumTable.Get(tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId())!;

    /// <summary>Returns the maximum number of trophies that a player can keep at the end of a world season.</summary>
    public static int KeptTrophies(TableManager tables) =>
        tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Sum(static park => park.MaxTrophy);

    public static List<Swingvale.StadiumData> Describe(Account account) =>
        [.. account.Parks.Trophies.Select(park => new Swingvale.StadiumData { StadiumId = park.Key, Trophy = park.Value })];

    static bool IsEarned(RequestContext visit, BaseballStadium park) => (StadiumType)park.StadiumType switch
    {
        StadiumType.Pvp or StadiumType.BattleRoyale =>
            park.StadiumOpenTrophy >= 0 && visit.Account.Parks.AllTrophies >= park.StadiumOpenTrophy,
        StadiumType.ChallengeMode => visit.Account.Profile.Duels >= park.StadiumOpenPlayCount,
        _ => false,
    };
}
