namespace Server;

/// <summary>A real player's score in a ranking.</summary>
/// <param name="Country">The country that the player competes for.</param>
readonly record struct RankingScore(long Suid, long Points, string Country);

/// <summary>A ranking that combines real and simulated players. Real players always have different ranks.</summary>
sealed class RankingWithSimulatedPlayers
{
    readonly List<(RankingScore Person, int Place)> people;

    /// <param name="people">The real players. Those without points are left out.</param>
    /// <param name="placeFor">Returns the rank that a score earns among the simulated players.</param>
    public RankingWithSimulatedPlayers(IEnumerable<RankingScore> people, int simulatedCount, Func<long, int> placeFor)
    {
        this.people =
        [
            .. people.Where(static person => person.Points > 0)
                .OrderByDescending(static person => person.Points).ThenBy(static person => person.Suid)
                .Select((person, index) => (person, placeFor(person.Points) + index)),
        ];
        Count = simulatedCount + this.people.Count;
    }

    public int Count { get; }

    /// <summary>Returns a real player's rank, or 0 if they aren't in this ranking.</summary>
    public int RankOf(long suid) => people.Find(each => each.Person.Suid == suid).Place;

    /// <summary>Converts a rank among the simulated players into the rank in the whole ranking.</summary>
    public int GetSimulatedPlayerRank(int place) => place + people.Where((each, index) => each.Place - index <= place).Count();

    /// <summary>Creates the rows for the given ranks.</summary>
    /// <param name="person">Creates a real player's row, from the player's score and rank.</param>
    /// <param name="simulated">
    /// Creates a simulated player's row. The first argument is the player's rank among the simulated players, the second the rank
    /// among all players.
    /// </param>
    public List<T> CreateRows<T>(IEnumerable<int> places, Func<RankingScore, int, T> person, Func<int, int, T> simulated) =>
    [
        .. places.Where(place => place > 0 && place <= Count).Select(place =>
        {
            var index = people.TakeWhile(each => each.Place < place).Count();
            return index < people.Count && people[index].Place == place
                ? person(people[index].Person, place)
                : simulated(place - index, place);
        }),
    ];
}
