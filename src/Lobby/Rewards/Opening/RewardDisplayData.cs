using System.Globalization;
using Swingvale;

/// <summary>The picture, texts and grade with which an item is shown on the reward screens.</summary>
public readonly record struct RewardDisplayData(string Picture, GradeType Grade, SysMessageType Kind, string Amount)
{
    public bool IsCard => Kind != SysMessageType.Box_Resource_Card;

    /// <summary>The grade for the item's colours. Items without a grade use the blue of <see cref="GradeType.Major"/>.</summary>
    public GradeType ColorGrade => IsCard ? Grade : GradeType.Major;

    public static RewardDisplayData Of(ItemData item) => item.ItemType is ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill
        ? OfCard(item)
        : new(
            Common.GetItemResource(item.ItemType, item.BesBasicId), GradeType.Normal, SysMessageType.Box_Resource_Card,
            item.Count.ToString("n0", CultureInfo.CurrentCulture));

    static RewardDisplayData OfCard(ItemData item)
    {
        var card = CardInfo.Of(Tables, (CardType)item.ItemType, item.BesBasicId);
        var kind = item.ItemType switch
        {
            ItemKind.Batter => SysMessageType.Box_Batter_Card,
            ItemKind.Equipment => SysMessageType.Box_Equipment_Card,
            _ => SysMessageType.Box_Skill_Card,
        };
        var grade = card.Grade == GradeType.None ? GradeType.Normal : card.Grade;
        return new(Common.GetItemResource(item.ItemType, item.BesBasicId), grade, kind, $"×{item.Count}");
    }
}
