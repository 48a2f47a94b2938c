using System.Numerics;
using Engine;

/// <summary>
/// The scale of an object in the field. The object shrinks when a ball has landed or flown past, because the camera behind the
/// ball could come so close that the object fills the picture. It grows again when the camera is back at the plate.
/// </summary>
public sealed class FieldObjectScaler
{
    const float ChangeTime = 0.2f;

    public float Value { get; private set; } = 1;

    public void Reset() => Value = 1;

    public void Update(Vector3 place, BallData? lastBall)
    {
        var isPassed = lastBall is { } ball && (ball.Frame >= ball.BoundFrame
            || Common.DistanceXZ(default, ball.Position[ball.Frame]) > Common.DistanceXZ(default, place));
        if (!isPassed && App.Current.Cameras.Main is { Owner.Position.Z: > 0 })
            return;
        Value = Math.Clamp(Value + (App.Current.Time.Delta / ChangeTime * (isPassed ? -1 : 1)), 0.01f, 1);
    }
}
