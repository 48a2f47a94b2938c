using Engine;

/// <summary>
/// Blocks touches behind a dialog that isn't a popup. For this purpose, an invisible popup is open as long as the dialog.
/// </summary>
public sealed class DialogBackUI : Component
{
    SceneObject? back;

    protected override void OnCreated() =>
        back = UIManager.Instance.Create(UIPanelName.Popup, "UI/Prefabs/PopupCover", withBack: false);

    protected override void OnDestroyed()
    {
        if (back.Alive())
            back.Destroy();
    }

    [Template("UI/Prefabs/PopupCover")]
    static SceneObject BuildCover()
    {
        var panel = new Panel("PopupCover");
        panel.TouchBlocker();
        return panel;
    }
}
