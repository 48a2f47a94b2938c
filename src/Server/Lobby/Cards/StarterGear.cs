using Swingvale;

namespace Server;

/// <summary>
/// The bat, wristband, goggles and cap that all players own from the start. New batters are equipped with them.
/// </summary>
static class StarterGear
{
    /// <summary>
    /// Adds missing starter equipment to a collection. Accounts of earlier versions get theirs when
    /// the player's data is next loaded.
    /// </summary>
    public static void Give(TableManager tables, Collection collection)
    {
        foreach (var gear in tables.DefaultEquipmentTable.Container)
        {
            var place = gear.EquipType - 1;
            if (collection.StarterGear[place] == gear.EquipId)
                continue;
            collection.StarterGear[place] = gear.EquipId;
            var card = collection.Find(CardType.Equipment, gear.EquipId);
            if (card is null)
                collection.Cards.Add(new() { Type = CardType.Equipment, Id = gear.EquipId, Level = 1, Count = 1 });
            else if (!card.IsUsable)
                card.Count = 1;
            foreach (var outfit in collection.Outfits.Values.Where(outfit => outfit.Equipments[place] == 0))
                outfit.Equipments[place] = gear.EquipId;
        }
    }
}
