using Swingvale;
using BoxKind = Swingvale.RewardBoxType;

public class LeagueResultTests
{
    const BoxKind Half = BoxKind.SilverBox;
    const BoxKind Rest = BoxKind.DailyBox;

    [Theory]
    [InlineData(50, 0.2f, 5, 3, BoxKind.GoldBox)]
    [InlineData(50, 0.2f, 5, 4, Rest)]
    [InlineData(50, 0.2f, 5, 10, Rest)]
    [InlineData(50, 0.2f, 5, 11, BoxKind.None)]
    [InlineData(100, 0.2f, 5, 8, Half)]
    [InlineData(100, 0.2f, 5, 9, Rest)]
    [InlineData(100, 0.2f, 5, 21, BoxKind.None)]
    [InlineData(60, 0, 0, 3, BoxKind.GoldBox)]
    [InlineData(60, 0, 0, 4, BoxKind.None)]
    [InlineData(30, 0.2f, 5, 5, Half)]
    [InlineData(30, 0.2f, 5, 6, Rest)]
    [InlineData(30, 0.2f, 5, 13, Rest)]
    [InlineData(30, 0.2f, 5, 14, BoxKind.None)]
    [InlineData(30, 0.2f, 0, 1, BoxKind.None)]
    [InlineData(100, 0.2f, 5, 0, BoxKind.None)]
    public void FinalLeagueRank_DeterminesTheRewardBox(int players, float promotion, int boxLimit, int rank, BoxKind box) =>
        Assert.Equal(box, new LeagueSeasonRules(League(LeagueGrade.Pro1, promotion, demoted: 0, boxLimit), players).GetBox(rank));

    [Theory]
    [InlineData(LeagueGrade.Pro1, 50, 10, LeagueGrade.Pro2)]
    [InlineData(LeagueGrade.Pro1, 50, 11, LeagueGrade.Pro1)]
    [InlineData(LeagueGrade.Pro1, 50, 40, LeagueGrade.Pro1)]
    [InlineData(LeagueGrade.Pro1, 50, 41, LeagueGrade.Single3)]
    [InlineData(LeagueGrade.Pro1, 50, 0, LeagueGrade.Pro1)]
    [InlineData(LeagueGrade.Pro1, 49, 1, LeagueGrade.Pro1)]
    [InlineData(LeagueGrade.Pro1, 49, 49, LeagueGrade.Pro1)]
    [InlineData(LeagueGrade.World3, 50, 1, LeagueGrade.World3)]
    [InlineData(LeagueGrade.Rookie, 50, 50, LeagueGrade.Rookie)]
    public void FinalLeagueRank_DeterminesPromotionOrRelegation(LeagueGrade grade, int players, int rank, LeagueGrade next) =>
        Assert.Equal(
            next, new LeagueSeasonRules(League(grade, promotion: 0.2f, demoted: 0.8f, boxLimit: 5), players).GetNextGrade(rank));

    static SwingvaleTable.LeagueGrade League(LeagueGrade grade, float promotion, float demoted, int boxLimit) => new()
    {
        LeagueGradeType = (int)grade,
        PromotionRatio = promotion,
        DemotedRatio = demoted,
        RewardBoxFinOrUnderLeagueRank = boxLimit,
        RewardBoxType1 = (int)BoxKind.EpicBox,
        RewardBoxType2 = (int)BoxKind.RareBox,
        RewardBoxType3 = (int)BoxKind.GoldBox,
        RewardBoxTypeHalf = (int)Half,
        RewardBoxTypeRest = (int)Rest,
    };
}
