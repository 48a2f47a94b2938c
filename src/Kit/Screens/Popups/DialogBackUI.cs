using Engine;

/// <summary>
/// Lets a dialog that is no popup count as one while it is there: an unseen cover stands in the stack for it, which holds off
/// touches and takes the back key. Nothing in the game needs it yet.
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
        panel.Cover();
        return panel;
    }
}
