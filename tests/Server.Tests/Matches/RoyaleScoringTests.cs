using Server;

public class RoyaleScoringTests
{
    [Theory]
    [InlineData(300, new[] { 4900, 4900, 4900, 4900 }, new[] { 5200, 4800, 4800, 4800 })]
    [InlineData(148, new[] { 4900, 4900, 5000, 4800 }, new[] { 5048, 4851, 4951, 4750 })]
    [InlineData(300, new[] { 4900, 40, 7000, 7660 }, new[] { 5200, 0, 6870, 7530 })]
    [InlineData(900, new[] { 9500, 3000, 3500, 3600 }, new[] { 9800, 2900, 3400, 3500 })]
    public void PointsWonByOnePlayer_AreTakenFromTheOthers(int points, int[] before, int[] after)
    {
        var scores = before.ToArray();
        RoyaleScoring.Transfer(scores, winner: 0, points, most: 9800, (_, part) => part);
        Assert.Equal(after, scores);
    }

    /// <summary>A player with the maximum score can't gain points, but still takes them from the last opponent.</summary>
    [Fact]
    public void LastTwoPlayers_StillTakePointsFromEachOther()
    {
        int[] scores = [9800, 0, 9800, 0];
        RoyaleScoring.Transfer(scores, winner: 0, 700, most: 9800, (_, part) => part);
        Assert.Equal([9800, 0, 9100, 0], scores);
        RoyaleScoring.Transfer(scores, winner: 2, 800, most: 9800, (_, part) => part);
        Assert.Equal([9000, 0, 9800, 0], scores);
    }

    /// <summary>If one opponent has too few points, the others lose more. Points saved by a skill have no such effect.</summary>
    [Fact]
    public void PointsSavedByASkill_DoNotIncreaseOtherPlayersLosses()
    {
        int[] scores = [4900, 40, 4900, 4900];
        RoyaleScoring.Transfer(scores, winner: 0, 300, most: 9800, (seat, part) => seat == 1 ? part / 2 : part);
        Assert.Equal([5150, 0, 4795, 4795], scores);
    }

    [Theory]
    [InlineData(new[] { 900, 5000, 5000, 8700 }, new[] { true, true, true }, new[] { 0, 5300, 5300, 9000 })]
    [InlineData(new[] { 900, 5000, 4000, 9700 }, new[] { true, true, true }, new[] { 0, 5400, 4400, 9800 })]
    [InlineData(new[] { 900, 9800, 0, 8900 }, new[] { true, false, false }, new[] { 900, 9800, 0, 8900 })]
    public void PointsOfAPlayerWhoLeaves_AreSharedByTheRemainingPlayers(int[] before, bool[] isIn, int[] after)
    {
        var scores = before.ToArray();
        RoyaleScoring.DistributePoints(scores, leaver: 0, [false, .. isIn], most: 9800);
        Assert.Equal(after, scores);
    }
}
