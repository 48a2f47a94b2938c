using System.Numerics;

/// <summary>Home plate and the bases, backwards from third.</summary>
public enum Base { Home, Base3, Base2, Base1, None }

/// <summary>The bases as things that a ball can touch. They wait for a park that wants them.</summary>
public partial record BallPark
{
    /// <summary>How far first and third base lie from the plate along x, to both sides.</summary>
    const float BaseWidth = 19.44f;

    /// <summary>So near a ball touches a base.</summary>
    const float BaseReach = 0.5f;

    /// <returns>On the ground; home plate for none.</returns>
    public static Vector3 GetBasePos(Base which) => which switch
    {
        Base.Base3 => new(-BaseWidth, 0, BaseDistance),
        Base.Base2 => new(0, 0, 39.663f),
        Base.Base1 => new(BaseWidth, 0, BaseDistance),
        _ => new(0, 0, 0.2f),
    };

    /// <summary>Which side of a base a ball touches.</summary>
    /// <returns>1 for the side of third base, 0 for the other, -1 for a ball that touches none.</returns>
    public static int CollisionBase(Vector3 point)
    {
        foreach (var which in (ReadOnlySpan<Base>)[Base.Base1, Base.Base2, Base.Base3])
        {
            var place = GetBasePos(which);
            if (Common.DistanceXZ(place, point) <= BaseReach)
                return point.X <= place.X ? 1 : 0;
        }
        return -1;
    }
}
