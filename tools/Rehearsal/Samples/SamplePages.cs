using Engine;

/// <summary>The lobby's pages as players see them: over their park, between the bars.</summary>
static class SamplePages
{
    /// <summary>A window of the lobby stands before an empty park.</summary>
    public static bool IsWindowAlone => ControllerManager.Instance.CurrentState == GameState.Lobby
        && Screens.GetCurrentPopup() is { } window && window.Get<WorldCover>() is null
        && App.Current.Scenes.ScreenRoot.GetBelow<BasicBottomUI>() is null;

    static UIManager Screens => UIManager.Instance;

    public static SceneObject Open(LobbyPage page)
    {
        Screens.Create<BasicBottomUI>(UIPanelName.Default, BasicBottomUI.Path)!.Select(page);
        Screens.Create<BasicTopUI>(UIPanelName.Default, BasicTopUI.Path)!.SetProfileVisible(page);
        return Screens.Create(UIPanelName.Default, LobbyPageInfo.Of(page).Path)!;
    }

    public static T Open<T>(LobbyPage page) where T : class => Open(page).GetBelow<T>()!;
}
