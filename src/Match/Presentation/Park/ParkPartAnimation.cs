using System.Numerics;
using Engine;

/// <summary>Moves a part of the ballpark, such as a wheel, a balloon, a boat or a cabin.</summary>
sealed class ParkPartAnimation : Component
{
    public required MovingParkPartData Movement { get; init; }

    public required ParkAnimationClock Clock { get; init; }

    protected override void OnFrame()
    {
        if (Movement is { Centre: { } centre, Axis: { } axis })
            Turn(ParkData.ToVector(centre), ParkData.ToVector(axis));
        else if (Movement.Way is { } way)
            Owner.LocalPosition = ParkData.ToVector(way) * Ease.SineInOut(BackAndForth());
    }

    void Turn(Vector3 centre, Vector3 axis)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, (float)Clock.Now * Movement.DegreesPerSecond * AngleMath.ToRadians);
        Owner.LocalRotation = turn;
        Owner.LocalPosition = centre - Vector3.Transform(centre, turn);
    }

    float BackAndForth()
    {
        var share = (float)(Clock.Now / Movement.Seconds % 2);
        return share < 1 ? share : 2 - share;
    }
}
