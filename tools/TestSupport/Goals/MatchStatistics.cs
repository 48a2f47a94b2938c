using Swingvale;
using SwingvaleTable;

/// <summary>A player's actions and results in a match, recorded independently of the game's own counts.</summary>
public sealed record MatchStatistics
{
    public required GameMode Mode { get; init; }

    public required BaseballStadium Park { get; init; }

    /// <summary>All pitches, whether they were hit or not.</summary>
    public List<PitchOutcome> Balls { get; } = [];

    /// <summary>Number of objects with a skill or a reward that the player's balls have hit.</summary>
    public int HitObjects { get; set; }

    public int Landmarks { get; set; }

    public bool IsWon { get; set; }

    public bool IsRematch { get; set; }

    /// <summary>Number of duels won in a row, including this one.</summary>
    public int WonInARow { get; set; }

    public int Stars { get; set; }

    public int Trophies { get; set; }

    public RewardBoxType? Box { get; set; }

    /// <summary>The type of the box that was opened, or null if this record isn't about opening a box.</summary>
    public RewardBoxType? OpenedBox { get; set; }

    public IReadOnlyDictionary<GradeType, int> Cards { get; set; } = new Dictionary<GradeType, int>();

    public IReadOnlyDictionary<string, GradeType> EquipmentGrades { get; set; } = new Dictionary<string, GradeType>();

    public IReadOnlyList<int> Skills { get; set; } = [];

    public IEnumerable<PitchOutcome> Homeruns => Balls.Where(static ball => ball.IsHomerun);

    public int LongestCombo => Rows().DefaultIfEmpty().Max();

    /// <summary>Number of home runs that directly followed another home run.</summary>
    public int ComboHomeruns => Rows().Count(static row => row > 1);

    /// <summary>How often home runs have covered all three thirds of the field.</summary>
    public int Cycles
    {
        get
        {
            var (cycles, thirds) = (0, new HashSet<PredictedHomerunArea>());
            foreach (var ball in Homeruns)
            {
                if (!thirds.Add(ball.FieldThird) || thirds.Count < (int)PredictedHomerunArea.End)
                    continue;
                cycles++;
                thirds.Clear();
            }
            return cycles;
        }
    }

    /// <summary>The distance of the longest home run in feet, or 0 if there is none.</summary>
    public int LongestHomerunFeet => (int)Homeruns.Select(static ball => ball.Feet).DefaultIfEmpty().Max();

    /// <summary>For each ball, returns how many home runs in a row the player has hit up to then.</summary>
    IEnumerable<int> Rows()
    {
        var row = 0;
        foreach (var ball in Balls)
            yield return row = ball.IsHomerun ? row + 1 : 0;
    }
}

/// <param name="FieldThird">The third of the field that a home run went to.</param>
/// <param name="Called">The third of the field for which the batter had announced a home run.</param>
/// <param name="GoldZone">The third of the field in which home runs earned gold, if the match was a challenge.</param>
/// <param name="HinderingSkills">The opponent's skills that were hindering the batter: ink, glue and ice.</param>
public sealed record PitchOutcome(
    PitchingBallType Pitch,
    HitSpot Spot,
    bool IsHomerun,
    PredictedHomerunArea FieldThird,
    float Feet,
    PredictedHomerunArea? Called,
    PredictedHomerunArea? GoldZone,
    IReadOnlyList<SkillEFBatterType> HinderingSkills,
    IReadOnlyList<SkillEFBatterType> HelpingSkills)
{
    public static PitchOutcome Missed { get; } =
        new(default, HitSpot.Miss, false, PredictedHomerunArea.None, 0, null, null, [], []);
}
