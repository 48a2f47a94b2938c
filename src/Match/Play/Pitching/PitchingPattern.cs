using Swingvale;
using SwingvaleTable;

/// <summary>The queue of pitches, each with a ball and a target cell. Their order depends on the game mode.</summary>
public sealed class PitchingPattern
{
    const int PitchesPerFill = 20;
    const int Cells = 9;
    const int LastCycleLevel = 10;

    readonly Queue<(PitchingBall Ball, int Cell)> pitches = [];
    (PitchingBall Ball, int Speed)? special;

    public void Init()
    {
        pitches.Clear();
        special = null;
    }

    /// <summary>Returns the next pitch without removing it from the queue. Use <see cref="Remove"/> for that.</summary>
    /// <param name="speed">The speed that a skill has set for this pitch, or 0 to let the pitcher choose.</param>
    public (PitchingBall Ball, int Cell) Get(out int speed)
    {
        if (pitches.Count == 0)
            Fill();
        var next = pitches.Peek();
        speed = special?.Speed ?? 0;
        return special is { } forced ? (forced.Ball, next.Cell) : next;
    }

    public void Remove()
    {
        pitches.TryDequeue(out _);
        special = null;
    }

    /// <summary>Replaces the ball of the next pitch, as the effect of an opponent's skill.</summary>
    public void Force(BallBuff buff)
    {
        if (Tables.PitchingBallTable.Item(buff.PitchingBallId) is { } ball)
            special = (ball, buff.BallSpeed);
    }

    void Fill()
    {
        if (Match.Rules.HasPitchCycles)
        {
            var cycle = Tables.ScuffleTimeCycleTable;
            cycle.CurrentLevel = cycle.CurrentLevel >= LastCycleLevel ? 1 : cycle.CurrentLevel + 1;
            foreach (var row in cycle.Container.Where(row => row.ScuffleTimeCycleLevel == cycle.CurrentLevel))
                Add(BallOf(row.BallId), row.StrikeZone);
        }
        else if (Match.Rules.IsTutorial)
        {
            for (var i = 0; i < PitchesPerFill; i++)
                Add(BallOf(1), i == 0 ? 1 : 4);
        }
        else if (Match.PitchingBalls is { Count: > 0 } planned)
        {
            foreach (var pitch in planned)
                Add(BallOf(pitch.BallType), pitch.StrikeZoneId);
        }
        else
        {
            for (var i = 0; i < PitchesPerFill; i++)
            {
                var cell = Match.Random.RandomRange(1, Cells + 1);
                Add(Match.PitchingBallIds[Match.Random.RandomRange(0, Match.PitchingBallIds.Count)], cell);
            }
        }
    }

    /// <summary>Returns the ID of one of the pitcher's balls by its number, which starts at 1.</summary>
    static int BallOf(int number) =>
        Match.PitchingBallIds[number >= 1 && number <= Match.PitchingBallIds.Count ? number - 1 : 0];

    void Add(int ballId, int cell)
    {
        var ball = Tables.PitchingBallTable.Item(ballId)
            ?? throw new InvalidDataException($"The pitcher's ball {ballId} is missing in the tables.");
        pitches.Enqueue((ball, Math.Clamp(cell, 1, Cells)));
    }
}
