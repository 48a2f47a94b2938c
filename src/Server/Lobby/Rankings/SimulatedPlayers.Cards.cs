using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The batters and equipment of the simulated players. Stronger players have better cards.</summary>
sealed partial class SimulatedPlayers
{
    /// <summary>Number of levels that a simulated player's batter gains with every unlocked ballpark.</summary>
    const int LevelsPerPark = 2;

    /// <summary>
    /// All simulated players can own the cards of the ballparks up to this index. Real players also get these cards early, from
    /// the tutorial, gifts and packages.
    /// </summary>
    const int BasicCardsPark = 1;

    /// <summary>
    /// Each choice adds its own number to the player's ID before calling <see cref="Hash"/>, to get its own random result.
    /// </summary>
    const int PictureChoice = 2, BatterChoice = 3, LevelChoice = 4, GearChoice = 10, SkillChoice = 20;

    /// <summary>The cards that a player can own, by index of the last ballpark that they have unlocked.</summary>
    readonly Lazy<CardPool[]> cardPools = new(() => CreateCardPools(tables));

    BatterData2 CardOf(long suid)
    {
        var level = LevelOf(suid);
        return new()
        {
            BesBasicId = BatterOf(suid),
            Level = level,
            Equipments = [.. tables.DefaultEquipmentTable.Container.Select(starter => GearOf(suid, starter.EquipType, level))],
            Skills = SkillsOf(suid, level),
        };
    }

    int BatterOf(long suid) => Choose(suid, BatterChoice, CardPoolOf(suid).Batters);

    int LevelOf(long suid)
    {
        var batter = BatterOf(suid);
        var level = 1 + (LastParkOf(suid) * LevelsPerPark) + (int)(Hash(suid + LevelChoice) % 3);
        return GetExistingLevel(level, reached => tables.BatterTable.Get(batter, reached) is not null);
    }

    /// <summary>Returns the equipment in a slot. If possible, its level is two below the batter's.</summary>
    CardData2 GearOf(long suid, int place, int batterLevel)
    {
        var gear = Choose(suid, GearChoice + place, CardPoolOf(suid).Gear[place]);
        return new()
        {
            BesBasicId = gear,
            Level = GetExistingLevel(batterLevel - 2, reached => tables.EquipmentTable.Get(gear, reached) is not null),
        };
    }

    /// <summary>Returns one skill card of each kind. Players with a low-level batter don't have all kinds yet.</summary>
    CardData2?[] SkillsOf(long suid, int batterLevel)
    {
        var equipped = new CardData2?[BatterLoadout.Places];
        foreach (var kind in CardPoolOf(suid).Skills)
        {
            var needed = (kind.Key * LevelsPerPark) + (int)(Hash(suid + SkillChoice - kind.Key) % 2);
            if (batterLevel <= needed)
                continue;
            var skill = Choose(suid, SkillChoice + kind.Key, [.. kind]);
            equipped[kind.Key - 1] = new()
            {
                BesBasicId = skill,
                Level = GetExistingLevel(batterLevel - needed, reached => tables.SkillTable.Get(skill, reached) is not null),
            };
        }
        return equipped;
    }

    /// <summary>Returns the level, or the highest existing level below it.</summary>
    static int GetExistingLevel(int level, Predicate<int> exists)
    {
        while (level > 1 && !exists(level))
            level--;
        return Math.Max(1, level);
    }

    static int Choose(long suid, int choice, int[] cards) => cards[(int)(Hash(suid + choice) / 13 % cards.Length)];

    CardPool CardPoolOf(long suid) => cardPools.Value[LastParkOf(suid)];

    /// <summary>Returns the index of the last ballpark that a player has unlocked.</summary>
    int LastParkOf(long suid)
    {
        var strength = WorldRankingSnapshot.AverageTrophiesOf(GetIndex(suid));
        return tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).FindLastIndex(
            park => park.StadiumOpenTrophy <= strength);
    }

    static CardPool[] CreateCardPools(TableManager tables)
    {
        var (parks, first) = (tables.BaseballStadiumTable, AccountFactory.GetStarterBatter(tables));
        return [.. parks.GetStadiumType(StadiumType.Pvp).Select((_, lastPark) =>
        {
            bool IsFound(int park) => parks.GetStadiumIndex(StadiumType.Pvp, park) <= Math.Max(lastPark, BasicCardsPark);
            return new CardPool(
                [.. tables.BatterBasicTable.Container.Values.OfType<BatterBasic>()
                    .Where(card => card.Enable && card.BatterBasicId != first && IsFound(card.GetPosition))
                    .Select(card => card.BatterBasicId)],
                tables.EquipmentBasicTable.Container.Values.OfType<EquipmentBasic>()
                    .Where(card => card.Enable && IsFound(card.GetPosition))
                    .GroupBy(card => card.EquipType, card => card.EquipBasicId)
                    .ToDictionary(kind => kind.Key, kind => kind.ToArray()),
                tables.SkillBasicTable.Container.Values.OfType<SkillBasic>()
                    .Where(card => card.Enable && IsFound(card.GetPosition))
                    .ToLookup(card => card.SkillGrouptypeId, card => card.SkillBasicId));
        })];
    }

    /// <param name="Batters">The IDs of the available batters, except for the one that all players start with.</param>
    /// <param name="Gear">The IDs of the available equipment, by slot.</param>
    /// <param name="Skills">The IDs of the available skills, by kind. The kinds are numbered from 1 and have a slot each.</param>
    sealed record CardPool(int[] Batters, Dictionary<int, int[]> Gear, ILookup<int, int> Skills);
}
