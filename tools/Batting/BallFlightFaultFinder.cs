using Engine;

/// <summary>Hits balls in many directions in every ballpark, and prints faults in their flights and the camera views.</summary>
static class BallFlightFaultFinder
{
    const int Step = 2;

    /// <summary>Distance in front of the plate at which a late swing hits the ball, in metres.</summary>
    const float Late = 0.5f;

    /// <summary>Distance in front of the plate at which an early swing hits the ball, in metres.</summary>
    const float Early = 2.8f;

    /// <summary>A right-handed and a left-handed batter, because the scoreboard's side depends on the batter.</summary>
    static readonly string[] batters = ["Pippa", "June"];

    public static int Print()
    {
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.Tables);
        var (balls, faults) = (0, 0);
        foreach (var batter in batters)
        {
            TestDuel.LogIn(batter, GameMode.PVP);
            foreach (var park in BallFlightChecker.All())
            {
                park.Bat(Step, Late);
                park.Bat(Step, Early);
                park.Faults.ForEach(Console.WriteLine);
                (balls, faults) = (balls + park.Balls, faults + park.Faults.Count);
            }
        }
        Console.WriteLine($"{balls} balls, {faults} faults");
        return faults == 0 ? 0 : 1;
    }
}
