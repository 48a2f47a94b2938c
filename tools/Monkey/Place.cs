/// <summary>Where the running game stands.</summary>
static class Place
{
    static UIManager Screens => UIManager.Instance;

    /// <summary>The scene, and the popup that lies on top.</summary>
    public static string Name
    {
        get
        {
            var scene = ControllerManager.Instance.CurrentState;
            var page = LobbyController.Current is { } lobby ? $"{lobby.CurrentPage}" : $"{scene}";
            return Screens.GetCurrentPopup() is { } popup ? $"{page}, {popup.Name}" : page;
        }
    }

    /// <summary>They have paid already, and hear of it when the match begins.</summary>
    public static bool IsLookingForMatch => Screens.GetPopupComponent<IMatchRoom>() is not null;

    public static bool WaitsForOthers => Screens.GetCurrentPopup() is { } popup
        && (popup.Get<BattleRoyaleMatchingPopupUI>() is not null || popup.Get<TournamentMatch>() is not null);

    /// <summary>On the lobby's first page, with nothing open there.</summary>
    public static bool IsFreeAtHome => LobbyController.Current is { CurrentPage: LobbyPage.Home } && SecondLook.IsPossible;
}
