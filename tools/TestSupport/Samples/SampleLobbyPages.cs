using Engine;

/// <summary>Opens pages of the lobby together with its top bar and bottom bar.</summary>
static class SampleLobbyPages
{
    /// <summary>Whether the lobby shows a popup without a page behind it, and the popup doesn't fill the window.</summary>
    public static bool IsPopupWithoutPage => ControllerManager.Instance.CurrentState == GameState.Lobby
        && Screens.GetCurrentPopup() is { } window && window.Get<BackgroundCameraDisabler>() is null
        && App.Current.Scenes.ScreenRoot.GetInChildren<BasicBottomUI>() is null;

    static UIManager Screens => UIManager.Instance;

    public static SceneObject Open(LobbyPage page)
    {
        Screens.Create<BasicBottomUI>(UIPanelName.Default, BasicBottomUI.Path)!.Select(page);
        Screens.Create<BasicTopUI>(UIPanelName.Default, BasicTopUI.Path)!.SetProfileVisible(page);
        return Screens.Create(UIPanelName.Default, LobbyPageDefinition.Of(page).Path)!;
    }

    public static T Open<T>(LobbyPage page) where T : class => Open(page).GetInChildren<T>()!;
}
