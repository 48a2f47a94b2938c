sealed class ComputerSleepAction(MonkeySession session) : RandomAction(session)
{
    const int Day = 24;

    public override int Weight => 3;

    public override string Do()
    {
        var hours = Random.Next(4) switch
        {
            0 => Random.Next(5 * Day, 9 * Day),
            1 => Random.Next(25 * Day, 40 * Day),
            _ => Random.Next(1, 30),
        };
        Player.Sleep(TimeSpan.FromHours(hours));
        return $"sleep for {hours} hours";
    }
}

/// <summary>Lets the computer sleep until shortly before the end of a day, a month or any countdown in the game.</summary>
sealed class SkipCountdownAction(MonkeySession session) : RandomAction(session)
{
    const int LongestWait = 50;

    public override int Weight => User.Suid == 0 ? 0 : 6;

    public override string Do()
    {
        var ends = GameCountdownList.Read(Player.App).FindAll(static end => end.Left <= TimeSpan.FromDays(60));
        var (what, left) = ends[Random.Next(ends.Count)];
        var wait = TimeSpan.FromSeconds(Random.Next(1, LongestWait));
        if (left > wait)
            Player.Sleep(left - wait);
        return $"wake up {wait.TotalSeconds} s before the end of {what}";
    }
}

/// <summary>Starts the countdown of a reward box if possible, and then leaves the game open for hours of game time.</summary>
sealed class IdleForHoursAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => CurrentScreen.IsFreeAtHome ? 25 : 0;

    public override string Do()
    {
        var hours = Random.Next(1, 36);
        if (!RewardBoxRequests.IsOneOpening && User.RewardBoxes.Find(static box => box.IsLock) is { } box)
            RewardBoxRequests.Unlock(box, static () => { });
        Player.AdvanceTime(TimeSpan.FromHours(hours));
        UIManager.Instance.GetPopupComponent<AttendancePopup>()?.Owner.Destroy(); // closes the popup with the next day's gift
        Session.IsComparisonDue = true;
        return $"leave the game open for {hours} hours";
    }
}
