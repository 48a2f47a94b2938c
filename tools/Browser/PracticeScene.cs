using Engine;

/// <summary>The game's own practice, without a way to it: to try how play feels.</summary>
static class PracticeScene
{
    [Scene("Practice/{park}")]
    static SceneObject Build(string park) => StageScene.Build("Pippa", park, scene =>
    {
        Match.Again = () => App.Current.Scenes.Load($"Practice/{park}");
        ControllerManager.Instance.Cover = new OpenStage { Left = App.Current.Platform.Close }; // no lobby lies behind it
        scene.Controller.ControlStart();
    }, GameMode.Single);
}
