using Swingvale;

/// <summary>What a card shows, of whatever kind it is.</summary>
/// <param name="Enable">The game knows the card; the player may still not have it.</param>
/// <param name="NameId">Its name among the texts.</param>
/// <param name="InfoId">Its description among the texts.</param>
/// <param name="Resource">Its picture among the cards' pictures.</param>
/// <param name="StadiumId">The ballpark where it is won.</param>
/// <param name="Position">Its place in lists.</param>
public readonly record struct CardFace(
    GradeType Grade, bool Enable, int NameId, int InfoId, string Resource, int StadiumId, int Position)
{
    /// <summary>For a card that a newer server knows and this game doesn't.</summary>
    public static readonly CardFace Unknown = new(GradeType.None, false, 0, 0, "", 0, 0);

    public static CardFace Of(TableManager tables, CardType type, int basicId) => type switch
    {
        CardType.Batter when tables.BatterBasicTable.Item(basicId) is { } card => new(
            (GradeType)card.GradeType, card.Enable, card.BatterNameId, card.BatterInfoId,
            $"Thu_{card.BatterResource}_L", card.GetPosition, card.BatterUiposition),
        CardType.Equipment when tables.EquipmentBasicTable.Item(basicId) is { } card => new(
            (GradeType)card.GradeType, card.Enable, card.EquipNameId, card.EquipInfoId,
            $"Thu_{card.EquipResource}_L", card.GetPosition, card.EquipUiposition),
        CardType.Skill when tables.SkillBasicTable.Item(basicId) is { } card => new(
            (GradeType)card.GradeType, card.Enable, card.SkillNameId, card.SkillInfoId,
            $"{card.SkillIcon}_L", card.GetPosition, card.SkillUiposition),
        _ => Unknown,
    };
}
