/// <summary>Tries all events at all stations, or only those with certain words in their names. "+" combines events.</summary>
sealed class Interludes(string station, string happening)
{
    readonly Lock gate = new();
    int tried, found;

    /// <returns>Whether no fault was found.</returns>
    public bool Play(int players)
    {
        var pairs =
            from place in Meanwhile.Stations
            where Has(place, station)
            from deeds in happening.Split('+').Aggregate((IEnumerable<Occasion[]>)[[]], Continue)
            select (Place: place, Deeds: deeds);
        if (!pairs.Any())
        {
            Console.WriteLine($"Nothing called \"{happening}\" happens at a station called \"{station}\". \"\" stands for all.");
            return false;
        }
        ManyGames.Play(pairs, players, pair => Note(pair.Place, pair.Deeds, Meanwhile.Try(pair.Place, pair.Deeds)));
        Console.WriteLine($"{tried} pairs tried, {found} with faults");
        return found == 0;
    }

    static IEnumerable<Occasion[]> Continue(IEnumerable<Occasion[]> before, string words) =>
        from deeds in before
        from next in Meanwhile.Happenings
        where Has(next, words)
        select (Occasion[])[.. deeds, next];

    void Note(Occasion place, Occasion[] deeds, IReadOnlyList<string>? faults)
    {
        lock (gate)
        {
            tried += faults is null ? 0 : 1;
            found += faults is { Count: > 0 } ? 1 : 0;
            Console.WriteLine($"{place.Name}, {string.Join(", ", deeds.Select(static deed => deed.Name))}: "
                + (faults is null ? "can't be" : faults.Count == 0 ? "well" : string.Join('\n', faults)));
        }
    }

    static bool Has(Occasion moment, string words) => moment.Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}
