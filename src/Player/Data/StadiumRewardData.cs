using Swingvale;
using SwingvaleGame;

/// <summary>The reward for winning all the trophies of a ballpark.</summary>
public sealed class StadiumRewardData(PvpStadium stadium)
{
    public int StadiumId => stadium.StadiumId;

    public IReadOnlyList<ItemData2> RewardItems { get; } = stadium.RewardItems ?? [];

    public StadiumRewardState RewardState { get; set; } = stadium.RewardState;
}
