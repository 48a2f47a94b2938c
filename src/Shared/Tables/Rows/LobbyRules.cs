using MessagePack;

namespace SwingvaleTable;

/// <summary>The lobby's rewards, prices and limits that aren't part of another table.</summary>
[MessagePackObject]
public class LobbyRules
{
    [Key(0)] public int StartGold { get; set; }
    [Key(1)] public int StartGems { get; set; }

    /// <summary>The initial amount of toy money, in cents. It replaces real money in the shop.</summary>
    [Key(28)] public int StartCents { get; set; }

    /// <summary>The amount of toy money that players get on each day on which they visit the shop, in cents.</summary>
    [Key(29)] public int DailyCents { get; set; }

    /// <summary>The maximum amount of toy money that players can save, in cents.</summary>
    [Key(30)] public int MostCents { get; set; }

    /// <summary>The relative probabilities of the reward boxes for a won duel, in the order of the ballpark's boxes.</summary>
    [Key(2)] public float[] BoxPercent { get; set; } = [];

    /// <summary>The probabilities of the card grades in the daily offers, in percent and from the lowest grade.</summary>
    [Key(3)] public float[] CardPercent { get; set; } = [];

    /// <summary>The gold in the special offer for players who can't pay an entrance fee, as a multiple of the fee.</summary>
    [Key(4)] public int RescueDuels { get; set; }
    [Key(5)] public int RescueGoldForAGem { get; set; }
    [Key(6)] public int RescueDiscountPercent { get; set; }

    /// <summary>Number of videos per day that players can watch in the shop for a reward.</summary>
    [Key(7)] public int ShopVideos { get; set; }

    /// <summary>Minimum time between the start of a video and its reward, in seconds.</summary>
    [Key(8)] public int VideoSeconds { get; set; }

    /// <summary>Number of videos per day that players can watch to shorten the countdown of a reward box.</summary>
    [Key(9)] public int BoxVideos { get; set; }

    /// <summary>The time by which a video shortens a box's countdown, in minutes.</summary>
    [Key(10)] public int BoxVideoMinutes { get; set; }

    /// <summary>How long a quest slot stays empty after the reward for its quest is claimed, in minutes.</summary>
    [Key(11)] public int QuestPauseMinutes { get; set; }

    /// <summary>The points that each daily reward adds to the quest box.</summary>
    [Key(12)] public int DailyGiftPoints { get; set; }

    /// <summary>Players who win all trophies of a ballpark get gems: the number of trophies divided by this value.</summary>
    [Key(13)] public int TrophiesForAGem { get; set; }

    /// <summary>The price for starting the Masters Cup in round 2, in gems.</summary>
    [Key(14)] public int MastersSkipGems { get; set; }
    [Key(15)] public int RoyaleBoxStars { get; set; }

    /// <summary>The time after opening a battle royale box until the next one can be filled, in hours.</summary>
    [Key(16)] public int RoyaleBoxHours { get; set; }

    /// <summary>Maximum amount of gold that a player can win in challenges per day.</summary>
    [Key(18)] public int ChallengeGold { get; set; }

    /// <summary>The number of days until a mail expires. Mails from packages don't expire.</summary>
    [Key(19)] public int MailDays { get; set; }

    [Key(20)] public int[] BallPacks { get; set; } = [];

    /// <summary>The discount on each size of ball packs, in percent.</summary>
    [Key(21)] public int[] BallPackPercent { get; set; } = [];

    /// <summary>The minimum and maximum amount of gold in a chest, per gem of its price.</summary>
    [Key(22)] public int[] ChestGold { get; set; } = [];

    /// <summary>The discounts for players from the best countries in the ranking, in percent, best country first.</summary>
    [Key(23)] public int[] NationSalePercent { get; set; } = [];

    [Key(24)] public int NationSaleDays { get; set; }

    /// <summary>Whether players get quests for battle royale.</summary>
    [Key(25)] public bool HasRoyale { get; set; }

    /// <summary>Whether players get quests for the challenge.</summary>
    [Key(26)] public bool HasChallenge { get; set; }

    /// <summary>The gold for 100 points in the challenge, without the bonus for players with many trophies.</summary>
    [Key(17)] public int ChallengeGoldPercent { get; set; }

    /// <summary>The minimum and maximum gold for hitting an object in the challenge. The marked gold zone pays more.</summary>
    [Key(27)] public int[] ChallengeObjectGold { get; set; } = [];
}
