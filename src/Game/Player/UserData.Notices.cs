/// <summary>What the player has looked at already.</summary>
public partial class UserData
{
    public UserData()
    {
        BatterCardNotice = new("bat", BatterCards);
        EquipmentCardNotice = new("equip", EquipmentCards);
        SkillCardNotice = new("skill", SkillCards);
        BallItemNotice = new(BallItems);
    }

    public CardNotice<UserBatterCard> BatterCardNotice { get; }

    public CardNotice<UserEquipmentCard> EquipmentCardNotice { get; }

    public CardNotice<UserSkillCard> SkillCardNotice { get; }

    public BallItemNotice BallItemNotice { get; }

    public StadiumNotice StadiumNotice { get; } = new();
}
