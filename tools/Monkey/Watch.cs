using Engine;
using Server;

/// <summary>Knows where a game stands, and whether its purse is right.</summary>
sealed class Watch(OnlinePlayer game)
{
    /// <summary>How often in a row a purse must be wrong: an answer may still be on its way.</summary>
    const int Patience = 5;

    /// <summary>Milliseconds of real time.</summary>
    const int LongestNews = 20_000;

    int wrong;

    static UIManager Manager => UIManager.Instance;

    /// <summary>The scene, and the popup that lies on top.</summary>
    public string Place
    {
        get
        {
            var scene = ControllerManager.Instance.CurrentState;
            return Manager.GetCurrentPopup() is { } popup ? $"{scene}, {popup.Name}" : $"{scene}";
        }
    }

    /// <summary>Paths of all templates on the screen.</summary>
    public IEnumerable<string> Screens =>
        game.App.Scenes.ScreenRoot.AllBelow<Widget>().Select(widget => widget.Template?.Name).OfType<string>();

    /// <summary>Changes as long as the game goes on in any way.</summary>
    public string Describe()
    {
        var reach = string.Join(' ', Hands.InReach(game.App).Select(touch => Hands.NameOf(touch.Owner)).Distinct());
        var play = game.App.Scenes.Get<InGameController>();
        var pitch = play is { Playing: true } ? play.Mine.PitchingBall.Pitch.Arrive : default;
        return $"{Place}; waits for \"{Manager.WaitSign}\"; {play?.State} {play?.ScoreCount} "
            + $"{pitch} {InGameManager.Instance.PitchingCount} "
            + $"{InGameManager.Instance.OpeningCount}; in reach: {reach}";
    }

    /// <summary>They have paid already, and hear of it when the match begins.</summary>
    static bool IsLookingForMatch => Manager.GetPopupComponent<LobbyBattlePopupUI>() is not null
        || Manager.GetPopupComponent<BattleRoyaleMatchingPopupUI>() is not null
        || Manager.GetPopupComponent<TournamentMatch>() is not null;

    /// <summary>A player who leaves rooms at every chance never sees a match that needs more than one.</summary>
    public static bool WaitsForOthers => Manager.GetCurrentPopup() is { } popup
        && (popup.Get<BattleRoyaleMatchingPopupUI>() is not null || popup.Get<TournamentMatch>() is not null);

    /// <summary>On the lobby's first page, with nothing open there.</summary>
    public static bool IsFreeAtHome => LobbyController.Current is { CurrentPage: LobbyPage.Home } && SecondLook.IsPossible;

    /// <returns>The fault, if there is one.</returns>
    public string? ComparePurse()
    {
        var isAtHome = ControllerManager.Instance.CurrentState == GameState.Lobby && !IsLookingForMatch;
        if (!isAtHome || Manager.WaitSign.IsWaiting || Web.IsInDoubt || IsPurseRight())
        {
            wrong = 0;
            return null;
        }
        // Of a line that was cut, such as with a cup given up, the servers hear in their own time.
        if (++wrong != Patience || SpinWait.SpinUntil(IsPurseRight, LongestNews))
            return null;
        var (user, wallet) = (User, Wallet!);
        return $"The game shows {user.Gold} gold and {user.Jewel} gems, "
            + $"the servers keep {wallet.AllGold} and {wallet.AllCash}.";
    }

    Wallet? Wallet => game.Servers.Store.Find(User.Suid)?.Wallet;

    bool IsPurseRight() => Wallet is not { } wallet
        || (wallet.AllGold, wallet.AllCash) == (User.Gold, User.Jewel);
}
