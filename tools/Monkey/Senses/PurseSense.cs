using Server;

/// <summary>The purse that the game shows differs from the servers' books.</summary>
sealed class PurseSense(Sitting sitting) : Sense(sitting)
{
    /// <summary>Seconds until a match that was left is booked, and the next sign of life has told it.</summary>
    const float Patience = 120;

    /// <summary>Milliseconds of real time.</summary>
    const int LongestNews = 20_000;

    double since = double.MaxValue;

    Wallet? Wallet => Player.Servers.Store.Find(User.Suid)?.Wallet;

    public override void AfterDeed()
    {
        var isAtHome = ControllerManager.Instance.CurrentState == GameState.Lobby && !Place.IsLookingForMatch;
        if (!isAtHome || UIManager.Instance.WaitSign.IsWaiting || Web.IsInDoubt || IsRight())
        {
            since = double.MaxValue;
            return;
        }
        since = Math.Min(since, Sitting.Now);
        // Of a line that was cut, such as with a cup given up, the servers hear in their own time.
        if (Sitting.Now - since < Patience || SpinWait.SpinUntil(IsRight, LongestNews))
            return;
        since = double.MaxValue;
        var (user, wallet) = (User, Wallet!);
        Sitting.Find(
            "The purse differs from the books",
            $"The game shows {user.Gold} gold and {user.Jewel} gems, the servers keep {wallet.AllGold} and {wallet.AllCash}.");
    }

    bool IsRight() => Wallet is not { } wallet || (wallet.AllGold, wallet.AllCash) == (User.Gold, User.Jewel);
}
