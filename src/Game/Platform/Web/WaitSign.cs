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
        {
            sign.Find("Wheel")!.LocalPosition = ControllerManager.Instance.CurrentState == GameState.Title
                ? new Vector3((UIManager.Instance.CUSTOM_WIDTH / 2) - TitleFromRight, TitleY, 0)
                : Vector3.Zero;
        }
    }
}
