using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The batters whom the neighbours send, with what they wear. Those who have come far have better cards.</summary>
sealed partial class Neighbours
{
    /// <summary>A card rises with its player, by this many levels for each park.</summary>
    const int LevelsForAPark = 2;

    /// <summary>Lessons, gifts and packages soon bring everybody cards of the second park.</summary>
    const int FirstFinds = 1;

    /// <summary>Another number for each choice that somebody makes.</summary>
    const int PictureChoice = 2, BatterChoice = 3, LevelChoice = 4, GearChoice = 10, SkillChoice = 20;

    /// <summary>What somebody can have, by the last park that they have reached.</summary>
    readonly Lazy<Possessions[]> possessions = new(() => PossessionsByPark(tables));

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

    int BatterOf(long suid) => Choose(suid, BatterChoice, PossessionsOf(suid).Batters);

    int LevelOf(long suid)
    {
        var batter = BatterOf(suid);
        var level = 1 + (ReachOf(suid) * LevelsForAPark) + (int)(Mix(suid + LevelChoice) % 3);
        return Highest(level, reached => tables.BatterTable.Get(batter, reached) is not null);
    }

    /// <summary>Gear is raised after the batter.</summary>
    CardData2 GearOf(long suid, int place, int batterLevel)
    {
        var gear = Choose(suid, GearChoice + place, PossessionsOf(suid).Gear[place]);
        return new()
        {
            BesBasicId = gear,
            Level = Highest(batterLevel - 2, reached => tables.EquipmentTable.Get(gear, reached) is not null),
        };
    }

    /// <summary>One of each kind, as far as somebody has found them by then.</summary>
    CardData2?[] SkillsOf(long suid, int batterLevel)
    {
        var worn = new CardData2?[Outfit.Places];
        foreach (var kind in PossessionsOf(suid).Skills)
        {
            var needed = (kind.Key * LevelsForAPark) + (int)(Mix(suid + SkillChoice - kind.Key) % 2);
            if (batterLevel <= needed)
                continue;
            var skill = Choose(suid, SkillChoice + kind.Key, [.. kind]);
            worn[kind.Key - 1] = new()
            {
                BesBasicId = skill,
                Level = Highest(batterLevel - needed, reached => tables.SkillTable.Get(skill, reached) is not null),
            };
        }
        return worn;
    }

    /// <returns>The level, or the last one that there is before it.</returns>
    static int Highest(int level, Predicate<int> exists)
    {
        while (level > 1 && !exists(level))
            level--;
        return Math.Max(1, level);
    }

    static int Choose(long suid, int choice, int[] cards) => cards[(int)(Mix(suid + choice) / 13 % cards.Length)];

    Possessions PossessionsOf(long suid) => possessions.Value[ReachOf(suid)];

    /// <summary>The last park that somebody has reached. Their trophies may sink, their parks and cards stay.</summary>
    int ReachOf(long suid)
    {
        var strength = WorldDay.StrengthOf(NumberOf(suid));
        return tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).FindLastIndex(
            park => park.StadiumOpenTrophy <= strength);
    }

    static Possessions[] PossessionsByPark(TableManager tables)
    {
        var (parks, first) = (tables.BaseballStadiumTable, NewPlayer.BatterIn(tables));
        return [.. parks.GetStadiumType(StadiumType.Pvp).Select((_, reach) =>
        {
            bool IsFound(int park) => parks.GetStadiumIndex(StadiumType.Pvp, park) <= Math.Max(reach, FirstFinds);
            return new Possessions(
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

    /// <summary>Cards that somebody can have.</summary>
    /// <param name="Batters">Without the one with whom everybody begins: all have moved on to one of their own.</param>
    /// <param name="Gear">By the place on the body.</param>
    /// <param name="Skills">By their kind, from 1 on; each kind has a place of its own.</param>
    sealed record Possessions(int[] Batters, Dictionary<int, int[]> Gear, ILookup<int, int> Skills);
}
