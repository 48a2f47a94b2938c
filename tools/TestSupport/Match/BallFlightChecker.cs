using System.Numerics;
using Engine;

/// <summary>Hits balls in many directions in a ballpark, to find faults in their flight and in the camera views.</summary>
public sealed class BallFlightChecker(string name, BallPark park)
{
    const float Aspect = 16f / 9;

    /// <summary>Tolerance in metres when checking whether a ball has passed through the outfield wall.</summary>
    const float MaxDepth = 1.5f;

    /// <summary>Height of the stands, in metres. Nothing blocks the view above them.</summary>
    const float StandHeight = 16;

    /// <summary>Number of frames for which the ball may be out of view.</summary>
    const int MaxHiddenFrames = 2;

    /// <summary>How often a random camera view is chosen for each ball. This usually covers all possible views.</summary>
    const int Draws = 12;

    /// <summary>Range of elevations at which line drives are hit, in degrees.</summary>
    const int LeastLiner = 32, MostLiner = 50;

    static readonly (BallMaterialType Type, HitSpot Spot, bool IsLiner)[] kinds =
    [
        (BallMaterialType.Normal, HitSpot.GREAT, false), (BallMaterialType.Normal, HitSpot.CRITICAL, true),
        (BallMaterialType.Tennis, HitSpot.GREAT, false), (BallMaterialType.Tabletennis, HitSpot.GREAT, false),
    ];

    readonly BallData ball = new();
    readonly InGameRandom random = new();
    readonly HashSet<CameraAngletype> views = [];

    public List<string> Faults { get; } = [];

    public int Balls { get; private set; }

    public static IEnumerable<BallFlightChecker> All()
    {
        var fences = new BallParkLoader(App.Current.Assets.FindBytes);
        return Tables.BaseballStadiumTable.Container.Select(static row => row.StadiumResource).Distinct()
            .Select(park => new BallFlightChecker(park, fences.Load(park)));
    }

    /// <param name="step">Degrees between two directions, and between two elevations.</param>
    /// <param name="depth">Metres in front of the plate at which the ball is hit. Early swings hit it further out.</param>
    public void Bat(int step, float depth = 0.5f)
    {
        foreach (var (type, spot, isLiner) in kinds)
        {
            for (var direction = 45 - step; direction <= 135 + step; direction += step)
            {
                for (var elevation = isLiner ? LeastLiner : -10; elevation <= (isLiner ? MostLiner : 70); elevation += step)
                {
                    for (var speed = 26; speed <= 44; speed += 3)
                    {
                        Bat(new()
                        {
                            AngX = direction,
                            AngY = elevation,
                            V = speed,
                            StPos = new(0, 0.85f, depth),
                            Type = type,
                            HitSpot = spot,
                            BLiner = isLiner,
                        });
                    }
                }
            }
        }
    }

    void Bat(HittingBallParameter hit)
    {
        Balls++;
        BallFlight.Compute(BallFlightStart.FromHit(hit, flightSpeed: 0, Tables.GameModifier), park, ball);
        if (FaultOfFlight() is { } fault)
            Note(hit, fault);
        if (!ball.IsFoul)
            Watch(hit);
    }

    string? FaultOfFlight()
    {
        if (ball.BoundFrame == BallData.Never)
            return "never comes down";
        if (ball.IsHomeRun && ball.PredictedHomerunArea == PredictedHomerunArea.None)
            return "is a home run outside of the three parts of the field";
        for (var frame = 0; frame <= ball.FrameTotal; frame++)
        {
            var place = ball.Position[frame];
            if (!float.IsFinite(place.LengthSquared()) || place.Y < 0)
                return $"is at {place} in frame {frame}";
            if (!ball.IsFoul && frame < ball.FenceOverFrame && IsBehindWall(place, MaxDepth))
                return $"goes through the wall at {place}";
        }
        return null;
    }

    void Watch(HittingBallParameter hit)
    {
        views.Clear();
        for (var draw = 0; draw < Draws; draw++)
            views.Add(MatchCameraViews.Choose(ball, hit.BLiner, random));
        foreach (var view in views)
        {
            if (FaultOfView(MatchCameraViews.Of(view, ball)) is { } fault)
                Note(hit, $"{fault} in {view}");
        }
    }

    string? FaultOfView(InGameVirtualCamera view)
    {
        var end = ball.IsHomeRun ? new HomeRunCamera(ball, park) : null;
        var last = Math.Min(ball.BoundFrame, ball.FenceOverFrame);
        var unseen = 0;
        for (var frame = (int)(view.WaitTime / GameTime.PhysicsStep); frame < last; frame++)
        {
            var (eye, towards, width) = end?.GetView(view, ball.Position[frame]) ?? view.GetFollowingView(ball.Position[frame]);
            if (eye.Y < StandHeight && IsBehindWall(eye, 0))
                return $"is seen from behind the wall at {eye}";
            if (!IsInPicture(ball.Position[frame] - eye, towards, width) && ++unseen > MaxHiddenFrames)
                return $"is out of the picture in frame {frame}";
        }
        return null;
    }

    /// <summary>Returns whether a position is behind the outfield wall. The wall behind the plate doesn't count.</summary>
    bool IsBehindWall(Vector3 place, float depth) => place.Z > BallPark.BaseDistance
        && Common.DistanceXZ(default, place) > Common.DistanceXZ(default,
            park.GetFenceTop(Common.Angle(place.X, place.Z))) + depth;

    static bool IsInPicture(Vector3 way, Vector3 towards, float width)
    {
        var seen = Vector3.Transform(way, Quaternion.Inverse(AngleMath.LookAlong(towards, Vector3.UnitY)));
        var half = MathF.Tan(width * AngleMath.ToRadians / 2) * seen.Z;
        return seen.Z > 0 && MathF.Abs(seen.Y) < half && MathF.Abs(seen.X) < half * Aspect;
    }

    void Note(HittingBallParameter hit, string fault) => Faults.Add(
        $"{name}: a {hit.Type} ball to {hit.AngX}, {hit.AngY} at {hit.V}{(hit.BLiner ? " in a line" : "")} {fault}.");
}
