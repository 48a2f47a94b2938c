using Engine;

/// <summary>What lies over all screens for a while.</summary>
public partial class UIManager
{
    SceneObject? disconnect;
    SceneObject? touchCover;

    /// <summary>Shows that the connection is lost and is being sought.</summary>
    public void Disconnect(bool show) => Show(ref disconnect, "UI/Prefabs/LobbyUI/MyLobbyNetwork", show);

    /// <summary>Holds off all touches, unseen, while screens change.</summary>
    /// <param name="seconds">Of real time after which it lets touches through, though the next frame is still to come.</param>
    public void SetTouchCover(bool cover, float seconds = float.PositiveInfinity)
    {
        Show(ref touchCover, "UI/Prefabs/TouchCover", cover);
        if (cover)
            touchCover!.GetBelow<Touchable>()!.EndsAt = App.Time.RealNow + seconds;
    }

    void Show(ref SceneObject? cover, string path, bool show)
    {
        if (show && !cover.Alive())
            cover = App.Scenes.GetTemplate(path).Create(App.Scenes.ScreenRoot);
        if (cover.Alive())
            cover.SetActive(show);
    }
}
