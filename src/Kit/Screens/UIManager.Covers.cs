using Engine;

/// <summary>Overlays that are shown above the screens for a while.</summary>
public partial class UIManager
{
    SceneObject? disconnect;
    SceneObject? touchCover;

    /// <summary>Shows or hides the message that the game is reconnecting.</summary>
    public void Disconnect(bool show) => Show(ref disconnect, "UI/Prefabs/LobbyUI/MyLobbyNetwork", show);

    /// <summary>Adds or removes an invisible overlay that blocks all touches, for example while screens change.</summary>
    /// <param name="seconds">Time until the overlay stops blocking touches, in seconds of real time.</param>
    public void SetTouchCover(bool cover, float seconds = float.PositiveInfinity)
    {
        Show(ref touchCover, "UI/Prefabs/TouchCover", cover);
        if (cover)
            touchCover!.GetInChildren<Touchable>()!.PassesTouchesFrom = App.Time.RealNow + seconds;
    }

    void Show(ref SceneObject? cover, string path, bool show)
    {
        if (show && !cover.Alive())
            cover = App.Scenes.GetTemplate(path).Create(App.Scenes.ScreenRoot);
        if (cover.Alive())
            cover.SetActive(show);
    }
}
