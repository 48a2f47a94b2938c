using Swingvale;

/// <summary>The contents of a box, as far as they are known before the box is opened.</summary>
/// <param name="Cards">Number of cards by grade, starting with normal cards.</param>
/// <param name="Bonus">Number of additional cards by grade, as a bonus for the player's league.</param>
public sealed record BoxPreview(string Name, string Picture, int StadiumId, int GoldMin, int GoldMax, int[] Cards, int[] Bonus)
{
    const int MaxShownGrades = 2;

    public int Total => Cards.Sum();

    public int TotalBonus => Bonus.Sum();

    /// <summary>The highest grades of the cards in the box, best first. Contains at most two, and never normal cards.</summary>
    public IReadOnlyList<GradeType> BestGrades =>
    [
        .. Enumerable.Range(1, Cards.Length - 1).Reverse()
            .Where(i => Cards[i] + Bonus[i] > 0)
            .Take(Total - Cards[0] > 0 ? MaxShownGrades : 0)
            .Select(i => GradeType.Normal + i),
    ];

    public static BoxPreview Of(IBoxPreview box) => new(
        NameOf(box.RewardBasicId), PictureOf(box.RewardBasicId), box.StadiumId, box.AcquisitionGoldMin, box.AcquisitionGoldMax,
        [box.NormalGradeCount, box.MinorGradeCount, box.MajorGradeCount, box.AllStarGradeCount, box.LegendGradeCount],
        [
            box.BonusNormalGradeCount, box.BonusMinorGradeCount, box.BonusMajorGradeCount, box.BonusAllStarGradeCount,
            box.BonusLegendGradeCount,
        ]);

    public static BoxPreview Of(ProductInfo chest) => new(
        chest.ProductName ?? "", chest.Picture, chest.StadiumId, chest.AcquisitionGoldMin, chest.AcquisitionGoldMax,
        [
            chest.AcquisitionNormal, chest.AcquisitionMinor, chest.AcquisitionMajor, chest.AcquisitionAllStar,
            chest.AcquisitionLegend,
        ],
        [
            chest.BonusAcquisitionNormal, chest.BonusAcquisitionMinor, chest.BonusAcquisitionMajor, chest.BonusAcquisitionAllStar,
            chest.BonusAcquisitionLegend,
        ]);

    static string NameOf(int boxId) =>
        TextOf(Tables.RewardBasicTable.Item(boxId)?.BoxNameId ?? 0);

    static string PictureOf(int boxId) => Common.GetItemResource(ItemKind.Box, boxId);
}
