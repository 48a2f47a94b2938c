using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// The contents of a reward box. The number of cards is drawn in advance, and the cards themselves when the box is opened.
/// </summary>
sealed class RewardBoxContents
{
    static readonly GradeType[] grades =
        [GradeType.Normal, GradeType.Minor, GradeType.Major, GradeType.Allstar, GradeType.Legend];

    public int StadiumId { get; init; }

    public Dictionary<GradeType, int> Cards { get; set; } = [];

    /// <summary>Number of additional cards that the player gets for their league, by card grade.</summary>
    public Dictionary<GradeType, int> Bonus { get; set; } = [];

    public int GoldMin { get; init; }

    public int GoldMax { get; init; }

    public int Gems { get; init; }

    /// <param name="stadiumId">
    /// The ID of the ballpark that determines the amount of gold and the possible cards. Later ballparks give more gold.
    /// </param>
    internal static RewardBoxContents Draw(RequestContext context, int boxId, int stadiumId)
    {
        var kind = context.Tables.RewardBasicTable.Item(boxId)?.RewardBoxType
            ?? throw new ArgumentException($"There is no box {boxId}.", nameof(boxId));
        var rows = context.Tables.RewardTable.Container
            .Where(row => row.RewardBoxType == kind && context.Random.NextSingle() < row.RatioValue)
            .ToList();
        var gold = rows.Where(row => row.ItemType == (int)ItemKind.Gold).ToList();
        var winGold = context.Tables.BaseballStadiumTable.Get(stadiumId)?.WinGold ?? 0;
        var cards = rows.Where(row => row.GradeType > 0)
            .GroupBy(row => (GradeType)row.GradeType)
            .ToDictionary(grade => grade.Key, grade => grade.Sum(Count));
        var bonus = LeagueService.BonusCards(context);
        return new()
        {
            StadiumId = stadiumId,
            GoldMin = gold.Sum(row => winGold * row.RewardMin / 100),
            GoldMax = gold.Sum(row => winGold * row.RewardMax / 100),
            Gems = rows.Where(row => row.ItemType == (int)ItemKind.Cash).Sum(Count),
            Cards = cards,
            Bonus = cards.ToDictionary(grade => grade.Key, grade => RoundAtRandom(grade.Value * bonus)),
        };

        int Count(Reward row) => context.Random.Next(row.RewardMin, row.RewardMax + 1);

        // Rounds up or down at random. Otherwise, a small bonus would always be rounded to 0 in small boxes.
        int RoundAtRandom(float amount) => (int)(amount + context.Random.NextSingle());
    }

    /// <summary>Copies the number of cards and the range of gold into a response, to show them in advance.</summary>
    internal T FillPreview<T>(T box) where T : IBoxPreview
    {
        box.StadiumId = StadiumId;
        (box.AcquisitionGoldMin, box.AcquisitionGoldMax) = (GoldMin, GoldMax);
        box.NormalGradeCount = Cards.GetValueOrDefault(GradeType.Normal);
        box.MinorGradeCount = Cards.GetValueOrDefault(GradeType.Minor);
        box.MajorGradeCount = Cards.GetValueOrDefault(GradeType.Major);
        box.AllStarGradeCount = Cards.GetValueOrDefault(GradeType.Allstar);
        box.LegendGradeCount = Cards.GetValueOrDefault(GradeType.Legend);
        box.BonusNormalGradeCount = Bonus.GetValueOrDefault(GradeType.Normal);
        box.BonusMinorGradeCount = Bonus.GetValueOrDefault(GradeType.Minor);
        box.BonusMajorGradeCount = Bonus.GetValueOrDefault(GradeType.Major);
        box.BonusAllStarGradeCount = Bonus.GetValueOrDefault(GradeType.Allstar);
        box.BonusLegendGradeCount = Bonus.GetValueOrDefault(GradeType.Legend);
        return box;
    }

    /// <summary>Adds the contents of the box to the player's account, and returns them with the best cards last.</summary>
    internal List<ItemData> Open(RequestContext context)
    {
        var items = new List<ItemData>();
        if (GoldMax > 0)
            items.Add(new() { ItemType = ItemKind.Gold, Count = context.Random.Next(GoldMin, GoldMax + 1) });
        if (Gems > 0)
            items.Add(new() { ItemType = ItemKind.Cash, Count = Gems });
        foreach (var grade in grades)
        {
            items.AddRange(RandomCardDraw.Draw(context, grade, Cards.GetValueOrDefault(grade), StadiumId));
            items.AddRange(RandomCardDraw.Draw(context, grade, Bonus.GetValueOrDefault(grade), StadiumId, isBonus: true));
        }
        return ItemGranter.Give(context, WalletChangeReason.Box, items);
    }
}
