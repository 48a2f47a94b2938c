using Engine;

/// <summary>The game's practice mode, opened directly to try out the gameplay.</summary>
static class PracticeScene
{
    [Scene("Practice/{park}")]
    static SceneObject Build(string park) => StageScene.Build("Pippa", park, scene =>
    {
        Match.PlayAgain = () => App.Current.Scenes.Load($"Practice/{park}");
        ControllerManager.Instance.Cover = new ManualSceneCover { Left = App.Current.Platform.Close }; // there is no lobby
        scene.Controller.ControlStart();
    }, GameMode.Single);
}
