using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Compares what the players saw of their matches with each other and with the servers' records.</summary>
sealed class MatchResultComparer(MultiplayerTestSession group, ServerLogCollector log, BaseballStadium park)
{
    /// <summary>Maximum time until the game shows a changed amount of gold, in seconds.</summary>
    const double MaxDelay = 120;

    public List<string> Faults { get; } = [];

    public List<string> Log { get; } = [];

    public static Account Find(MultiplayerTestSession group, AutomaticMatchPlayer player) =>
        player.Ask(() => group.Servers.Store.Find(User.Suid)!)!;

    /// <summary>Checks that each fee and prize was recorded once, and that the player sees the right amount of gold.</summary>
    public void Compare(string name, AutomaticMatchPlayer player, long goldBefore, Action wait)
    {
        for (var end = group.Now + MaxDelay; group.Now < end && !IsSettled(); wait())
        {
        }
        if (Find(group, player).Wallet.AllGold != player.Gold)
            Faults.Add($"{name} sees {player.Gold} gold, but the account has {Find(group, player).Wallet.AllGold}.");
        var account = Find(group, player);
        var matches = log.Matches.Where(match => match.PlayerId == account.Suid).ToList();
        var gold = goldBefore + matches.Sum(match => PrizeFor(match) - park.EntranceFee);
        var outcomes = string.Join(", ", matches.Select(static match => match.Outcome));
        Log.Add($"{name}: {goldBefore} to {account.Wallet.AllGold} gold by {outcomes}");
        if (account.Wallet.AllGold != gold)
            Faults.Add($"{name} has {account.Wallet.AllGold} gold, but the matches add up to {gold}.");
        if (account.Entrances.Count > 0)
            Faults.Add($"{name} has paid for a match without a recorded result.");

        bool IsSettled() => Find(group, player) is var now && now.Entrances.Count == 0 && now.Wallet.AllGold == player.Gold;
    }

    /// <summary>Checks that all players saw the same results, and that the servers recorded them.</summary>
    public void Compare(IReadOnlyList<DisplayedMatchResult> ends)
    {
        var games = ends.GroupBy(static end => (end.Match, end.PlayerId)).SelectMany(static own => own.Index())
            .GroupBy(static end => (end.Item.Match, end.Index), static end => end.Item);
        foreach (var game in games)
        {
            Log.AddRange(game.Select(static end => $"{end}"));
            if (game.Select(static end => end.Scores).Distinct().Count() > 1)
                Faults.Add($"{game.Key.Match}: the players have seen different scores.");
            if (game.Select(static end => end.Places).Distinct().Count() > 1)
                Faults.Add($"{game.Key.Match}: the players have seen different ranks.");
            foreach (var end in game)
            {
                var recorded = log.Matches.Where(match => (match.Match, match.PlayerId) == (end.Match, end.PlayerId))
                    .ElementAtOrDefault(game.Key.Index);
                if (recorded?.Outcome != end.Outcome)
                    Faults.Add($"{end.PlayerId} saw \"{end.Outcome}\" in {end.Match}, but {recorded?.Outcome} was recorded.");
            }
        }
        foreach (var duel in log.Matches.Where(static match => match.Match.StartsWith("Duel", StringComparison.Ordinal))
            .GroupBy(static match => match.Match))
        {
            Log.AddRange(duel.Select(static match => $"{match}"));
            // A player who left early may have one result less. Only matches with a result for both players are compared.
            string[][] results =
                [.. duel.GroupBy(static end => end.PlayerId, static end => end.Outcome).Select(static own => own.ToArray())];
            if (results.Length == 2 && results[0].Zip(results[1]).Any(static game =>
                game is not (("Won", "Lost") or ("Lost", "Won") or ("Draw", "Draw"))))
            {
                Faults.Add($"{duel.Key} ended with {string.Join(" and ", results.Select(static own => string.Join(' ', own)))}.");
            }
        }
    }

    /// <summary>Checks that all screens showed the same results for each ball. Don't pass players with disrupted games.</summary>
    public void Compare(IReadOnlyList<AutomaticMatchPlayer> players)
    {
        foreach (var batter in players)
        {
            foreach (var reader in players)
            {
                Log.Add($"{reader.Name} reads of {batter.Name}: {string.Join(' ', reader.Balls.Of(batter.PlayerId))}");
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
