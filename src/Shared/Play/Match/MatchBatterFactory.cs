using Swingvale;
using SwingvaleTable;

/// <summary>Creates the batter of a match from the card in a player's profile.</summary>
public static class MatchBatterFactory
{
    public static MatchBatter Of(TableManager tables, BatterData2? card)
    {
        if (card is null)
            throw new ArgumentException("A profile in a match needs a batter card.", nameof(card));
        return MatchBatter.Of(tables, card.BesBasicId, card.Level,
            [.. FindCards(card.Equipments, tables.EquipmentTable.Get)],
            FindCards(card.Skills, tables.SkillTable.Get));
    }

    static IEnumerable<T> FindCards<T>(CardData2?[]? cards, Func<int, int, T?> find) where T : class =>
        (cards ?? []).OfType<CardData2>().Select(card => find(card.BesBasicId, card.Level)).OfType<T>();
}
