using System.Numerics;
using Engine;

/// <summary>Moves an object such as a train along a closed path, or lets an object such as smoke rise from the path.</summary>
sealed class PathFollower : Component
{
    readonly Vector3[] path = [];

    public required ParkAnimationClock Clock { get; init; }

    public required MovingParkObjectData Course
    {
        get;
        init
        {
            field = value;
            path = [.. value.Path.Select(ParkData.ToVector)];
        }
    }

    protected override void OnFrame()
    {
        if (Course.Rise is { } rise)
        {
            Puff(ParkData.ToVector(rise));
            return;
        }
        var round = Course.Start + Clock.Now / Course.Seconds;
        var place = At(round);
        if (Course.Turns)
        {
            var step = At(round + 0.002) - place;
            Owner.LocalRotation = Quaternion.CreateFromYawPitchRoll(
                MathF.Atan2(-step.Z, step.X), 0, MathF.Atan2(step.Y, new Vector2(step.X, step.Z).Length()));
        }
        if (Course.Hop > 0)
            place.Y += Course.Hop * MathF.Abs(MathF.Sin((float)((Clock.Now / Course.HopSeconds + Course.Phase) % 2) * MathF.PI));
        Owner.LocalPosition = place;
    }

    /// <summary>Moves an object that rises and disappears, such as a puff of smoke, and then starts again.</summary>
    void Puff(Vector3 rise)
    {
        var age = (float)((Clock.Now / Course.Life + Course.Phase) % 1);
        Owner.LocalPosition = At(Course.Start + (Clock.Now - age * Course.Life) / Course.Seconds) + rise * age;
        var size = Course.Swells ? 0.35f + 0.9f * age : 1;
        Owner.LocalScale = new Vector3(size * MathF.Min(1, MathF.Min(age * 8, (1 - age) * 4)));
    }

    /// <summary>Returns the position after a number of laps, on a smooth curve through the points of the path.</summary>
    Vector3 At(double round)
    {
        if (path.Length == 1)
            return path[0];
        var at = (round - Math.Floor(round)) * path.Length;
        var node = Math.Min((int)at, path.Length - 1);
        return CatmullRomSpline.Interpolate(
            Node(node - 1), path[node], Node(node + 1), Node(node + 2), share: (float)(at - node));
    }

    Vector3 Node(int index) => path[(index + path.Length) % path.Length];
}
