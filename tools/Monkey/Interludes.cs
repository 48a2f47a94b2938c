/// <summary>Everything that can happen meanwhile, at every station of the game, or those whose names hold given words.</summary>
sealed class Interludes(string station, string happening)
{
    readonly Lock gate = new();

    /// <returns>Whether nothing was found.</returns>
    public bool Play(int players)
    {
        var pairs = new Queue<(Occasion Station, Occasion Happening)>(
            from place in Meanwhile.Stations
            where Has(place, station)
            from deed in Meanwhile.Happenings
            where Has(deed, happening)
            select (place, deed));
        var (tried, found) = (0, 0);
        var threads = Enumerable.Range(0, players).Select(_ => new Thread(PlayAll)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        Console.WriteLine($"{tried} pairs tried, {found} with faults");
        return found == 0;

        void PlayAll()
        {
            while (Next() is var (place, deed))
            {
                var faults = Meanwhile.Try(place, deed);
                lock (gate)
                {
                    tried += faults is null ? 0 : 1;
                    found += faults is { Count: > 0 } ? 1 : 0;
                    Console.WriteLine($"{place.Name}, {deed.Name}: "
                        + (faults is null ? "can't be" : faults.Count == 0 ? "well" : string.Join('\n', faults)));
                }
            }
        }

        (Occasion Station, Occasion Happening)? Next()
        {
            lock (gate)
                return pairs.TryDequeue(out var pair) ? pair : null;
        }
    }

    static bool Has(Occasion moment, string words) => moment.Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}
