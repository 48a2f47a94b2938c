using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The data of the signed-in player. It is loaded from the servers at each login. Most later changes are made by the classes in
/// the folder <c>Updates</c>.
/// </summary>
public sealed partial class UserData : BaseSingleton<UserData>
{
    public UserData()
    {
        gold = new(() => WalletChanged?.Invoke());
        gems = new(() => WalletChanged?.Invoke());
        BatterCardNotice = new("bat", nameof(BatterCardNotice), "batterCards", BatterCards, GetCurrentBatterCard);
        EquipmentCardNotice = new("equip", nameof(EquipmentCardNotice), "equipmentCards", EquipmentCards, GetCurrentBatterCard);
        SkillCardNotice = new("skill", nameof(SkillCardNotice), "skillCards", SkillCards, GetCurrentBatterCard);
        BallItemNotice = new(BallItems, () => CurrentBallItemId);
    }

    /// <summary>The account's secret ID, which works like a password.</summary>
    public string AccountId { get; set; } = "";

    /// <summary>The player's ID on the servers. It is also part of the names of local files.</summary>
    public long Suid { get; set; }

    /// <summary>The ID that identifies the player in a match.</summary>
    public long PlayerId { get; internal set; }

    public string NickName { get; set; } = "";

    public int NickNameChangeCount { get; set; }

    /// <summary>The country code, such as "JP", which is also the name of the flag. Empty if the player has no country.</summary>
    public string Country { get; set; } = "";

    public int CountryChangeCount { get; set; }

    /// <summary>The ID of the chosen profile picture, or 0 for none.</summary>
    public int PicId { get; set; }

    /// <summary>The player's photo, or null until it is loaded.</summary>
    public Picture? Photo { get; set; }

    public string DefaultPhotoUrl { get; internal set; } = "";

    public string PhotoUrl => ProfileData.PhotoUrl ?? "";

    /// <summary>The player's profile, with the statistics of all matches.</summary>
    public ProfileInfo ProfileData
    {
        get;
        set
        {
            if (value.PhotoUrl != field.PhotoUrl)
                Photo = null;
            field = value;
        }
    } = new();

    public List<PlayerMail> Mails { get; set; } = [];

    /// <summary>The time until the next mail in the mailbox expires. System mails aren't included.</summary>
    public RemainTime MailRemainTime { get; } = new();

    public ShopNotice ShopNotice { get; } = new();

    public int FriendInviteCount { get; set; }

    public List<FriendInviteReward> FriendInviteRewards { get; set; } = [];

    /// <summary>Whether a reward for invited friends can be collected.</summary>
    public bool IsFriendRewardAble =>
        FriendInviteRewards.Exists(reward => !reward.IsRewarded && reward.FriendCount <= FriendInviteCount);
}
