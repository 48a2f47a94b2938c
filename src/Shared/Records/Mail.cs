using MessagePack;

namespace Swingvale;

public enum MailTitle
{
    HandWriting = 0,
    RegularMaintReward = 1,
    UnexpectedMaintReward = 2,
    UnpaidReward = 3,
    ShopPurchase = 4,
    Event = 5,
    GlobalRankReward = 6,
    Package = 7,
    MaxTrophyReward = 8,
    End = 9,
}

public enum MailBoxTab { None, Normal, System, End }

[MessagePackObject]
public class PlayerMail
{
    [Key(0)] public long Seq { get; set; }
    [Key(1)] public MailBoxTab MailBoxTab { get; set; }
    [Key(2)] public MailTitle MailTitle { get; set; }
    [Key(3)] public string? Title { get; set; } // only used if MailTitle is HandWriting or Package
    [Key(4)] public ItemType ItemType { get; set; }
    [Key(5)] public int ItemId { get; set; }
    [Key(6)] public int ItemCount { get; set; }
    [Key(7)] public TimeSpan RemainingTime { get; set; } // time until the mail expires. Not used for mails in the tab System
}
