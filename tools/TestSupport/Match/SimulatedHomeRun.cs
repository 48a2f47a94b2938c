using Swingvale;
using SwingvaleTournament;

/// <summary>Sends a simulated home run to the server, to win cup matches quickly.</summary>
public static class SimulatedHomeRun
{
    /// <summary>Time between two home runs, in seconds. It is long enough for the servers to accept both.</summary>
    public const float Pause = 4;

    /// <param name="id">An ID that is higher than those of all previous balls.</param>
    public static void Bat(TournamentClient client, int id)
    {
        client.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        client.Send(new HittingBallDataQ { X = 90, Y = 40, V = 41, HitSpot = (int)HitSpot.CRITICAL });
        client.Send(new ScoreResultQ { AddScore = 8000, ResultType = (int)EnemyScreenType.Homerun, Id = id });
    }
}
