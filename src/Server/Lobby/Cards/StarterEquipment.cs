using Swingvale;

namespace Server;

/// <summary>The bat, wristband, goggles and cap that all players start with. New batters are equipped with them.</summary>
static class StarterEquipment
{
    /// <summary>Adds the starter equipment that the player doesn't have yet. Accounts of earlier versions may lack it.</summary>
    public static void Give(TableManager tables, CardCollection collection)
    {
        foreach (var gear in tables.DefaultEquipmentTable.Container)
        {
            var slot = gear.EquipType - 1;
            if (collection.StarterGear[slot] == gear.EquipId)
                continue;
            collection.StarterGear[slot] = gear.EquipId;
            var card = collection.Find(CardType.Equipment, gear.EquipId);
            if (card is null)
                collection.Cards.Add(new() { Type = CardType.Equipment, Id = gear.EquipId, Level = 1, Count = 1 });
            else if (!card.IsUsable)
                card.Count = 1;
            foreach (var outfit in collection.Outfits.Values.Where(outfit => outfit.Equipments[slot] == 0))
                outfit.Equipments[slot] = gear.EquipId;
        }
    }
}
