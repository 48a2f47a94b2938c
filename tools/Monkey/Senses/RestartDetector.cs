/// <summary>Sometimes compares the player's data and the home page with those of a newly started game.</summary>
sealed class RestartDetector(GameSession session) : ProblemDetector(session)
{
    const int OneIn = 10;

    public override bool TakesTime => true;

    public override void AfterDeed()
    {
        if (!RestartComparer.IsPossible || Sitting.Monkey.Disk.IsFull
            || (!Sitting.IsComparisonDue && Sitting.Chance.Next(OneIn) > 0))
        {
            return;
        }
        Sitting.IsComparisonDue = false;
        var differences = RestartComparer.FindDifferences(Player);
        if (differences.Count > 0)
        {
            Sitting.Find(
                $"A restart would change the displayed state: {differences[0].Split(':')[0]}", string.Join('\n', differences));
        }
    }
}
