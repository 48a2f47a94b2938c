using Engine;

/// <summary>The lobby's pages as players see them: over their park, between the bars.</summary>
static class SamplePages
{
    static UIManager Screens => UIManager.Instance;

    public static SceneObject Open(LobbyPage page)
    {
        Screens.Create<BasicBottomUI>(UIPanelName.Default, BasicBottomUI.Path)!.Select(page);
        Screens.Create<BasicTopUI>(UIPanelName.Default, BasicTopUI.Path)!.SetProfileVisible(page);
        return Screens.Create(UIPanelName.Default, LobbyPageInfo.Of(page).Path)!;
    }

    public static T Open<T>(LobbyPage page) where T : class => Open(page).GetBelow<T>()!;
}
