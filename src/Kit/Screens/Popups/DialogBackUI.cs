using Engine;

/// <summary>
/// Makes a dialog that isn't a popup behave like one. While the dialog is open, an invisible popup blocks touches and handles the
/// back key.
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
