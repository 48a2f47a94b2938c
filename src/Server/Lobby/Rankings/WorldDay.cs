namespace Server;

/// <summary>The neighbours' trophies on one day, and the places that follow from them.</summary>
sealed class WorldDay
{
    /// <summary>How many of a country's players are its team.</summary>
    public const int TeamSize = 20;

    const double Leaders = 5;

    /// <summary>The best have so many, and few have many.</summary>
    const int MostTrophies = 11_000;

    readonly int[] trophies = new int[Neighbours.Population];
    readonly int[] places = new int[Neighbours.Population];
    readonly int[] byPlace = new int[Neighbours.Population];
    readonly Dictionary<string, int[]> countries;

    /// <param name="countryOf">Where each one lives, by their number.</param>
    /// <param name="kept">The trophies that a world season's end leaves somebody at most.</param>
    public WorldDay(DateTime date, Func<int, string> countryOf, int kept)
    {
        var order = new int[Neighbours.Population];
        var most = Math.Max(MostTrophies, kept + (kept / 10)); // wherever the parks end, the best go on
        for (var i = 0; i < order.Length; i++)
        {
            trophies[i] = InSeason(TrophiesOf(i, date) * most / MostTrophies, kept, date);
            (byPlace[i], order[i]) = (i, -trophies[i]);
        }
        Array.Sort(order, byPlace);
        for (var place = 0; place < byPlace.Length; place++)
            places[byPlace[place]] = place + 1;
        countries = byPlace.GroupBy(countryOf).ToDictionary(country => country.Key, country => country.ToArray());
        Teams = countries.Keys.ToDictionary(country => country, country => TeamOf(country).Sum(Trophies));
    }

    /// <summary>The countries with the trophies of their teams.</summary>
    public IReadOnlyDictionary<string, int> Teams { get; }

    public int Trophies(int number) => trophies[number];

    /// <summary>1 is the best.</summary>
    public int PlaceOf(int number) => places[number];

    /// <summary>Who has a place.</summary>
    public int At(int place) => byPlace[place - 1];

    /// <summary>The place that this many trophies earn among the others.</summary>
    public int PlaceFor(int own)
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

    /// <summary>All who live in a country, the best first.</summary>
    public IReadOnlyList<int> PlayersOf(string country) => countries.GetValueOrDefault(country, []);

    /// <summary>The best of a country.</summary>
    public IEnumerable<int> TeamOf(string country) => PlayersOf(country).Take(TeamSize);

    /// <summary>
    /// The trophies round which somebody moves: lower numbers are better players. The very best are so close that they overtake
    /// one another.
    /// </summary>
    public static double StrengthOf(int number) =>
        MostTrophies * Math.Pow(
            1 - (Math.Log((number + Leaders) / Leaders) / Math.Log((Neighbours.Population + Leaders) / Leaders)), 1.3);

    /// <summary>What the season before has taken from the best, as from players, they win again until this one's end.</summary>
    static int InSeason(int trophies, int kept, DateTime date) => trophies <= kept
        ? trophies
        : kept + ((trophies - kept) * (date.Day - 1) / (DateTime.DaysInMonth(date.Year, date.Month) - 1));

    /// <summary>Everybody climbs and sinks a little round their own strength, at a pace of their own.</summary>
    static int TrophiesOf(int number, DateTime date)
    {
        var (seed, strength) = (Neighbours.Mix(number + 5), StrengthOf(number));
        var day = (date - DateTime.UnixEpoch).TotalDays;
        var tide = 0.05 * Math.Sin((day / (15 + (seed % 60)) * Math.Tau) + (seed / 64 % 100));
        var mood = (Neighbours.Mix(number + (date.Ticks / 7)) % 17) - 8.0;
        return Math.Max(0, (int)((strength * (1 + tide)) + (mood * Math.Min(1, strength / 100))));
    }
}
