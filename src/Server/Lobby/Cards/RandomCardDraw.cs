using Swingvale;

namespace Server;

/// <summary>Draws random cards for boxes and other rewards.</summary>
static class RandomCardDraw
{
    /// <summary>Maximum number of different cards in a draw. Players level up faster with many copies of few cards.</summary>
    const int MaxKinds = 3;

    const int CardsPerKind = 5;

    public static IEnumerable<ItemData> Draw(
        RequestContext context, GradeType grade, int count, int stadiumId, bool isBonus = false)
    {
        if (count <= 0)
            yield break;
        var most = Math.Min(MaxKinds, 1 + (count / CardsPerKind));
        var kinds = context.Random.GetItems(GetPossibleCards(context.Tables, grade, stadiumId), most).Distinct().ToArray();
        for (var i = 0; i < kinds.Length; i++)
        {
            var share = i == kinds.Length - 1 ? count : context.Random.Next(1, count - (kinds.Length - 1 - i) + 1);
            count -= share;
            yield return new() { ItemType = (ItemKind)kinds[i].Type, BesBasicId = kinds[i].Id, Count = share, IsBonus = isBonus };
        }
    }

    /// <summary>
    /// Returns the cards of a grade that can be won in a ballpark. These are the cards of this ballpark and of all earlier ones.
    /// If there are none, these are the cards of the next ballpark that has any.
    /// </summary>
    public static (CardType Type, int Id)[] GetPossibleCards(TableManager tables, GradeType grade, int stadiumId)
    {
        var all = AllCards(tables).Where(card => card.Face.Enable && card.Face.Grade == grade).ToList();
        var parks = tables.BaseballStadiumTable;
        int IndexOf(int id) => parks.GetStadiumIndex(StadiumType.Pvp, id);
        var farthest = Math.Max(IndexOf(stadiumId), all.Min(card => IndexOf(card.Face.StadiumId)));
        return [.. all.Where(card => IndexOf(card.Face.StadiumId) <= farthest).Select(card => (card.Type, card.Id))];
    }

    static IEnumerable<(CardType Type, int Id, CardInfo Face)> AllCards(TableManager tables) =>
        tables.BatterBasicTable.Container.Keys.Select(id => (Type: CardType.Batter, Id: id))
            .Concat(tables.EquipmentBasicTable.Container.Keys.Select(id => (Type: CardType.Equipment, Id: id)))
            .Concat(tables.SkillBasicTable.Container.Keys.Select(id => (Type: CardType.Skill, Id: id)))
            .Select(card => (card.Type, card.Id, CardInfo.Of(tables, card.Type, card.Id)));
}
