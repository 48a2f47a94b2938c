using Swingvale;
using SwingvaleTournament;

/// <summary>A ball that flies out of the park though nobody has swung: for those who want to win a match of a cup soon.</summary>
public static class LuckyBall
{
    /// <summary>Seconds from one to the next that the servers believe in.</summary>
    public const float Pause = 4;

    /// <param name="id">Above those of all balls before.</param>
    public static void Bat(TournamentClient client, int id)
    {
        client.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        client.Send(new HittingBallDataQ { X = 90, Y = 40, V = 41, HitSpot = (int)HitSpot.CRITICAL });
        client.Send(new ScoreResultQ { AddScore = 8000, ResultType = (int)EnemyScreenType.Homerun, Id = id });
    }
}
