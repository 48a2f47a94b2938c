using Server;
using SwingvaleTable;

public class TwoPlayerScoringTests
{
    [Theory]
    [InlineData(4900, 4900, 300, 5200, 4600)]
    [InlineData(9000, 800, 1000, 9800, 0)]
    [InlineData(4900, 4900, -5, 4900, 4900)]
    public void PointsWonByAPlayer_AreTakenFromTheOpponent(int own, int other, int points, int ownAfter, int otherAfter) =>
        Assert.Equal((ownAfter, otherAfter), TwoPlayerScoring.Transfer(own, other, points));

    [Fact]
    public void ProtectiveSkills_ReduceLostPointsButNeverToZero()
    {
        var acted = new List<int>();
        Assert.Equal(700, Left(Card(1, chance: 1, share: 0.3f), Card(2, chance: 0, share: 0.3f)));
        Assert.Equal([1], acted);
        Assert.Equal(200, Left(Card(3, chance: 1, share: 0.6f), Card(4, chance: 1, share: 0.6f)));

        int Left(params Passive[] cards) => TwoPlayerScoring.ProtectPoints(cards, 1000, new Random(1), acted);
    }

    static Passive Card(int id, float chance, float share) => new(
        new Skill { SkillId = id, OperationRatio = chance, EffectValue1 = share },
        new SkillBasic(),
        [new SkillEffect { SkillEffectEmumId = (int)SkillEFBatterType.SEbatter_bf_PointShield }]);
}
