using System.Numerics;
using Engine;

/// <summary>Shows that the game waits for a server, and keeps the player's hands off meanwhile.</summary>
sealed class WaitSign
{
    const string Path = "UI/Prefabs/Indicator";

    /// <summary>In the title it stands in the lower right corner, clear of the picture.</summary>
    const float TitleFromRight = 80, TitleY = -370;

    SceneObject? sign;

    public bool IsShown => sign.Alive() && sign.ActiveSelf;

    public void Show(bool visible)
    {
        if (visible == IsShown)
            return;
        if (visible && !sign.Alive())
            sign = UIManager.Instance.Create(UIPanelName.Effect, Path);
        sign?.SetActive(visible);
        if (visible && sign is not null)
            sign.Find("Wheel")!.LocalPosition = ControllerManager.Instance.CurrentState == GameState.Title
                ? new Vector3((UIManager.Instance.CUSTOM_WIDTH / 2) - TitleFromRight, TitleY, 0)
                : Vector3.Zero;
    }
}

/// <summary>A pinwheel that turns, above everything and over a cover that nobody sees.</summary>
static class IndicatorLayout
{
    const float Width = 4000, Height = 1000, Size = 120, DegreesASecond = -220;

    [Template("UI/Prefabs/Indicator")]
    static SceneObject Build()
    {
        var panel = new Panel("Indicator", depth: 90);
        var cover = panel.AddChild(new Image("Cover", "white", 0, 0, Width, Height) { Alpha = 0.01f });
        cover.Attach(new Touchable());
        var wheel = panel.AddChild(new Image("Wheel", "waiting", 0, 0, Size, Size) { Depth = 1 });
        wheel.Attach(new Turning());
        return panel;
    }

    sealed class Turning : Component
    {
        protected override void OnFrame() =>
            Owner.LocalEuler = new Vector3(0, 0, (float)(App.Time.RealNow * DegreesASecond % 360));
    }
}
