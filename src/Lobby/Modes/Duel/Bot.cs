using Engine;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>
/// Bats by itself, turn after turn, and reports each step as the server of duels reports an opponent's: a rival for
/// places without a server. Nothing in the game needs it yet.
/// </summary>
public sealed class Bot : Component
{
    const float StepTime = 0.6f;

    /// <summary>Launch angles: the field lies between them, in three bands of equal width.</summary>
    const int MostRight = 45, MostLeft = 135, BandWidth = 30;

    readonly bool[] isCyclings = new bool[3];
    int pitchingBallOffset;

    /// <summary>How well it bats. Rates are shares of all swings; what they leave is missed.</summary>
    public sealed record AIData
    {
        /// <summary>Lowest and highest launch angle, the second one excluded.</summary>
        public required int MinY { get; init; }
        public required int MaxY { get; init; }

        public required HitLevel Critical { get; init; }
        public required HitLevel Perfect { get; init; }
        public required HitLevel Great { get; init; }
        public required HitLevel Good { get; init; }
    }

    /// <param name="V">Launch speed.</param>
    public readonly record struct HitLevel(float Rate, float V, int Score);

    public required PitcherBasic PitcherBasic { get; init; }
    public required IReadOnlyList<PitchingBallData> PitchingBalls { get; init; }
    public required AIData Skill { get; init; }

    /// <summary>Gets every message.</summary>
    public required Action<Protocol> Receiver { get; init; }

    /// <summary>Above 0 every pitch is this ball, and it is never hit.</summary>
    public int SpecialBallType { get; set; }

    public HitSpot HitSpot { get; private set; }

    /// <summary>Points of the current hit.</summary>
    public int BaseScore { get; private set; }

    /// <summary>Hits in a row.</summary>
    public int ComboCnt { get; private set; }

    /// <param name="draw">From 0 to 1.</param>
    public HitSpot SpotOf(float draw)
    {
        if (SpecialBallType > 0)
            return HitSpot.Miss;
        foreach (var spot in (ReadOnlySpan<HitSpot>)[HitSpot.CRITICAL, HitSpot.PERFECT, HitSpot.GREAT, HitSpot.GOOD])
        {
            draw -= LevelOf(spot).Rate;
            if (draw < 0)
                return spot;
        }
        return HitSpot.Miss;
    }

    /// <summary>The third of the field that a launch angle leads to, from the left.</summary>
    public static int BandOf(int angle) => (MostLeft - 1 - angle) / BandWidth;

    protected override void OnStarted() => StartRoutine(Play());

    IEnumerator<Wait> Play()
    {
        var balls = PitcherBasic.BallIds();
        for (; ; pitchingBallOffset = (pitchingBallOffset + 1) % PitchingBalls.Count)
        {
            var pitch = PitchingBalls[pitchingBallOffset];
            Receiver(new TurnStartA());
            yield return Wait.Seconds(StepTime);
            Receiver(new PitchingStartA { BallType = BallOf(pitch, balls), StrikeZoneId = pitch.StrikeZoneId });
            yield return Wait.Seconds(StepTime);
            Receiver(new HittingStartA());
            yield return Wait.Seconds(StepTime);
            Swing();
            yield return Wait.Seconds(StepTime);
            if (HitSpot == HitSpot.Miss)
                ComboCnt = 0;
            else
                Receiver(new ScoreResultA { ResultType = (int)TakeResult() });
            yield return Wait.Seconds(StepTime);
            Receiver(new TurnEndA { IsContinue = true });
            yield return Wait.Seconds(StepTime);
        }
    }

    /// <summary>A ball into each third completes a round, and the next one begins.</summary>
    EnemyScreenType TakeResult()
    {
        if (!isCyclings.All(static hit => hit))
            return EnemyScreenType.Homerun;
        Array.Clear(isCyclings);
        return EnemyScreenType.CyclingHR;
    }

    void Swing()
    {
        HitSpot = SpotOf(App.Random.NextSingle());
        BaseScore = 0;
        if (HitSpot == HitSpot.Miss)
            return;
        var level = LevelOf(HitSpot);
        var angle = App.Random.Next(MostRight, MostLeft);
        isCyclings[BandOf(angle)] = true;
        BaseScore = level.Score;
        ComboCnt++;
        Receiver(
            new HittingBallDataA { X = angle, Y = App.Random.Next(Skill.MinY, Skill.MaxY), V = level.V, HitSpot = (int)HitSpot });
    }

    HitLevel LevelOf(HitSpot spot) => spot switch
    {
        HitSpot.CRITICAL => Skill.Critical,
        HitSpot.PERFECT => Skill.Perfect,
        HitSpot.GREAT => Skill.Great,
        HitSpot.GOOD => Skill.Good,
        _ => default,
    };

    /// <summary>Pitches name a ball by its place in the pitcher's list, from 1. An empty place gives the first.</summary>
    int BallOf(PitchingBallData pitch, List<int> balls) =>
        SpecialBallType > 0 ? SpecialBallType
        : balls.ElementAtOrDefault(pitch.BallType - 1) is > 0 and var ball ? ball
        : balls[0];
}
