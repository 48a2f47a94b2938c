using Swingvale;
using SwingvaleTournament;

/// <summary>A ball that flies out of the park though nobody has swung: for those who want to win a match of a cup soon.</summary>
public static class LuckyBall
{
    /// <summary>Seconds that the servers take for a ball's way before they believe its points.</summary>
    public const float Flight = 3;

    public static void Hit(TournamentClient client)
    {
        client.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        client.Send(new HittingBallDataQ { X = 90, Y = 40, V = 41 });
    }

    /// <param name="id">Above those of all balls before.</param>
    public static void Score(TournamentClient client, int id) =>
        client.Send(new ScoreResultQ { AddScore = 8000, ResultType = (int)EnemyScreenType.Homerun, Id = id });
}
