using Engine;

/// <summary>Closes the game as soon as a scene is ready.</summary>
sealed class SceneReadyWatcher(string scene) : Component
{
    protected override void OnLateFrame()
    {
        if (ControllerManager.Instance.CurrentState.ToString() == scene && ScreenFadeManager.Instance.IsFadeEnd)
            App.Platform.Close();
    }
}
