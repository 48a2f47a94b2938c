using Server;

/// <summary>Checks that the game shows the same amounts of gold and gems as the servers have stored.</summary>
sealed class WrongCurrencyBalanceDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Maximum time until the game receives the result of a match that the player left, in seconds.</summary>
    const float MaxDelay = 120;

    /// <summary>Maximum time until the servers notice a lost connection, in milliseconds of real time.</summary>
    const int MaxNoticeMilliseconds = 20_000;

    double since = double.MaxValue;

    Wallet? Wallet => Player.Servers.Store.Find(User.Suid)?.Wallet;

    public override void AfterAction()
    {
        var isAtHome = ControllerManager.Instance.CurrentState == GameState.Lobby && !CurrentScreen.IsLookingForMatch;
        if (!isAtHome || UIManager.Instance.BusyIndicator.IsWaiting || Web.IsDataOutdated || IsRight())
        {
            since = double.MaxValue;
            return;
        }
        since = Math.Min(since, Session.Now);
        // If the player left a match, such as a cup, the balance may only be right once the servers have noticed the lost
        // connection. This takes real time, so wait for it.
        if (Session.Now - since < MaxDelay || SpinWait.SpinUntil(IsRight, MaxNoticeMilliseconds))
            return;
        since = double.MaxValue;
        var (user, wallet) = (User, Wallet!);
        Session.Find(
            "The displayed balance differs from the servers'",
            $"The game shows {user.Gold} gold and {user.Jewel} gems, the servers keep {wallet.AllGold} and {wallet.AllCash}.");
    }

    bool IsRight() => Wallet is not { } wallet || (wallet.AllGold, wallet.AllCash) == (User.Gold, User.Jewel);
}
