using Swingvale;
using SwingvaleTable;

/// <summary>What a player has done in one match, as anybody could tell who looked on.</summary>
public sealed record Deeds
{
    public required GameMode Mode { get; init; }

    public required BaseballStadium Park { get; init; }

    /// <summary>All that came, hit or not.</summary>
    public List<SeenBall> Balls { get; } = [];

    /// <summary>Things with something in them that the player's balls have struck.</summary>
    public int Toys { get; set; }

    /// <summary>How often they struck the landmark.</summary>
    public int Landmarks { get; set; }

    public bool IsWon { get; set; }

    public bool IsRematch { get; set; }

    /// <summary>Duels won one after the other, this one among them.</summary>
    public int WonInARow { get; set; }

    public int Stars { get; set; }

    public int Trophies { get; set; }

    /// <summary>The box that the match has brought.</summary>
    public RewardBoxType? Box { get; set; }

    /// <summary>A box that was opened between two matches.</summary>
    public RewardBoxType? OpenedBox { get; set; }

    /// <summary>Cards that were found, by their grade.</summary>
    public IReadOnlyDictionary<GradeType, int> Cards { get; set; } = new Dictionary<GradeType, int>();

    /// <summary>Grades of the batter and of what they wear.</summary>
    public IReadOnlyDictionary<string, GradeType> Worn { get; set; } = new Dictionary<string, GradeType>();

    public IReadOnlyList<int> Skills { get; set; } = [];

    public IEnumerable<SeenBall> Homeruns => Balls.Where(static ball => ball.IsHomerun);

    /// <summary>The most home runs that came one after the other.</summary>
    public int LongestRow => Rows().DefaultIfEmpty().Max();

    /// <summary>Home runs that followed another one.</summary>
    public int InCombos => Rows().Count(static row => row > 1);

    /// <summary>How often home runs have gone to all three thirds of the field.</summary>
    public int Cycles
    {
        get
        {
            var (cycles, thirds) = (0, new HashSet<PredictedHomerunArea>());
            foreach (var ball in Homeruns)
            {
                if (!thirds.Add(ball.Third) || thirds.Count < (int)PredictedHomerunArea.End)
                    continue;
                cycles++;
                thirds.Clear();
            }
            return cycles;
        }
    }

    /// <summary>In feet; 0 without a home run.</summary>
    public int Farthest => (int)Homeruns.Select(static ball => ball.Feet).DefaultIfEmpty().Max();

    /// <summary>After each ball the home runs in a row.</summary>
    IEnumerable<int> Rows()
    {
        var row = 0;
        foreach (var ball in Balls)
            yield return row = ball.IsHomerun ? row + 1 : 0;
    }
}

/// <summary>A ball that came to a player, and what became of it.</summary>
/// <param name="Third">Of the field, for home runs.</param>
/// <param name="Called">Where the batter has announced a home run to.</param>
/// <param name="GoldZone">The third that paid gold, in the challenge.</param>
/// <param name="Bothers">Ink, glue and ice that the batter had to stand.</param>
/// <param name="Helpers">Skills that acted in this turn.</param>
public sealed record SeenBall(
    PitchingBallType Pitch,
    HitSpot Spot,
    bool IsHomerun,
    PredictedHomerunArea Third,
    float Feet,
    PredictedHomerunArea? Called,
    PredictedHomerunArea? GoldZone,
    IReadOnlyList<SkillEFBatterType> Bothers,
    IReadOnlyList<SkillEFBatterType> Helpers)
{
    /// <summary>Nobody has hit it.</summary>
    public static SeenBall Missed { get; } = new(default, HitSpot.Miss, false, PredictedHomerunArea.None, 0, null, null, [], []);
}
