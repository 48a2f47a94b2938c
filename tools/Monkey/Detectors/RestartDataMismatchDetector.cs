/// <summary>Sometimes compares the game's data and its home page with those of a newly started game.</summary>
sealed class RestartDataMismatchDetector(MonkeySession session) : ProblemDetector(session)
{
    const int OneIn = 10;

    public override bool TakesTime => true;

    public override void AfterAction()
    {
        if (!RestartStateComparer.IsPossible || Session.Monkey.Disk.IsFull
            || (!Session.IsComparisonDue && Session.Random.Next(OneIn) > 0))
        {
            return;
        }
        Session.IsComparisonDue = false;
        var differences = RestartStateComparer.FindDifferences(Player);
        if (differences.Count > 0)
        {
            Session.Find(
                $"A restart would change the displayed state: {differences[0].Split(':')[0]}", string.Join('\n', differences));
        }
    }
}
