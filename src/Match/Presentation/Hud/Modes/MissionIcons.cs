using Swingvale;
using SwingvaleTable;

public static class MissionIcons
{
    static readonly string[] signs = ["q_homerun", "q_distance", "q_critical", "q_cycling", "q_predicted"];

    /// <param name="number">The number of the mission, starting at 1.</param>
    public static string GetIcon(int number) => signs[number - 1];

    public static string GetRewardIcon(Openingmission mission) =>
        Currency.Of((ItemKind)mission.RewardItemType)?.Icon ?? "";
}
