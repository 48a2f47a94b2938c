using Swingvale;
using SwingvaleGame;

/// <summary>What a ballpark gives to a player who has won all its trophies.</summary>
public sealed class StadiumRewardData(PvpStadium stadium)
{
    public int StadiumId => stadium.StadiumId;

    public IReadOnlyList<ItemData2> RewardItems { get; } = stadium.RewardItems ?? [];

    public StadiumRewardState RewardState { get; set; } = stadium.RewardState;
}
