using SwingvaleTable;

/// <summary>Checks that the reward boxes needed by the game exist, and that no kind of box is empty.</summary>
sealed class RewardBoxesValidator : IContentValidator
{
    const int League = 4;

    static readonly (RewardBoxType Type, int Condition, string Use)[] needed =
    [
        (RewardBoxType.Daily_Box, 1, "the daily gifts"),
        (RewardBoxType.Star_Box, 2, "the stars of duels"),
        (RewardBoxType.BattleStar_Box, 5, "the stars of battle royale"),
    ];

    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Tables;
        foreach (var (type, condition, use) in needed)
        {
            if (tables.RewardBasicTable.Get(type, condition) is null)
                content.ReportTable("RewardBasic", $"There must be a {type} with BoxCondition {condition}, for {use}.");
        }
        foreach (var league in tables.LeagueGradeTable.Container.Values)
        {
            foreach (RewardBoxType type in KindsOf(league))
            {
                if (type <= 0 || tables.RewardBasicTable.Get(type, League) is not null)
                    continue;
                const string file = "content/tables/RewardBasic.json";
                content.Report(league, $"This league gives a {type}, which has no row with BoxCondition {League} in {file}.");
            }
        }
        foreach (var box in tables.RewardBasicTable.Container.Values)
        {
            if (tables.RewardTable.Container.All(reward => reward.RewardBoxType != box.RewardBoxType))
            {
                content.Report(
                    box, $"A {(RewardBoxType)box.RewardBoxType} is empty: add its contents to content/tables/Reward.json.");
            }
        }
    }

    static int[] KindsOf(LeagueGrade league) =>
        [league.RewardBoxType1, league.RewardBoxType2, league.RewardBoxType3, league.RewardBoxTypeHalf, league.RewardBoxTypeRest];
}
