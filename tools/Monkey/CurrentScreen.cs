/// <summary>Describes where the player is in the active game.</summary>
static class CurrentScreen
{
    static UIManager Screens => UIManager.Instance;

    /// <summary>The current scene or lobby page, and the topmost popup.</summary>
    public static string Name
    {
        get
        {
            var scene = ControllerManager.Instance.CurrentState;
            var page = LobbyController.Current is { } lobby ? $"{lobby.CurrentPage}" : $"{scene}";
            return Screens.GetCurrentPopup() is { } popup ? $"{page}, {popup.Name}" : page;
        }
    }

    /// <summary>Whether a matchmaking screen is open.</summary>
    public static bool IsLookingForMatch => Screens.GetPopupComponent<IMatchmakingScreen>() is not null;

    public static bool WaitsForOthers => Screens.GetCurrentPopup() is { } popup
        && (popup.Get<BattleRoyaleMatchingPopupUI>() is not null || popup.Get<TournamentMatch>() is not null);

    /// <summary>Whether the home page is open, without popups, pending requests or a tutorial.</summary>
    public static bool IsFreeAtHome =>
        LobbyController.Current is { CurrentPage: LobbyPage.Home } && RestartStateComparer.IsPossible;
}
