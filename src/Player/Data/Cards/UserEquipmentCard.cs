using Swingvale;
using SwingvaleTable;

/// <summary>An equipment card: a bat, a hat, goggles or an accessory.</summary>
public sealed class UserEquipmentCard(int basicId, int level, int count) : UserCardData(CardType.Equipment, basicId, level, count)
{
    public EquipType EquipType => (EquipType)(GetBasic()?.EquipType ?? 0);

    public EquipmentBasic? GetBasic() => Tables.EquipmentBasicTable.Item(BasicId);

    public Equipment? GetCurrentInfo() => InfoAt(Level);

    public Equipment? GetBeforeInfo() => InfoAt(Level - 1);

    public Equipment? GetNextInfo() => InfoAt(Level + 1);

    public override UserEquipmentCard Clone() => new(BasicId, Level, Count);

    public override bool GetUsing(UserBatterCard? batter) =>
        batter is not null && Array.Exists(batter.EquipmentCards, worn => worn?.EquipBasicId == BasicId);

    /// <summary>Returns the next level at which the item's skill is unlocked or improved, or 0 if there is none.</summary>
    public int NextSkillEquipmentLevel()
    {
        var skill = GetCurrentInfo()?.SkillId;
        return FirstLevel(Level + 1, row => row.SkillId != skill);
    }

    /// <summary>Returns the level at which the item's skill is unlocked, or 0 if it has no skill.</summary>
    public int GetSkillOpenLv() => FirstLevel(1, row => row.SkillId > 0);

    Equipment? InfoAt(int level) => Tables.EquipmentTable.Get(BasicId, level);

    int FirstLevel(int from, Func<Equipment, bool> fits)
    {
        if (GetBasic() is not { SkillBasicId: > 0 })
            return 0;
        for (var level = from; level <= GetMaxLevel(); level++)
        {
            if (InfoAt(level) is { } row && fits(row))
                return level;
        }
        return 0;
    }
}
