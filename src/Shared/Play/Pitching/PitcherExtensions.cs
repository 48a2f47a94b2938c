using Swingvale;
using SwingvaleTable;

public static class PitcherExtensions
{
    const int PitchCount = 20;
    const int CellCount = 9;

    /// <summary>The pitcher's strength as a multiple of the batter's strength.</summary>
    const float Advantage = 1.1f;

    /// <summary>
    /// Returns the IDs of the pitches that a pitcher can throw. <see cref="PitchingBallData.BallType"/> is a position in this
    /// list, starting at 1.
    /// </summary>
    public static List<int> GetBallIds(this PitcherBasic pitcher) =>
    [
        .. new[]
        {
            pitcher.PitchingBallId1, pitcher.PitchingBallId2, pitcher.PitchingBallId3,
            pitcher.PitchingBallId4, pitcher.PitchingBallId5, pitcher.PitchingBallId6,
        }.Where(ball => ball > 0),
    ];

    /// <summary>Returns random pitches for a match, each with a random type and a random cell of the strike zone.</summary>
    public static List<PitchingBallData> DrawPitches(this PitcherBasic pitcher, Random random)
    {
        var balls = pitcher.GetBallIds().Count;
        return
        [
            .. Enumerable.Range(0, PitchCount).Select(_ => new PitchingBallData
            {
                StrikeZoneId = random.Next(CellCount) + 1,
                BallType = random.Next(balls) + 1,
            }),
        ];
    }

    /// <summary>Returns the pitcher's strength for one batter. It is slightly higher than the batter's own strength.</summary>
    public static float CalculatePower(BatterStats batter, GameModifierTable tuning) =>
        batter.CalculationPower(tuning) * Advantage;

    /// <summary>
    /// Returns the pitcher's strength in a match with several batters. It depends on the weakest batter, because a stronger
    /// pitcher would be too difficult for new players.
    /// </summary>
    public static int CalculatePower(IEnumerable<BatterStats> batters, GameModifierTable tuning) =>
        (int)batters.Min(batter => CalculatePower(batter, tuning));

    /// <summary>Selects one of a ballpark's pitchers at random, according to their probabilities.</summary>
    /// <param name="draw">A random number from 0 to 1.</param>
    public static (PitcherBasic Pitcher, int Difficulty) DrawPitcher(this BaseballStadium park, TableManager tables, float draw)
    {
        ReadOnlySpan<(int Id, int Difficulty, float Share)> candidates =
        [
            (park.PitcherId1, park.Pitcher1Difficulty, park.PitcherId1Ratio),
            (park.PitcherId2, park.Pitcher2Difficulty, park.PitcherId2Ratio),
            (park.PitcherId3, park.Pitcher3Difficulty, park.PitcherId3Ratio),
            (park.PitcherId4, park.Pitcher4Difficulty, park.PitcherId4Ratio),
            (park.PitcherId5, park.Pitcher5Difficulty, 1),
        ];
        (PitcherBasic, int)? chosen = null;
        var shares = 0f;
        foreach (var (id, difficulty, share) in candidates)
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
