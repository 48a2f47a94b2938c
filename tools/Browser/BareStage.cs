using Engine;

/// <summary>A park with all that play needs in it, seen from behind the plate; no match begins by itself.</summary>
static class BareStage
{
    public static SceneObject Build(string park)
    {
        ControllerManager.Instance.Cover = new OpenStage();
        var root = InGamePlayLayout.Build();
        AddPark(root, park);
        root.Attach(new Quiet());
        return root;
    }

    /// <summary>With the eye behind the plate.</summary>
    public static void AddPark(SceneObject root, string park)
    {
        var ground = root.AddChild(App.Current.Scenes.Builders.Find("Park/" + park)!.Builder());
        var light = ground.Get<Park>()!.Description.Light;
        var eye = root.AddChild(new SceneObject("Camera") { LocalPosition = BattingView.Eye });
        eye.LocalRotation = Angles.LookAlong(BattingView.Target - BattingView.Eye, System.Numerics.Vector3.UnitY);
        eye.Attach(new Camera
        {
            Backdrop = light.Backdrop,
            Light = light.Light,
            FieldOfView = BattingView.FieldOfView,
            LeastAspect = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT,
        });
    }

    /// <summary>Shows neither pranks nor the cursor until somebody wants them.</summary>
    sealed class Quiet : Component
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
