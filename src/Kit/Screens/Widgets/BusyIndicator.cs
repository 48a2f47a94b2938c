using System.Numerics;
using Engine;

/// <summary>
/// Shows that the game is waiting, and blocks touches in the meantime. Several waits can be active at once. A wait that belongs
/// to a screen ends when the screen is hidden.
/// </summary>
public sealed class BusyIndicator : Component
{
    const string Path = "UI/Prefabs/Indicator";

    /// <summary>Position on the title screen, in the lower right corner, where it doesn't cover the title picture.</summary>
    const float TitleFromRight = 80, TitleY = -370;

    readonly List<(object Key, Component? Screen)> waits = [];
    SceneObject? indicator;

    public bool IsWaiting => waits.Count > 0;

    /// <summary>Lists the active waits, to help debug an indicator that never disappears.</summary>
    public override string ToString() => string.Join(", ", waits.Select(wait => wait.Key.GetType().Name));

    /// <summary>Starts a wait that belongs to a screen. It ends when the screen is hidden, at the latest.</summary>
    public void Begin(Component screen) => Begin(screen, screen);

    /// <summary>Starts a wait. If the same wait is already active, nothing changes.</summary>
    /// <param name="key">Identifies the wait. Pass the same object to <see cref="End"/>.</param>
    /// <param name="screen">The screen that the wait belongs to. The wait ends when it is hidden.</param>
    public void Begin(object key, Component? screen = null)
    {
        if (!waits.Exists(wait => wait.Key == key))
            waits.Add((key, screen));
        Refresh();
    }

    public void End(object key)
    {
        waits.RemoveAll(wait => wait.Key == key);
        Refresh();
    }

    protected override void OnLateFrame()
    {
        if (waits.RemoveAll(static wait => wait.Screen is { IsShown: false }) > 0)
            Refresh();
    }

    void Refresh()
    {
        if (IsWaiting == (indicator.Alive() && indicator.IsActiveSelf))
            return;
        if (!indicator.Alive())
            indicator = App.Scenes.GetTemplate(Path).Create(Owner);
        indicator.SetActive(IsWaiting);
        indicator.Find("Wheel")!.LocalPosition = ControllerManager.Instance.CurrentState == GameState.Title
            ? new Vector3((UIManager.Instance.CUSTOM_WIDTH / 2) - TitleFromRight, TitleY, 0)
            : Vector3.Zero;
    }
}
