using System.Numerics;
using Engine;

/// <summary>Begins the match, stands behind the plate, and follows the ball when it is hit.</summary>
sealed class PracticeStage : Component, IInGameStage
{
    HittingBall? followed;
    ScriptedBatter? script;

    public required SceneObject Eye { get; init; }

    public bool IsScripted { get; init; }

    public void CameraSet(CameraAngletype angle, HittingBall? target, bool isLiner) => followed = target;

    protected override void OnStarted()
    {
        var play = App.Scenes.Get<InGameController>()!;
        if (IsScripted)
            script = new ScriptedBatter(play);
        UIManager.Instance.Create(UIPanelName.Default, UIInGame.Path);
        play.ControlStart();
    }

    protected override void OnFrame() => script?.Act();

    protected override void OnLateFrame()
    {
        var target = followed is null ? BattingView.Target : followed.CurrentPosition;
        var turn = Angles.LookAlong(target - Eye.Position, Vector3.UnitY);
        Eye.Rotation = Quaternion.Slerp(Eye.Rotation, turn, MathF.Min(1, App.Time.Delta * 5));
    }
}
