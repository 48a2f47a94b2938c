/// <summary>Finds pages that still show old data after the player has changed something.</summary>
sealed class OutdatedPageDetector(GameSession session) : ProblemDetector(session)
{
    /// <summary>The check is made after one in this many actions, because it takes a minute.</summary>
    const int OneIn = 100;

    public override bool TakesTime => true;

    public override void AfterDeed()
    {
        if (!RestartComparer.IsPossible || Sitting.Line is not { } line || Sitting.Monkey.Disk.IsFull
            || Sitting.Chance.Next(OneIn) > 0)
        {
            return;
        }
        line.IsGood = Sitting.IsCheckRunning = true;
        var differences = OutdatedPageFinder.FindDifferences(Player);
        line.IsGood = Sitting.IsCheckRunning = false;
        if (differences.Count > 0)
            Sitting.Find($"A page is out of date: {differences[0].Split(':')[0]}", string.Join('\n', differences.Take(20)));
    }
}
