/// <summary>Simulates a daily challenge in which no objects are hit.</summary>
public static class SimulatedChallengeRun
{
    /// <summary>Number of pitches in a challenge of one minute.</summary>
    const int Pitches = 12;

    public static int Play(BattingSimulator simulator, BattingAccuracy skill, GameModifierTable tuning)
    {
        var (points, streak) = (0, 0);
        for (var i = 0; i < Pitches; i++)
        {
            var isHit = simulator.PerformSwing(simulator.ChooseSwing(skill)) && !simulator.Ball.IsFoul;
            streak = isHit && simulator.Ball.IsHomeRun ? streak + 1 : 0;
            points += isHit
                ? BallPoints.OfScuffle(simulator.Ball, simulator.Swing.Spot, streak, simulator.Skills.Bonus, tuning).GetTotal()
                : 0;
        }
        return points;
    }
}
