using Engine;

/// <summary>Ends the game loop as soon as a scene has been loaded and has faded in.</summary>
sealed class SceneReadyWatcher(string scene) : Component
{
    protected override void OnLateFrame()
    {
        if (ControllerManager.Instance.CurrentState.ToString() == scene && ScreenFadeManager.Instance.IsFadeEnd)
            App.Platform.Close();
    }
}
