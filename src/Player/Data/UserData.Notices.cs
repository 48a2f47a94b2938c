/// <summary>Tracks what the player has already seen.</summary>
public partial class UserData
{
    public UserData()
    {
        BatterCardNotice = new("bat", nameof(BatterCardNotice), "batterCards", BatterCards, GetCurrentBatterCard);
        EquipmentCardNotice = new("equip", nameof(EquipmentCardNotice), "equipmentCards", EquipmentCards, GetCurrentBatterCard);
        SkillCardNotice = new("skill", nameof(SkillCardNotice), "skillCards", SkillCards, GetCurrentBatterCard);
        BallItemNotice = new(BallItems, () => CurrentBallItemId);
    }

    public CardNotice<UserBatterCard> BatterCardNotice { get; }

    public CardNotice<UserEquipmentCard> EquipmentCardNotice { get; }

    public CardNotice<UserSkillCard> SkillCardNotice { get; }

    public BallItemNotice BallItemNotice { get; }

    /// <summary>The number of cards with enough copies for their next level.</summary>
    public int LevelUpCardCount => CountUpgradable(long.MaxValue);

    /// <summary>The number of cards with enough copies for their next level that the player can also afford.</summary>
    public int AffordableCards => CountUpgradable(Gold);

    /// <summary>Returns whether the player owns a card but hasn't looked at it yet.</summary>
    public bool CheckNewItem(UserCardData card) => !card.Lock && card switch
    {
        UserBatterCard batter => BatterCardNotice.CheckNewItem(batter),
        UserEquipmentCard gear => EquipmentCardNotice.CheckNewItem(gear),
        UserSkillCard skill => SkillCardNotice.CheckNewItem(skill),
        _ => false,
    };

    public StadiumNotice StadiumNotice { get; } = new();

    public ShopNotice ShopNotice { get; } = new();

    public BoxNotice BoxNotice { get; } = new();

    public QuestNotice QuestNotice { get; } = new();

    int CountUpgradable(long gold) => BatterCardNotice.GetUpgradeCount(gold) + EquipmentCardNotice.GetUpgradeCount(gold)
        + SkillCardNotice.GetUpgradeCount(gold);
}
