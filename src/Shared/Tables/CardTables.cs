using SwingvaleTable;

/// <summary>The batters' cards.</summary>
public sealed class BatterBasicTable : DictionaryDataBase<BatterBasic, int>
{
    /// <param name="name">As pictures carry it, such as "June".</param>
    public BatterBasic? Called(string name) => First(row => row.BatterResource == "H_" + name);
}

/// <summary>A batter's strength at each level, and what the step to that level costs.</summary>
public sealed class BatterTable : DictionaryDataBase<Batter, int>
{
    public Batter? Get(int basicId, int level) => First(row => row.BatterBasicId == basicId && row.BatterLevelUpInfo == level);
}

/// <summary>The cards of bats, caps, goggles and accessories.</summary>
public sealed class EquipmentBasicTable : DictionaryDataBase<EquipmentBasic, int>;

/// <summary>What a piece of gear gives at each level, and what the step to that level costs.</summary>
public sealed class EquipmentTable : DictionaryDataBase<Equipment, int>
{
    public Equipment? Get(int basicId, int level) =>
        First(row => row.EquipBasicId == basicId && row.EquipCardLevelUpInfo == level);
}

/// <summary>The highest level of each grade's cards, and the gold for cards beyond it.</summary>
public sealed class CardMaxLevelTable : DictionaryDataBase<CardMaxLevel, int>
{
    public CardMaxLevel? Get(GradeType grade) => First(row => row.GradeType == (int)grade);
}

/// <summary>The gear that a batter wears when the player has chosen none.</summary>
public sealed class DefaultEquipmentTable : ListDataBase<DefaultEquipment>
{
    public DefaultEquipment? Get(EquipType type) => First(row => row.EquipType == (int)type);
}
