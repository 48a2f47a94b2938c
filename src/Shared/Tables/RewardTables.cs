using SwingvaleTable;

/// <summary>The reward boxes: looks, opening time and price.</summary>
public sealed class RewardBasicTable : DictionaryDataBase<RewardBasic, int>
{
    /// <summary>The box of a kind for an occasion; each place that gives boxes has its own condition number.</summary>
    public RewardBasic? Get(RewardBoxType type, int condition) =>
        First(row => row.RewardBoxType == (int)type && row.BoxCondition == condition);
}

/// <summary>What the boxes hold. Only the server reads it.</summary>
public sealed class RewardTable : ListDataBase<Reward>;

/// <summary>The values of the booster roulette.</summary>
public sealed class RouletteRewardTable : ListDataBase<RouletteReward>
{
    public List<RouletteReward> Get(int type) => Container.FindAll(row => row?.RewardType == type);

    /// <summary>Nothing in the game needs a single one yet.</summary>
    public RouletteReward? Get(int type, int id) => First(row => row.RewardType == type && row.Id == id);
}
