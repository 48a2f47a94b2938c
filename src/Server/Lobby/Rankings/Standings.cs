namespace Server;

/// <summary>What somebody who plays here has in a ranking.</summary>
/// <param name="Country">For which they play there.</param>
readonly record struct Standing(long Suid, long Points, string Country);

/// <summary>
/// The places of a ranking. Everybody who plays here stands in it among the neighbours, so that friends find each other there,
/// and no two of them are told the same place.
/// </summary>
sealed class Standings
{
    readonly List<(Standing Person, int Place)> people;

    /// <param name="people">Whoever has no points has no place.</param>
    /// <param name="neighbours">How many there are.</param>
    /// <param name="placeFor">The place that so many points earn among them.</param>
    public Standings(IEnumerable<Standing> people, int neighbours, Func<long, int> placeFor)
    {
        this.people =
        [
            .. people.Where(static person => person.Points > 0)
                .OrderByDescending(static person => person.Points).ThenBy(static person => person.Suid)
                .Select((person, ahead) => (person, placeFor(person.Points) + ahead)),
        ];
        Count = neighbours + this.people.Count;
    }

    public int Count { get; }

    /// <summary>0 for nobody in this ranking.</summary>
    public int PlaceOf(long suid) => people.Find(each => each.Person.Suid == suid).Place;

    /// <param name="place">Among the neighbours alone.</param>
    public int PlaceOfNeighbour(int place) => place + people.Where((each, ahead) => each.Place - ahead <= place).Count();

    /// <param name="person">Makes the row of somebody who plays here, at their place.</param>
    /// <param name="neighbour">Makes that of a neighbour, from the place among them and the one that they have.</param>
    public List<T> Rows<T>(IEnumerable<int> places, Func<Standing, int, T> person, Func<int, int, T> neighbour) =>
    [
        .. places.Where(place => place > 0 && place <= Count).Select(place =>
        {
            var ahead = people.TakeWhile(each => each.Place < place).Count();
            return ahead < people.Count && people[ahead].Place == place
                ? person(people[ahead].Person, place)
                : neighbour(place - ahead, place);
        }),
    ];
}
