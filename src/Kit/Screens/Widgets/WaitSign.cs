using System.Numerics;
using Engine;

/// <summary>
/// Shows that something is waited for, and keeps the player's hands off in the meantime. Several things can be waited for at
/// once; what belongs to a screen is forgotten when the screen goes.
/// </summary>
public sealed class WaitSign : Component
{
    const string Path = "UI/Prefabs/Indicator";

    /// <summary>In the title it stands in the lower right corner, clear of the picture.</summary>
    const float TitleFromRight = 80, TitleY = -370;

    readonly List<(object What, Component? Screen)> waits = [];
    SceneObject? sign;

    public bool IsWaiting => waits.Count > 0;

    /// <summary>For those who look for a wait without an end.</summary>
    public override string ToString() => string.Join(", ", waits.Select(wait => wait.What.GetType().Name));

    /// <summary>A screen waits for something of its own.</summary>
    public void Begin(Component screen) => Begin(screen, screen);

    /// <param name="what">Ends the wait; once begun it isn't begun again.</param>
    /// <param name="screen">Whose wait it is, if it ends with a screen.</param>
    public void Begin(object what, Component? screen = null)
    {
        if (!waits.Exists(wait => wait.What == what))
            waits.Add((what, screen));
        Refresh();
    }

    public void End(object what)
    {
        waits.RemoveAll(wait => wait.What == what);
        Refresh();
    }

    protected override void OnLateFrame()
    {
        if (waits.RemoveAll(static wait => wait.Screen is { IsShown: false }) > 0)
            Refresh();
    }

    void Refresh()
    {
        if (IsWaiting == (sign.Alive() && sign.ActiveSelf))
            return;
        if (!sign.Alive())
            sign = App.Scenes.GetTemplate(Path).Create(Owner);
        sign.SetActive(IsWaiting);
        sign.Find("Wheel")!.LocalPosition = ControllerManager.Instance.CurrentState == GameState.Title
            ? new Vector3((UIManager.Instance.CUSTOM_WIDTH / 2) - TitleFromRight, TitleY, 0)
            : Vector3.Zero;
    }
}
