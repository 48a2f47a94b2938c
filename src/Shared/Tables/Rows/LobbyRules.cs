using MessagePack;

namespace SwingvaleTable;

/// <summary>What the lobby gives, charges and allows, where no other table says it.</summary>
[MessagePackObject]
public class LobbyRules
{
    [Key(0)] public int StartGold { get; set; }
    [Key(1)] public int StartGems { get; set; }

    /// <summary>Toy money: in a new player's piggy bank, what each day adds, and the most that it holds.</summary>
    [Key(28)] public int StartCents { get; set; }
    [Key(29)] public int DailyCents { get; set; }
    [Key(30)] public int MostCents { get; set; }

    /// <summary>How often each kind of box drops, in the order of a ballpark's boxes.</summary>
    [Key(2)] public float[] BoxPercent { get; set; } = [];

    /// <summary>How often a grade is among the day's cards, from the plainest on.</summary>
    [Key(3)] public float[] CardPercent { get; set; } = [];

    /// <summary>The entrance fees that the offer to a player without gold covers.</summary>
    [Key(4)] public int RescueDuels { get; set; }
    [Key(5)] public int RescueGoldForAGem { get; set; }
    [Key(6)] public int RescueDiscountPercent { get; set; }

    /// <summary>Videos a day.</summary>
    [Key(7)] public int ShopVideos { get; set; }

    /// <summary>A video pays nothing before.</summary>
    [Key(8)] public int VideoSeconds { get; set; }

    /// <summary>Videos a day.</summary>
    [Key(9)] public int BoxVideos { get; set; }

    /// <summary>What a video takes off a box's time.</summary>
    [Key(10)] public int BoxVideoMinutes { get; set; }

    /// <summary>How long a finished quest's place stays empty.</summary>
    [Key(11)] public int QuestPauseMinutes { get; set; }

    /// <summary>For the quests' box, with each gift of the day.</summary>
    [Key(12)] public int DailyGiftPoints { get; set; }

    /// <summary>A ballpark whose trophies are all won brings a gem for so many of them.</summary>
    [Key(13)] public int TrophiesForAGem { get; set; }

    /// <summary>Gems for starting the masters' cup in its second round.</summary>
    [Key(14)] public int MastersSkipGems { get; set; }
    [Key(15)] public int RoyaleBoxStars { get; set; }

    /// <summary>From one box to the next.</summary>
    [Key(16)] public int RoyaleBoxHours { get; set; }

    /// <summary>The most gold that a day's runs bring.</summary>
    [Key(18)] public int ChallengeGold { get; set; }

    /// <summary>For mails that nobody has paid for.</summary>
    [Key(19)] public int MailDays { get; set; }

    /// <summary>Sizes in which the shop sells balls, and the percent that each takes off.</summary>
    [Key(20)] public int[] BallPacks { get; set; } = [];
    [Key(21)] public int[] BallPackPercent { get; set; } = [];

    /// <summary>Gold in a box of the shop, at least and at most, for each gem that it costs.</summary>
    [Key(22)] public int[] ChestGold { get; set; } = [];

    /// <summary>Percent off for players of the best countries, from the first on, and for how many days.</summary>
    [Key(23)] public int[] NationSalePercent { get; set; } = [];
    [Key(24)] public int NationSaleDays { get; set; }

    /// <summary>Quests ask for these modes only where they are served.</summary>
    [Key(25)] public bool HasRoyale { get; set; }
    [Key(26)] public bool HasChallenge { get; set; }

    /// <summary>Gold that a hundred points of the challenge bring, before the bonus.</summary>
    [Key(17)] public int ChallengeGoldPercent { get; set; }

    /// <summary>Gold in an object of the challenge, at least and at most.</summary>
    [Key(27)] public int[] ChallengeObjectGold { get; set; } = [];
}
