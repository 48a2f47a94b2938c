using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Compares what the players saw of their matches with each other and with the servers' records.</summary>
sealed class MatchResultComparer(GameGroup company, ServerLogCollector notes, BaseballStadium park)
{
    /// <summary>Maximum time until the game shows a changed amount of gold, in seconds.</summary>
    const double Patience = 120;

    public List<string> Faults { get; } = [];

    public List<string> Diary { get; } = [];

    public static Account Find(GameGroup company, MatchPlayerScript person) =>
        person.Ask(() => company.Servers.Store.Find(User.Suid)!)!;

    /// <summary>Checks that each fee and prize was recorded once, and that the player sees the right amount of gold.</summary>
    /// <param name="before">The gold before the match.</param>
    public void Compare(string name, MatchPlayerScript person, long before, Action wait)
    {
        for (var end = company.Now + Patience; company.Now < end && !IsSettled(); wait())
        {
        }
        if (Find(company, person).Wallet.AllGold != person.Gold)
            Faults.Add($"{name} sees {person.Gold} gold, but the account has {Find(company, person).Wallet.AllGold}.");
        var account = Find(company, person);
        var matches = notes.Matches.Where(match => match.PlayerId == account.Suid).ToList();
        var gold = before + matches.Sum(match => PrizeFor(match) - park.EntranceFee);
        var outcomes = string.Join(", ", matches.Select(static match => match.Outcome));
        Diary.Add($"{name}: {before} to {account.Wallet.AllGold} gold by {outcomes}");
        if (account.Wallet.AllGold != gold)
            Faults.Add($"{name} has {account.Wallet.AllGold} gold, but the matches add up to {gold}.");
        if (account.Entrances.Count > 0)
            Faults.Add($"{name} has paid for a match without a recorded result.");

        bool IsSettled() => Find(company, person) is var now && now.Entrances.Count == 0 && now.Wallet.AllGold == person.Gold;
    }

    /// <summary>Checks that all players saw the same results, and that the servers recorded them.</summary>
    public void Compare(IReadOnlyList<SeenResult> ends)
    {
        var games = ends.GroupBy(static end => (end.Match, end.PlayerId)).SelectMany(static own => own.Index())
            .GroupBy(static end => (end.Item.Match, end.Index), static end => end.Item);
        foreach (var game in games)
        {
            Diary.AddRange(game.Select(static end => $"{end}"));
            if (game.Select(static end => end.Scores).Distinct().Count() > 1)
                Faults.Add($"{game.Key.Match}: the players have seen different scores.");
            if (game.Select(static end => end.Places).Distinct().Count() > 1)
                Faults.Add($"{game.Key.Match}: the players have seen different ranks.");
            foreach (var end in game)
            {
                var booked = notes.Matches.Where(match => (match.Match, match.PlayerId) == (end.Match, end.PlayerId))
                    .ElementAtOrDefault(game.Key.Index);
                if (booked?.Outcome != end.Outcome)
                    Faults.Add($"{end.PlayerId} saw \"{end.Outcome}\" in {end.Match}, but {booked?.Outcome} was recorded.");
            }
        }
        foreach (var duel in notes.Matches.Where(static match => match.Match.StartsWith("Duel", StringComparison.Ordinal))
            .GroupBy(static match => match.Match))
        {
            Diary.AddRange(duel.Select(static match => $"{match}"));
            // The last game isn't recorded for a player who left before its result was known.
            string[][] books =
                [.. duel.GroupBy(static end => end.PlayerId, static end => end.Outcome).Select(static own => own.ToArray())];
            if (books.Length == 2 && books[0].Zip(books[1]).Any(static game =>
                game is not (("Won", "Lost") or ("Lost", "Won") or ("Draw", "Draw"))))
            {
                Faults.Add($"{duel.Key} ended with {string.Join(" and ", books.Select(static own => string.Join(' ', own)))}.");
            }
        }
    }

    /// <summary>Checks that players who missed nothing saw the same texts about each other's balls.</summary>
    public void Compare(IReadOnlyList<MatchPlayerScript> people)
    {
        foreach (var batter in people)
        {
            foreach (var reader in people)
            {
                Diary.Add($"{reader.Name} reads of {batter.Name}: {string.Join(' ', reader.Balls.Of(batter.PlayerId))}");
                if (!reader.Balls.AgreesWith(batter.Balls, batter.PlayerId))
                    Faults.Add($"{reader.Name} has seen other results than {batter.Name} for the same balls.");
            }
        }
    }

    int PrizeFor(RecordedMatch match) => match.Outcome switch
    {
        "Won" or "1" or "Final: Win" => park.WinGold,
        "Draw" or "2" or "Final: Lose" => park.EntranceFee,
        "Final: Draw" => park.WinGold / 2,
        _ => 0,
    };
}
