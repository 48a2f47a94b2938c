using Engine;

/// <summary>Bats a fine grid of balls into every park, for both hands, and prints what went wrong there.</summary>
static class ParkFaults
{
    const int Step = 2;

    /// <summary>Where late and early swings meet the ball, in metres before the plate.</summary>
    const float Late = 0.5f, Early = 2.8f;

    /// <summary>The scoreboard and those who cheer have changed sides for a left-hander.</summary>
    static readonly string[] batters = ["Pippa", "June"];

    /// <returns>The program's exit code.</returns>
    public static int Print()
    {
        using var game = new TestGame(new Surroundings { Assets = GameFiles.Assets }, GameFiles.Tables);
        var (balls, faults) = (0, 0);
        foreach (var batter in batters)
        {
            StagedDuel.LogIn(batter, GameMode.PVP);
            foreach (var park in ParkRange.All())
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
