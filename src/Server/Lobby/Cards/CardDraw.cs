using Swingvale;

namespace Server;

/// <summary>Draws random cards for boxes and card packs.</summary>
static class CardDraw
{
    /// <summary>Maximum number of different cards in a draw. Players level up faster with many copies of few cards.</summary>
    const int MostKinds = 3;

    const int CardsAKind = 5;

    /// <summary>
    /// Draws cards of a grade that are available up to a certain ballpark. If there are none, cards from the
    /// grade's first ballpark are used.
    /// </summary>
    public static IEnumerable<ItemData> Draw(
        RequestContext visit, GradeType grade, int count, int stadiumId, bool isBonus = false)
    {
        if (count <= 0)
            yield break;
        var most = Math.Min(MostKinds, 1 + (count / CardsAKind));
        var kinds = visit.Random.GetItems(Choice(visit.Tables, grade, stadiumId), most).Distinct().ToArray();
        for (var i = 0; i < kinds.Length; i++)
        {
            var share = i == kinds.Length - 1 ? count : visit.Random.Next(1, count - (kinds.Length - 1 - i) + 1);
            count -= share;
            yield return new() { ItemType = (ItemKind)kinds[i].Type, BesBasicId = kinds[i].Id, Count = share, IsBonus = isBonus };
        }
    }

    /// <summary>Returns all cards that a draw can contain.</summary>
    public static (CardType Type, int Id)[] Choice(TableManager tables, GradeType grade, int stadiumId)
    {
        var all = AllCards(tables).Where(card => card.Face.Enable && card.Face.Grade == grade).ToList();
        var parks = tables.BaseballStadiumTable;
        int PlaceOf(int id) => parks.GetStadiumIndex(StadiumType.Pvp, id);
        var farthest = Math.Max(PlaceOf(stadiumId), all.Min(card => PlaceOf(card.Face.StadiumId)));
        return [.. all.Where(card => PlaceOf(card.Face.StadiumId) <= farthest).Select(card => (card.Type, card.Id))];
    }

    static IEnumerable<(CardType Type, int Id, CardInfo Face)> AllCards(TableManager tables) =>
        tables.BatterBasicTable.Container.Keys.Select(id => (CardType.Batter, id))
            .Concat(tables.EquipmentBasicTable.Container.Keys.Select(id => (CardType.Equipment, id)))
            .Concat(tables.SkillBasicTable.Container.Keys.Select(id => (CardType.Skill, id)))
            .Select(card => (card.Item1, card.id, CardInfo.Of(tables, card.Item1, card.id)));
}
