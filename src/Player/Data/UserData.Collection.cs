using Swingvale;

/// <summary>The lists of all cards and balls in the game. Cards that the player doesn't own are locked.</summary>
public partial class UserData
{
    public SortedItemList<UserBatterCard> BatterCards { get; } = new(card => card.BasicId);

    public SortedItemList<UserEquipmentCard> EquipmentCards { get; } = new(card => card.BasicId);

    public SortedItemList<UserSkillCard> SkillCards { get; } = new(card => card.BasicId);

    public SortedItemList<UserBallItem> BallItems { get; } = new(ball => ball.Id);

    public int CurrentBatterCardId { get; set; }

    public int ChallengeBatterCardId { get; set; }

    public int Power => GetCurrentBatterCard()?.Power ?? 0;

    public int Impact => GetCurrentBatterCard()?.Impact ?? 0;

    public int Contact => GetCurrentBatterCard()?.Contact ?? 0;

    /// <summary>The ID of the ball that the player has selected for matches.</summary>
    public int CurrentBallItemId { get; internal set; } = BallItem.Plain;

    public UserBallItem? CurrentBallItem => BallItems.Find(CurrentBallItemId) ?? BallItems.Find(BallItem.Plain);

    public NewCardTracker<UserBatterCard> BatterCardNotice { get; }

    public NewCardTracker<UserEquipmentCard> EquipmentCardNotice { get; }

    public NewCardTracker<UserSkillCard> SkillCardNotice { get; }

    public BallItemNotice BallItemNotice { get; }

    /// <summary>The number of cards with enough copies for their next level.</summary>
    public int LevelUpCount => CountUpgradable(long.MaxValue);

    /// <summary>The number of cards with enough copies for their next level and a price that the player can pay.</summary>
    public int AffordableLevelUpCount => CountUpgradable(Gold);

    internal IEnumerable<UserCardData> AllCards => BatterCards.Concat<UserCardData>(EquipmentCards).Concat(SkillCards);

    public UserBatterCard? GetCurrentBatterCard() => BatterCards.Find(CurrentBatterCardId);

    public List<UserEquipmentCard> GetCurrentEquipmentCards() => FindCards(
        GetCurrentBatterCard()?.EquipmentCards, EquipmentCards, item => item.EquipBasicId);

    public List<UserSkillCard> GetCurrentSkillCards() => FindCards(
        GetCurrentBatterCard()?.SkillCards, SkillCards, skill => skill.SkillBasicId);

    public UserCardData? FindCard(CardType type, int basicId) => type switch
    {
        CardType.Batter => BatterCards.Find(basicId),
        CardType.Equipment => EquipmentCards.Find(basicId),
        CardType.Skill => SkillCards.Find(basicId),
        _ => null,
    };

    // IDs are unique across all kinds of cards.
    internal UserCardData? FindCard(int basicId) => AllCards.FirstOrDefault(card => card.BasicId == basicId);

    /// <summary>Returns whether the player owns a card but has never looked at it or used it.</summary>
    public bool CheckNewItem(UserCardData card) => !card.Lock && card switch
    {
        UserBatterCard batter => BatterCardNotice.CheckNewItem(batter),
        UserEquipmentCard gear => EquipmentCardNotice.CheckNewItem(gear),
        UserSkillCard skill => SkillCardNotice.CheckNewItem(skill),
        _ => false,
    };

    int CountUpgradable(long gold) => BatterCardNotice.GetUpgradeCount(gold) + EquipmentCardNotice.GetUpgradeCount(gold)
        + SkillCardNotice.GetUpgradeCount(gold);

    static List<TCard> FindCards<TRow, TCard>(TRow?[]? slots, SortedItemList<TCard> cards, Func<TRow, int> idOf)
        where TRow : class where TCard : class, IComparable<TCard>
    {
        var found = new List<TCard>();
        foreach (var row in slots ?? [])
        {
            if (row is not null && cards.TryFind(idOf(row), out var card))
                found.Add(card);
        }
        return found;
    }
}
