/// <summary>Everything that can happen meanwhile, at every station of the game, or those whose names hold given words.</summary>
sealed class Interludes(string station, string happening)
{
    readonly Lock gate = new();
    int tried, found;

    /// <returns>Whether nothing was found.</returns>
    public bool Play(int players)
    {
        var pairs =
            from place in Meanwhile.Stations
            where Has(place, station)
            from deed in Meanwhile.Happenings
            where Has(deed, happening)
            select (Place: place, Deed: deed);
        ManyGames.Play(pairs, players, pair => Note(pair.Place, pair.Deed, Meanwhile.Try(pair.Place, pair.Deed)));
        Console.WriteLine($"{tried} pairs tried, {found} with faults");
        return found == 0;
    }

    void Note(Occasion place, Occasion deed, IReadOnlyList<string>? faults)
    {
        lock (gate)
        {
            tried += faults is null ? 0 : 1;
            found += faults is { Count: > 0 } ? 1 : 0;
            Console.WriteLine($"{place.Name}, {deed.Name}: "
                + (faults is null ? "can't be" : faults.Count == 0 ? "well" : string.Join('\n', faults)));
        }
    }

    static bool Has(Occasion moment, string words) => moment.Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}
