/// <summary>What the player has looked at already.</summary>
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

    /// <summary>Cards that have enough spare ones for their next level.</summary>
    public int RisingCards =>
        BatterCardNotice.GetUpgradeCount() + EquipmentCardNotice.GetUpgradeCount() + SkillCardNotice.GetUpgradeCount();

    /// <summary>The player has the card, and has not looked at it yet.</summary>
    public bool CheckNewItem(UserCardData card) => !card.Lock && card switch
    {
        UserBatterCard batter => BatterCardNotice.CheckNewItem(batter),
        UserEquipmentCard gear => EquipmentCardNotice.CheckNewItem(gear),
        UserSkillCard skill => SkillCardNotice.CheckNewItem(skill),
        _ => false,
    };

    public StadiumNotice StadiumNotice { get; } = new();

    public ShopNotice ShopNotice { get; } = new();
}
