using Swingvale;

/// <summary>An item with its displayed amount. Prices are negative.</summary>
readonly record struct DisplayedAmount(string Thing, long Least, long Most)
{
    public DisplayedAmount(string thing, long amount) : this(thing, amount, amount)
    {
    }

    public override string ToString() => Least == Most ? $"{Least:n0} {Thing}" : $"{Least:n0} to {Most:n0} {Thing}";
}

/// <summary>Compares what windows show with what the servers grant.</summary>
/// <param name="remedy">A hint for the failure message that says where the values are defined.</param>
sealed class RewardChecker(OnlinePlayer player, string remedy)
{
    /// <summary>Names that don't appear in windows.</summary>
    public const string Cards = "cards", ToyMoney = "cents of toy money";

    readonly List<string> broken = [];

    /// <param name="surprise">An item that may come without being shown, such as the gems in a box.</param>
    public void CheckReward(string gift, IEnumerable<DisplayedAmount> said, Action take, string? surprise = null)
    {
        var promises = said.ToList();
        player.EmptyPiles();
        var before = Count();
        try
        {
            take();
        }
        catch (InvalidOperationException) when (player.Errors.Count > 0)
        {
            broken.Add($"{gift}: its window says {string.Join(", ", promises)}. {player.Errors[0].Split(": ")[^1]}");
            player.Errors.Clear();
            return;
        }
        var came = Count().Select(now => (Names: NamesOf(now.Key), Amount: now.Value - before.GetValueOrDefault(now.Key)))
            .Where(static thing => thing.Amount != 0).ToList();
        foreach (var promise in promises)
        {
            var amount = came.Where(thing => IsMeant(promise, thing.Names)).Sum(static thing => thing.Amount);
            if (amount < promise.Least || amount > promise.Most)
                broken.Add($"{gift}: its window says {promise}, but the player received {amount:n0}.");
        }
        foreach (var (names, amount) in came)
        {
            if (!names.Contains(surprise) && !promises.Exists(promise => IsMeant(promise, names)))
                broken.Add($"{gift}: its window doesn't mention {amount:n0} {names[0]}.");
        }

        // A line such as "Minor" stands for all cards of this grade that have no line of their own.
        bool IsMeant(DisplayedAmount promise, string[] names) => promise.Thing == names[0]
            || (names.Contains(promise.Thing) && !promises.Exists(other => other.Thing == names[0]));
    }

    /// <summary>Reports a fault if a condition isn't met.</summary>
    public void Expect(bool holds, string otherwise)
    {
        if (!holds)
            broken.Add(otherwise);
    }

    public void AssertNoFaults() => Assert.True(broken.Count == 0, $"{string.Join('\n', broken)}\n{remedy}");

    Dictionary<(ItemKind Kind, int Id), long> Count() =>
        new(player.ReadBooks().CountBelongings()) { [(ItemKind.None, 0)] = player.ToyMoney };

    static string[] NamesOf((ItemKind Kind, int Id) thing)
    {
        if (thing.Kind == ItemKind.None)
            return [ToyMoney];
        var name = Common.GetItemName(thing.Kind, thing.Id);
        if (CardInfo.Of(Tables, (CardType)thing.Kind, thing.Id) is not { Grade: > 0 } card)
            return [name];
        var grade = TextOf(Grades.TextOf((int)card.Grade));
        return [name, grade, $"{grade} cards", Cards];
    }
}
