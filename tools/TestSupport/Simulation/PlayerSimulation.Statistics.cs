using Server;
using Swingvale;

/// <summary>Calculates the statistics that the game sends after a match.</summary>
public sealed partial class PlayerSimulation
{
    /// <param name="firstQuest">The mode's quest type for perfect home runs. The enum lists the mode's other types next.</param>
    SwingvaleBattle.GameResultQ Statistics(SimulatedMatch match, QuestType firstQuest)
    {
        var own = match.Balls.Where(ball => ball.Striker == 0).Select(ball => ball.Ball).ToList();
        var homeruns = own.FindAll(static ball => ball.ResultType >= (int)BallResultType.Homerun);
        var perfect = homeruns.Count(static ball => ball.Spot is HitSpot.PERFECT or HitSpot.CRITICAL);
        var critical = homeruns.Count(static ball => ball.Spot == HitSpot.CRITICAL);
        var cycling = homeruns.Count(static ball => ball.ResultType == (int)BallResultType.CyclingHR);
        var (streak, combos, best) = (0, 0, 0);
        foreach (var ball in own)
        {
            streak = homeruns.Contains(ball) ? streak + 1 : 0;
            combos += streak > 1 ? 1 : 0;
            best = Math.Max(best, streak);
        }
        var longest = homeruns.Count > 0 ? 380 + random.Next(60) : 0;
        var counts = new Dictionary<AchievementType, int>
        {
            [AchievementType.TotalAllHomerun] = homeruns.Count,
            [AchievementType.PerfectHomerun] = perfect,
            [AchievementType.CriticalHomerun] = critical,
            [AchievementType.CyclingSuccess] = cycling,
            [AchievementType.ComboCumulative] = combos,
            [AchievementType.DrivingDistance] = longest,
            [AchievementType.ObjectDestroy] = random.Next(3),
            [AchievementType.NoticeHomerun] = random.Next(2),
        };
        for (var type = PitchingBallType.BallType_S_TwoSeamFastball; type <= PitchingBallType.BallType_S_ForkBall; type++)
        {
            counts[AchievementType.TwoSeamFastballHomerun + (type - PitchingBallType.BallType_S_TwoSeamFastball)] =
                homeruns.Count(ball => ball.Pitch.PitchingBallType == (int)type);
        }
        return new()
        {
            HitDistance = longest,
            Combo = best,
            AchievementCounts = counts,
            QuestCounts = new()
            {
                [firstQuest] = perfect,
                [firstQuest + 1] = critical,
                [firstQuest + 3] = cycling,
                [firstQuest + 4] = homeruns.Count,
                [QuestType.AllModePerfectHomerun] = perfect,
                [QuestType.AllModeCriticalHomerun] = critical,
                [QuestType.AllModeHomerun] = homeruns.Count,
                [QuestType.AllModeCyclingHomerun] = cycling,
            },
        };
    }
}
