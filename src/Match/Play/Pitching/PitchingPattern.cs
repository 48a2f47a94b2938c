using Swingvale;
using SwingvaleTable;

/// <summary>The pitches to come: ball and cell of the strike zone, in an order that is a matter of the game mode.</summary>
public sealed class PitchingPattern
{
    const int Series = 20;
    const int Cells = 9;
    const int LastCycleLevel = 10;

    readonly Queue<(PitchingBall Ball, int Cell)> pitches = [];
    (PitchingBall Ball, int Speed)? special;

    public void Init()
    {
        pitches.Clear();
        special = null;
    }

    /// <summary>The next pitch. It stays the next one until <see cref="Remove"/>.</summary>
    /// <param name="speed">The speed that a skill gives it; 0 leaves it to the pitcher.</param>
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

    /// <summary>A skill of the opponent changes the next pitch.</summary>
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
        else if (Match.Rules.IsTaught)
        {
            for (var i = 0; i < Series; i++)
                Add(BallOf(1), i == 0 ? 1 : 4);
        }
        else if (Match.PitchingBalls is { Count: > 0 } wanted)
        {
            foreach (var pitch in wanted)
                Add(BallOf(pitch.BallType), pitch.StrikeZoneId);
        }
        else
        {
            for (var i = 0; i < Series; i++)
            {
                var cell = Match.Random.RandomRange(1, Cells + 1);
                Add(Match.PitchingBallIds[Match.Random.RandomRange(0, Match.PitchingBallIds.Count)], cell);
            }
        }
    }

    /// <summary>What servers and tables call the pitcher's first ball, second ball and so on.</summary>
    static int BallOf(int number) =>
        Match.PitchingBallIds[number >= 1 && number <= Match.PitchingBallIds.Count ? number - 1 : 0];

    void Add(int ballId, int cell)
    {
        var ball = Tables.PitchingBallTable.Item(ballId)
            ?? throw new InvalidDataException($"The pitcher throws ball {ballId}, which stands in no table.");
        pitches.Enqueue((ball, Math.Clamp(cell, 1, Cells)));
    }
}
