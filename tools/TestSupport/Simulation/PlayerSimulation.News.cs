using Swingvale;
using SwingvaleGame;

/// <summary>Records what changes around the player: leagues, seasons, new ballparks and sales.</summary>
public sealed partial class PlayerSimulation
{
    readonly HashSet<int> parks = [];
    readonly HashSet<string> sales = [];
    DateTime seenLeague;
    int seenWorld;

    public LeagueGrade League { get; private set; }

    async Task RecordNews()
    {
        var ranks = await Client.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        if (ranks.BeforeLeagueInfo is { } ended && ended.LeagueDate != seenLeague)
        {
            seenLeague = ended.LeagueDate;
            Write(
                SimulationLogEntryKind.News,
                $"The league's season ends: place {ended.Rank} in {ended.Grade}, and a box for it: {ranks.RewardBoxType}");
        }

        if (ranks.CurrentLeagueInfo is { } now && now.Grade != League)
        {
            Write(
                now.Grade > League ? SimulationLogEntryKind.League : SimulationLogEntryKind.News,
                $"Now in the league {now.Grade}");
            League = now.Grade;
        }
        var world = await Client.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        if (world.IsEnded && seenWorld != clock.GetUtcNow().Month)
        {
            seenWorld = clock.GetUtcNow().Month;
            Write(SimulationLogEntryKind.News, $"The world's season ends: place {world.PreviousGlobalRank:n0}");
        }
        foreach (var park in (await Load()).Stadiums!.Where(park => parks.Add(park.StadiumId)))
            Write(SimulationLogEntryKind.Park, $"{NameOf(Tables.BaseballStadiumTable.Get(park.StadiumId)!)} opens");
    }

    /// <summary>Returns the name of a ballpark for duels. In other modes, returns the name of the cup or battle royale.</summary>
    static string NameOf(SwingvaleTable.BaseballStadium park) =>
        Text(park.StadiumType == (int)StadiumType.Pvp ? park.StadiumNameId : park.ChannelNameId);

    void NoteSales(ShopProductListGetRes shop)
    {
        var running = shop.PackageInfos!.Where(package => package.IsLimitTime).Select(package => package.ProductName!)
            .Concat(
                shop.ProductInfos!.Where(product => product is { PriceDiscountRatio: > 0, PreviousNationalRank: 0 }).Select(
                    product => $"{product.ProductName} for less"))
            .Concat(
                shop.NationalSaleRemainTime > TimeSpan.Zero ? ["everything for players of the best countries"] : (string[])[])
            .ToHashSet();
        foreach (var sale in running.Except(sales))
            Write(SimulationLogEntryKind.News, $"On sale: {sale}");
        foreach (var sale in sales.Except(running))
            Write(SimulationLogEntryKind.News, $"No longer on sale: {sale}");
        sales.Clear();
        sales.UnionWith(running);
    }
}
