using Engine;

/// <summary>The game's practice mode, opened directly to try out the gameplay.</summary>
static class PracticePreviewScene
{
    [Scene("Practice/{park}")]
    static SceneObject Build(string park) => DuelPreviewScene.Build("Pippa", park, scene =>
    {
        Match.PlayAgain = () => App.Current.Scenes.Load($"Practice/{park}");
        // There is no lobby, so leaving the practice closes the program.
        ControllerManager.Instance.Transition = new FakeSceneTransition { Left = App.Current.Platform.Close };
        scene.Controller.ControlStart();
    }, GameMode.Single);
}
