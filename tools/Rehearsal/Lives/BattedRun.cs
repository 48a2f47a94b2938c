/// <summary>Simulates a challenge run in which no objects are hit.</summary>
public static class BattedRun
{
    /// <summary>Number of pitches in a run of one minute.</summary>
    const int Pitches = 12;

    /// <returns>The points.</returns>
    public static int Play(BattingSimulator cage, SimulatedBattingSkill hand, GameModifierTable tuning)
    {
        var (points, streak) = (0, 0);
        for (var i = 0; i < Pitches; i++)
        {
            var isHit = cage.Bat(cage.Choose(hand)) && !cage.Ball.IsFoul;
            streak = isHit && cage.Ball.IsHomeRun ? streak + 1 : 0;
            points += isHit ? BallPoints.OfScuffle(cage.Ball, cage.Swing.Spot, streak, cage.Skills.Bonus, tuning).Total() : 0;
        }
        return points;
    }
}
