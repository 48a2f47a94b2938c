/// <summary>Finds pages that still show old data after the player has changed something.</summary>
sealed class OutdatedLobbyDataDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Only one in this many possible checks is made, because each opens all pages of the lobby several times.</summary>
    const int OneIn = 100;

    public override bool TakesTime => true;

    public override void AfterAction()
    {
        if (!RestartStateComparer.IsPossible || Session.Connection is not { } line || Session.Monkey.Disk.IsFull
            || Session.Random.Next(OneIn) > 0)
        {
            return;
        }
        line.IsGood = Session.IsCheckRunning = true;
        var differences = OutdatedLobbyPageFinder.FindDifferences(Player);
        line.IsGood = Session.IsCheckRunning = false;
        if (differences.Count > 0)
            Session.Find($"A page is out of date: {differences[0].Split(':')[0]}", string.Join('\n', differences.Take(20)));
    }
}
