using Swingvale;
using SwingvaleTable;

public static class Pitchers
{
    const int Series = 20;
    const int Cells = 9;

    /// <summary>How much stronger a pitcher is than those who bat, so that a friendlier one helps each of them.</summary>
    const float Advantage = 1.1f;

    /// <summary>A pitcher's balls in their order; match servers number them from 1.</summary>
    public static List<int> BallIds(this PitcherBasic pitcher) =>
    [
        .. new[]
        {
            pitcher.PitchingBallId1, pitcher.PitchingBallId2, pitcher.PitchingBallId3,
            pitcher.PitchingBallId4, pitcher.PitchingBallId5, pitcher.PitchingBallId6,
        }.Where(ball => ball > 0),
    ];

    /// <summary>The pitches of a match, as servers name them: any of the pitcher's balls, anywhere in the strike zone.</summary>
    public static List<PitchingBallData> DrawPitches(this PitcherBasic pitcher, Random random)
    {
        var balls = pitcher.BallIds().Count;
        return
        [
            .. Enumerable.Range(0, Series).Select(_ => new PitchingBallData
            {
                StrikeZoneId = random.Next(Cells) + 1,
                BallType = random.Next(balls) + 1,
            }),
        ];
    }

    /// <summary>The pitcher's power for somebody who bats alone. It slows the hits of all who are weaker.</summary>
    public static float PowerAgainst(BatterStats batter, GameModifierTable tuning) => batter.CalculationPower(tuning) * Advantage;

    /// <summary>
    /// The pitcher's power in a match of these batters: that for the weakest. More would take half of the home runs from a
    /// newcomer who plays with an old friend, and none from the friend.
    /// </summary>
    public static int PowerAgainst(IEnumerable<BatterStats> batters, GameModifierTable tuning) =>
        (int)batters.Min(batter => PowerAgainst(batter, tuning));

    /// <summary>One of a park's five pitchers, by their shares; the last one takes what the others leave.</summary>
    /// <param name="draw">From 0 to 1.</param>
    public static (PitcherBasic Pitcher, int Difficulty) DrawPitcher(this BaseballStadium park, TableManager tables, float draw)
    {
        ReadOnlySpan<(int Id, int Difficulty, float Share)> choice =
        [
            (park.PitcherId1, park.Pitcher1Difficulty, park.PitcherId1Ratio),
            (park.PitcherId2, park.Pitcher2Difficulty, park.PitcherId2Ratio),
            (park.PitcherId3, park.Pitcher3Difficulty, park.PitcherId3Ratio),
            (park.PitcherId4, park.Pitcher4Difficulty, park.PitcherId4Ratio),
            (park.PitcherId5, park.Pitcher5Difficulty, 1),
        ];
        (PitcherBasic, int)? chosen = null;
        var shares = 0f;
        foreach (var (id, difficulty, share) in choice)
        {
            if (tables.PitcherBasicTable.Item(id) is not { } pitcher)
                continue;
            chosen = (pitcher, difficulty);
            if (InGameRandom.CheckRateGroup(share, draw, ref shares))
                break;
        }
        return chosen ?? throw new InvalidDataException($"Ballpark {park.StadiumId} has no pitcher: give it one in its table.");
    }
}
