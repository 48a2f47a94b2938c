using SwingvaleTable;

/// <summary>The reward boxes, with their names, countdowns and prices.</summary>
public sealed class RewardBasicTable : DictionaryDataBase<RewardBasic, int>
{
    /// <summary>Returns the box of a type for an occasion, such as the end of a league season.</summary>
    public RewardBasic? Get(RewardBoxType type, int condition) =>
        First(row => row.RewardBoxType == (int)type && row.BoxCondition == condition);
}

/// <summary>The contents of the reward boxes. Only the server uses them.</summary>
public sealed class RewardTable : ListDataBase<Reward>;

/// <summary>The values on the reels of the booster roulette.</summary>
public sealed class RouletteRewardTable : ListDataBase<RouletteReward>
{
    public List<RouletteReward> Get(int type) => Container.FindAll(row => row?.RewardType == type);

    public RouletteReward? Get(int type, int id) => First(row => row.RewardType == type && row.Id == id);
}
