using Swingvale;

/// <summary>The displayed amount of an item, or the range in which the amount lies. Prices are negative.</summary>
readonly record struct DisplayedAmount(string Item, long Least, long Most)
{
    public DisplayedAmount(string item, long amount) : this(item, amount, amount)
    {
    }

    public override string ToString() => Least == Most ? $"{Least:n0} {Item}" : $"{Least:n0} to {Most:n0} {Item}";
}

/// <summary>Compares the rewards and prices that windows show with the actual changes in the player's account.</summary>
/// <param name="hint">A text for failure messages that says where the values are defined.</param>
sealed class RewardChecker(OnlinePlayer player, string hint)
{
    /// <summary>Names for items that windows show without a name.</summary>
    public const string Cards = "cards", ToyMoney = "cents of toy money";

    readonly List<string> faults = [];

    /// <param name="hiddenItem">An item that may be granted without being shown, such as the gems in a box.</param>
    public void CheckReward(string gift, IEnumerable<DisplayedAmount> displayed, Action take, string? hiddenItem = null)
    {
        var promises = displayed.ToList();
        player.RemoveSpareCards();
        var before = Count();
        try
        {
            take();
        }
        catch (InvalidOperationException) when (player.Errors.Count > 0)
        {
            faults.Add($"{gift}: its window says {string.Join(", ", promises)}. {player.Errors[0].Split(": ")[^1]}");
            player.Errors.Clear();
            return;
        }
        var received = Count().Select(now => (Names: NamesOf(now.Key), Amount: now.Value - before.GetValueOrDefault(now.Key)))
            .Where(static item => item.Amount != 0).ToList();
        foreach (var promise in promises)
        {
            var amount = received.Where(item => Includes(promise, item.Names)).Sum(static item => item.Amount);
            if (amount < promise.Least || amount > promise.Most)
                faults.Add($"{gift}: its window says {promise}, but the player received {amount:n0}.");
        }
        foreach (var (names, amount) in received)
        {
            if (!names.Contains(hiddenItem) && !promises.Exists(promise => Includes(promise, names)))
                faults.Add($"{gift}: its window doesn't mention {amount:n0} {names[0]}.");
        }

        bool Includes(DisplayedAmount promise, string[] names) => promise.Item == names[0]
            || (names.Contains(promise.Item) && !promises.Exists(other => other.Item == names[0]));
    }

    public void Expect(bool condition, string fault)
    {
        if (!condition)
            faults.Add(fault);
    }

    public void AssertNoFaults() => Assert.True(faults.Count == 0, $"{string.Join('\n', faults)}\n{hint}");

    Dictionary<(ItemKind Kind, int Id), long> Count() =>
        new(player.LoadFreshData().CountBelongings()) { [(ItemKind.None, 0)] = player.ToyMoney };

    static string[] NamesOf((ItemKind Kind, int Id) item)
    {
        if (item.Kind == ItemKind.None)
            return [ToyMoney];
        var name = Common.GetItemName(item.Kind, item.Id);
        if (CardInfo.Of(Tables, (CardType)item.Kind, item.Id) is not { Grade: > 0 } card)
            return [name];
        var grade = TextOf(GradeTextsAndSprites.GetText((int)card.Grade));
        return [name, grade, $"{grade} cards", Cards];
    }
}
