using System.Numerics;
using Engine;

/// <summary>
/// Shows that the game is waiting, and blocks touches in the meantime. Several parts of the game can wait at once. The indicator
/// disappears when all of them have finished.
/// </summary>
public sealed class BusyIndicator : Component
{
    const string Path = "UI/Prefabs/Indicator";

    /// <summary>
    /// Position of the indicator on the title screen: the distance from the right edge of the window, and the y position.
    /// </summary>
    const float TitleFromRight = 80, TitleY = -370;

    readonly List<(object Key, Component? Screen)> waits = [];
    SceneObject? indicator;

    public bool IsWaiting => waits.Count > 0;

    /// <summary>Lists what the game is waiting for, to help debug an indicator that never disappears.</summary>
    public override string ToString() => string.Join(", ", waits.Select(wait => wait.Key.GetType().Name));

    /// <summary>Keeps the indicator visible until <see cref="End"/> is called with this screen or the screen is hidden.</summary>
    public void Begin(Component screen) => Begin(screen, screen);

    /// <summary>Keeps the indicator visible until <see cref="End"/> is called with the same key.</summary>
    /// <param name="key">Identifies what the game is waiting for. A second call with the same key has no effect.</param>
    /// <param name="screen">A screen that also ends the wait when it is hidden, or null.</param>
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
