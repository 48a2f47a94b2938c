using SwingvaleTable;

namespace Server;

/// <summary>The rules for unlocking ballparks and for winning and losing trophies.</summary>
static class ParkProgression
{
    /// <summary>Unlocks the ballparks that the player has newly qualified for, and returns their IDs.</summary>
    public static List<int> UnlockParks(RequestContext context)
    {
        var parks = context.Account.Parks;
        var opened = context.Tables.BaseballStadiumTable.Container
            .Where(park => park.Enable && !parks.Has(park.StadiumId) && IsEarned(context, park))
            .Select(park => park.StadiumId)
            .ToList();
        foreach (var id in opened)
            parks.Trophies.Add(id, 0);
        return opened;
    }

    /// <summary>Returns the ID of the last duel ballpark that the player has unlocked, or 0 if there is none.</summary>
    public static int GetLastParkId(RequestContext context) =>
        context.DuelParks.FindLast(park => context.Account.Parks.Has(park.StadiumId))?.StadiumId ?? 0;

    /// <summary>Adds or removes trophies within the limits of the ballpark. Returns the actual change.</summary>
    public static int AddTrophies(RequestContext context, int stadiumId, int trophies)
    {
        WorldRanking.Renew(context); // if the last season is over, saves its result before the trophies change
        var parks = context.Account.Parks;
        if (IsFull(context, context.Tables.BaseballStadiumTable.Get(stadiumId)!) && !parks.Filled.Contains(stadiumId))
            parks.Filled.Add(stadiumId);
        var change = GetTrophyLimits(context, stadiumId).Limit(trophies);
        parks.Trophies[stadiumId] = parks.Trophies.GetValueOrDefault(stadiumId) + change;
        return change;
    }

    /// <summary>Returns whether the player has the maximum number of trophies in a ballpark, which earns a reward.</summary>
    public static bool IsFull(RequestContext context, BaseballStadium park) =>
        park.MaxTrophy > 0 && context.Account.Parks.Trophies.GetValueOrDefault(park.StadiumId) >= park.MaxTrophy;

    public static TrophyChangeLimits GetTrophyLimits(RequestContext context, int stadiumId)
    {
        var parks = context.Tables.BaseballStadiumTable;
        var held = context.Account.Parks.Trophies.GetValueOrDefault(stadiumId);
        var most = stadiumId == parks.GetUnLimitedPvpStadiumId() ? int.MaxValue : parks.Get(stadiumId)!.MaxTrophy;
        return new(held, Math.Max(0, most - held));
    }

    public static bool IsChallengeOpen(RequestContext context) =>
        context.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)
            .Exists(park => context.Account.Parks.Has(park.StadiumId));

    /// <summary>Reduces the last ballpark's trophies to its maximum. During a season, players can exceed this maximum.</summary>
    public static void CapUnlimitedPark(TableManager tables, UnlockedParks parks)
    {
        var park = UnlimitedPark(tables);
        if (parks.Trophies.GetValueOrDefault(park.StadiumId) > park.MaxTrophy)
            parks.Trophies[park.StadiumId] = park.MaxTrophy;
    }

    public static BaseballStadium UnlimitedPark(TableManager tables) =>
        tables.BaseballStadiumTable.Get(tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId())!;

    /// <summary>Returns the maximum number of trophies that a player can keep at the end of a world season.</summary>
    public static int GetMaxKeptTrophies(TableManager tables) =>
        tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Sum(static park => park.MaxTrophy);

    public static List<Swingvale.StadiumData> Describe(Account account) =>
        [.. account.Parks.Trophies.Select(park => new Swingvale.StadiumData { StadiumId = park.Key, Trophy = park.Value })];

    static bool IsEarned(RequestContext context, BaseballStadium park) => (StadiumType)park.StadiumType switch
    {
        StadiumType.Pvp or StadiumType.BattleRoyale =>
            park.StadiumOpenTrophy >= 0 && context.Account.Parks.AllTrophies >= park.StadiumOpenTrophy,
        StadiumType.ChallengeMode => context.Account.Profile.Duels >= park.StadiumOpenPlayCount,
        _ => false,
    };
}
