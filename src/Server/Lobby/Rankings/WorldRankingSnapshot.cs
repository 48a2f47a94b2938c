namespace Server;

/// <summary>The trophies of all simulated players on one day, and their ranks among each other.</summary>
sealed class WorldRankingSnapshot
{
    public const int TeamSize = 20;

    const double Leaders = 5;

    /// <summary>Approximate number of trophies that the best simulated player has at the end of a season.</summary>
    const int MaxTrophies = 11_000;

    readonly int[] trophies = new int[SimulatedPlayers.Population];
    readonly int[] places = new int[SimulatedPlayers.Population];
    readonly int[] byPlace = new int[SimulatedPlayers.Population];
    readonly Dictionary<string, int[]> countries;

    /// <param name="countryOf">Returns the country of a simulated player, by index.</param>
    /// <param name="kept">The maximum number of trophies that a player keeps at the end of a world season.</param>
    public WorldRankingSnapshot(DateTime date, Func<int, string> countryOf, int kept)
    {
        var order = new int[SimulatedPlayers.Population];
        // The best player's trophies at the end of a season. They are at least 10 % more than players keep for the next season,
        // so that the best players have trophies to win back.
        var most = Math.Max(MaxTrophies, kept + (kept / 10));
        for (var i = 0; i < order.Length; i++)
        {
            trophies[i] = AdjustToSeason(CalculateTrophies(i, date) * most / MaxTrophies, kept, date);
            (byPlace[i], order[i]) = (i, -trophies[i]);
        }
        Array.Sort(order, byPlace);
        for (var place = 0; place < byPlace.Length; place++)
            places[byPlace[place]] = place + 1;
        countries = byPlace.GroupBy(countryOf).ToDictionary(country => country.Key, country => country.ToArray());
        Teams = countries.Keys.ToDictionary(country => country, country => TeamOf(country).Sum(Trophies));
    }

    /// <summary>The total trophies of each country's team, by country code.</summary>
    public IReadOnlyDictionary<string, int> Teams { get; }

    public int Trophies(int number) => trophies[number];

    /// <summary>Returns a player's rank among the simulated players, starting with 1.</summary>
    public int RankOf(int number) => places[number];

    /// <summary>Returns the index of the player at a rank among the simulated players.</summary>
    public int PlayerAt(int place) => byPlace[place - 1];

    /// <summary>Returns the rank that this many trophies earn among the simulated players.</summary>
    public int RankFor(int own)
    {
        var (low, high) = (0, byPlace.Length);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (trophies[byPlace[middle]] > own)
                low = middle + 1;
            else
                high = middle;
        }
        return low + 1;
    }

    /// <summary>Returns the players of a country, best first.</summary>
    public IReadOnlyList<int> PlayersOf(string country) => countries.GetValueOrDefault(country, []);

    public IEnumerable<int> TeamOf(string country) => PlayersOf(country).Take(TeamSize);

    /// <summary>
    /// Returns a simulated player's average number of trophies. The player with index 0 has the most. The averages of the best
    /// players are close together, so daily changes often swap their ranks.
    /// </summary>
    public static double AverageTrophiesOf(int number) =>
        MaxTrophies * Math.Pow(
            1 - (Math.Log((number + Leaders) / Leaders) / Math.Log((SimulatedPlayers.Population + Leaders) / Leaders)), 1.3);

    /// <summary>
    /// Reduces the trophies of the best players according to the day of the season. On the first day, they only have the maximum
    /// that players keep after a season. By the last day, they have gradually won the rest back.
    /// </summary>
    static int AdjustToSeason(int trophies, int kept, DateTime date) => trophies <= kept
        ? trophies
        : kept + ((trophies - kept) * (date.Day - 1) / (DateTime.DaysInMonth(date.Year, date.Month) - 1));

    /// <summary>
    /// Returns a player's trophies on a day, which vary around the average. <see cref="AdjustToSeason"/> isn't applied yet.
    /// </summary>
    static int CalculateTrophies(int number, DateTime date)
    {
        var (seed, strength) = (SimulatedPlayers.Hash(number + 5), AverageTrophiesOf(number));
        var day = (date - DateTime.UnixEpoch).TotalDays;
        var cycle = 0.05 * Math.Sin((day / (15 + (seed % 60)) * Math.Tau) + (seed / 64 % 100));
        var noise = (SimulatedPlayers.Hash(number + (date.Ticks / 7)) % 17) - 8.0;
        return Math.Max(0, (int)((strength * (1 + cycle)) + (noise * Math.Min(1, strength / 100))));
    }
}
