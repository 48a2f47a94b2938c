using SwingvaleTable;

public sealed class BatterBasicTable : DictionaryDataBase<BatterBasic, int>
{
    /// <param name="name">The batter's name as used in the names of sprites, such as "June".</param>
    public BatterBasic? FindByName(string name) => First(row => row.BatterResource == "H_" + name);
}

/// <summary>The abilities of batters at each level, and the cost of the level-up.</summary>
public sealed class BatterTable : DictionaryDataBase<Batter, int>
{
    public Batter? Get(int basicId, int level) => First(row => row.BatterBasicId == basicId && row.BatterLevelUpInfo == level);
}

/// <summary>The cards for bats, caps, goggles and accessories.</summary>
public sealed class EquipmentBasicTable : DictionaryDataBase<EquipmentBasic, int>;

/// <summary>The abilities from equipment at each level, and the cost of the level-up.</summary>
public sealed class EquipmentTable : DictionaryDataBase<Equipment, int>
{
    public Equipment? Get(int basicId, int level) =>
        First(row => row.EquipBasicId == basicId && row.EquipCardLevelUpInfo == level);
}

/// <summary>The maximum level of cards by grade, and the gold that players get for cards beyond that level.</summary>
public sealed class CardMaxLevelTable : DictionaryDataBase<CardMaxLevel, int>
{
    public CardMaxLevel? Get(GradeType grade) => First(row => row.GradeType == (int)grade);
}

/// <summary>The equipment of batters for which the player hasn't chosen any.</summary>
public sealed class DefaultEquipmentTable : ListDataBase<DefaultEquipment>
{
    public DefaultEquipment? Get(EquipType type) => First(row => row.EquipType == (int)type);
}
