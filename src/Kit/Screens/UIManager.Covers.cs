using Engine;

/// <summary>What lies over all screens for a while.</summary>
public partial class UIManager
{
    SceneObject? disconnect;
    SceneObject? touchCover;

    /// <summary>Shows that the connection is lost and is being sought.</summary>
    public void Disconnect(bool show) => Show(ref disconnect, "UI/Prefabs/LobbyUI/MyLobbyNetwork", show);

    /// <summary>Holds off all touches, unseen, while screens change.</summary>
    public void SetTouchCover(bool cover) => Show(ref touchCover, "UI/Prefabs/TouchCover", cover);

    void Show(ref SceneObject? cover, string path, bool show)
    {
        if (show && !cover.Alive())
            cover = App.Scenes.GetTemplate(path).Create(App.Scenes.ScreenRoot);
        if (cover.Alive())
            cover.SetActive(show);
    }
}
