using Engine;

/// <summary>A ballpark with everything needed to play, seen from behind the plate. No match starts automatically.</summary>
static class EmptyParkScene
{
    public static SceneObject Build(string park)
    {
        ControllerManager.Instance.Transition = new FakeSceneTransition();
        var root = MatchLogicFactory.Build();
        AddPark(root, park);
        root.Attach(new SkillEffectHider());
        return root;
    }

    /// <summary>Adds a ballpark and a camera behind the plate.</summary>
    public static void AddPark(SceneObject root, string park)
    {
        var ground = root.AddChild(App.Current.Scenes.SceneBuilders.Find("Park/" + park)!.Builder());
        var light = ground.Get<Park>()!.Description.Light;
        var eye = root.AddChild(new SceneObject("Camera") { LocalPosition = BattingCamera.CameraPosition });
        eye.LocalRotation = AngleMath.LookAlong(
            BattingCamera.Target - BattingCamera.CameraPosition, System.Numerics.Vector3.UnitY);
        eye.Attach(new Camera
        {
            SkyGradient = light.Backdrop,
            Light = light.Light,
            FieldOfView = BattingCamera.FieldOfView,
            MinAspect = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT,
        });
    }

    /// <summary>Hides what only appears during a match, such as the batting cursor and the effects of skills.</summary>
    sealed class SkillEffectHider : Component
    {
        protected override void OnCreated()
        {
            var controller = Owner.Get<InGameController>()!;
            controller.StrikeZone.Init();
            controller.HittingBallMgr.Init();
            controller.HitCursor.Owner.Hide();
            controller.HitCursor.MissMark.Hide();
            controller.Operation.Press.Hide();
        }
    }
}
