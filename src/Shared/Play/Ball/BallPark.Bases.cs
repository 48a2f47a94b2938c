using System.Numerics;

/// <summary>Home plate, and the bases from third to first.</summary>
public enum Base { Home, Base3, Base2, Base1, None }

/// <summary>The bases as obstacles for the ball.</summary>
public partial record BallPark
{
    /// <summary>The distance of first and third base from the centre line, in metres.</summary>
    const float BaseWidth = 19.44f;

    /// <summary>The distance within which a ball touches a base, in metres.</summary>
    const float BaseReach = 0.5f;

    /// <summary>Returns the position of a base on the ground. For <see cref="Base.None"/>, it is home plate.</summary>
    public static Vector3 GetBasePos(Base which) => which switch
    {
        Base.Base3 => new(-BaseWidth, 0, BaseDistance),
        Base.Base2 => new(0, 0, 39.663f),
        Base.Base1 => new(BaseWidth, 0, BaseDistance),
        _ => new(0, 0, 0.2f),
    };

    /// <summary>Returns 1 if a ball touches the left half of a base, 0 for the right half, or -1 if it touches none.</summary>
    public static int CollisionBase(Vector3 point)
    {
        foreach (var which in (ReadOnlySpan<Base>)[Base.Base1, Base.Base2, Base.Base3])
        {
            var position = GetBasePos(which);
            if (Common.DistanceXZ(position, point) <= BaseReach)
                return point.X <= position.X ? 1 : 0;
        }
        return -1;
    }
}
