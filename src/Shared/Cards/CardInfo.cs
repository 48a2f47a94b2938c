using Swingvale;

/// <summary>The properties that all kinds of cards have in common.</summary>
/// <param name="Enable">Whether the card is available in the game. The player doesn't necessarily own it.</param>
/// <param name="InfoId">The text ID of the description.</param>
/// <param name="Resource">The name of the card's sprite.</param>
/// <param name="StadiumId">The ID of the card's ballpark. Players can win the card there and in all later ballparks.</param>
/// <param name="Position">The sort key in lists of cards. Cards with a lower value come first.</param>
public readonly record struct CardInfo(
    GradeType Grade, bool Enable, int NameId, int InfoId, string Resource, int StadiumId, int Position)
{
    /// <summary>Used for cards that aren't in the game's tables, for example because the server is newer.</summary>
    public static readonly CardInfo Unknown = new(GradeType.None, false, 0, 0, "", 0, 0);

    public static CardInfo Of(TableManager tables, CardType type, int basicId) => type switch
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
