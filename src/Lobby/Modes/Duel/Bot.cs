using Engine;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>A simulated opponent for tests. It sends the same messages as the duel server.</summary>
public sealed class Bot : Component
{
    const float StepTime = 0.6f;

    /// <summary>The right and left limit of the horizontal launch angle, in degrees.</summary>
    const int MostRight = 45, MostLeft = 135;

    /// <summary>Width of each of the field's three sections, in degrees.</summary>
    const int SectionWidth = 30;

    readonly bool[] isCyclings = new bool[3];
    int pitchingBallOffset;

    /// <summary>Settings that determine how well a simulated opponent bats.</summary>
    public sealed record AIData
    {
        /// <summary>The lowest vertical launch angle, in degrees.</summary>
        public required int MinY { get; init; }

        /// <summary>The upper limit of the vertical launch angle, in degrees. Launch angles are always below it.</summary>
        public required int MaxY { get; init; }

        public required HitLevel Critical { get; init; }
        public required HitLevel Perfect { get; init; }
        public required HitLevel Great { get; init; }
        public required HitLevel Good { get; init; }
    }

    /// <summary>The probability and the result of hits of a certain quality, such as perfect hits.</summary>
    /// <param name="Rate">The probability of such a hit, from 0 to 1.</param>
    /// <param name="V">The launch speed of the ball, in metres per second.</param>
    public readonly record struct HitLevel(float Rate, float V, int Score);

    public required PitcherBasic PitcherBasic { get; init; }
    public required IReadOnlyList<PitchingBallData> PitchingBalls { get; init; }
    public required AIData Skill { get; init; }

    /// <summary>Called with each message that the bot sends.</summary>
    public required Action<Protocol> Receiver { get; init; }

    /// <summary>If greater than 0, every pitch is of this ball type, and the bot always misses.</summary>
    public int SpecialBallType { get; set; }

    public HitSpot HitSpot { get; private set; }

    public int BaseScore { get; private set; }

    public int ComboCnt { get; private set; }

    /// <summary>Returns how well the bot hits a ball.</summary>
    /// <param name="random">A random number from 0 to 1. The smaller it is, the better the hit.</param>
    public HitSpot GetHitSpot(float random)
    {
        if (SpecialBallType > 0)
            return HitSpot.Miss;
        foreach (var spot in (ReadOnlySpan<HitSpot>)[HitSpot.CRITICAL, HitSpot.PERFECT, HitSpot.GREAT, HitSpot.GOOD])
        {
            random -= LevelOf(spot).Rate;
            if (random < 0)
                return spot;
        }
        return HitSpot.Miss;
    }

    /// <summary>Returns the section of the field that a launch angle leads to: 0 is on the left, 2 on the right.</summary>
    public static int GetFieldSection(int angle) => (MostLeft - 1 - angle) / SectionWidth;

    protected override void OnStarted() => StartCoroutine(Play());

    IEnumerator<Wait> Play()
    {
        var balls = PitcherBasic.GetBallIds();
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

    /// <summary>
    /// Returns whether a home run is normal or special. It is special if the bot has hit balls to all three sections of the
    /// field since the last special one.
    /// </summary>
    EnemyScreenType TakeResult()
    {
        if (!isCyclings.All(static hit => hit))
            return EnemyScreenType.Homerun;
        Array.Clear(isCyclings);
        return EnemyScreenType.CyclingHR;
    }

    void Swing()
    {
        HitSpot = GetHitSpot(App.Random.NextSingle());
        BaseScore = 0;
        if (HitSpot == HitSpot.Miss)
            return;
        var level = LevelOf(HitSpot);
        var angle = App.Random.Next(MostRight, MostLeft);
        isCyclings[GetFieldSection(angle)] = true;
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

    /// <summary>Returns the ball type of a pitch. The pitch stores it as a position in the ball list, starting at 1.</summary>
    int BallOf(PitchingBallData pitch, List<int> balls) =>
        SpecialBallType > 0 ? SpecialBallType
        : balls.ElementAtOrDefault(pitch.BallType - 1) is > 0 and var ball ? ball
        : balls[0];
}
