using System.Numerics;

namespace Engine;

/// <summary>A ribbon that shows the recent path of an object.</summary>
public sealed class MotionTrail : Visual
{
    /// <summary>Maximum age of a point in seconds of real time, not counting time in which the object stood still.</summary>
    const float MaxRealLength = 1.06f;

    /// <summary>
    /// Minimum speed at which every frame adds a point to the trail, in metres per second. Slower objects add fewer points or
    /// none. In slow motion, the slowed speed counts.
    /// </summary>
    const float MinSpeed = 0.6f;

    readonly record struct TrailPoint(Vector3 Place, double At, double MovedAt);

    /// <summary>The latest positions of the object. There are enough for 240 frames per second.</summary>
    readonly TrailPoint[] points = new TrailPoint[256];
    int count;
    double movingTime;

    /// <summary>Time in seconds after which a point of the trail disappears.</summary>
    public float Seconds { get; set; } = 0.4f;

    public float Width { get; set; } = 0.1f;

    /// <summary>Radius of the ball at the front of the trail. Parts that would cover the ball are drawn behind it.</summary>
    public float Radius { get; set; }

    /// <summary>Whether all parts of the trail are drawn as wide as if they had the same distance from the camera.</summary>
    public bool IgnoresPerspective { get; set; }

    public Color Color { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.Clear;

    /// <summary>The path of the trail's picture, or empty for a plain colour.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Removes the trail. Call this after the object was moved to another place.</summary>
    public void Clear() => count = 0;

    protected override void OnHidden() => Clear();

    protected override void OnLateFrame()
    {
        var time = App.Time;
        while (count > 0 && time.Now - points[count - 1].At > Seconds)
            count--;
        var place = Owner.Position;
        if (count > 0 && Vector3.Distance(points[0].Place, place) < MinSpeed * time.RealDelta)
            return;
        movingTime += time.RealDelta;
        while (count > 0 && movingTime - points[count - 1].MovedAt > MaxRealLength)
            count--;
        if (count < points.Length)
            count++;
        Array.Copy(points, 0, points, 1, count - 1);
        points[0] = new TrailPoint(place, time.Now, movingTime);
    }

    protected internal override void DrawInto(View view, Camera camera)
    {
        if (count < 2)
            return;
        points[0] = points[0] with { Place = Owner.Position }; // the object may have moved since this point was stored
        view.Quads.Use(Picture.Length == 0 ? null : App.Assets.FindPicture(Picture));
        var eye = camera.Owner.Position;
        var (low, high) = Edge(0, eye);
        for (var i = 1; i < count; i++)
        {
            var (nextLow, nextHigh) = Edge(i, eye);
            var quad = view.Quads.Add();
            Set(ref quad[0], low, i - 1, 0);
            Set(ref quad[1], nextLow, i, 0);
            Set(ref quad[2], nextHigh, i, 1);
            Set(ref quad[3], high, i - 1, 1);
            (low, high) = (nextLow, nextHigh);
        }
    }

    (Vector3 Low, Vector3 High) Edge(int i, Vector3 eye)
    {
        var place = PlaceBehindBall(i, eye);
        var direction = points[Math.Max(0, i - 1)].Place - points[Math.Min(count - 1, i + 1)].Place;
        var side = Vector3.Cross(direction, eye - place);
        if (side.LengthSquared() < 1e-10f)
            return (place, place);
        var width = Width * (1 - Age(i));
        if (IgnoresPerspective)
            width *= Vector3.Distance(eye, place) / Vector3.Distance(eye, points[0].Place);
        side = Vector3.Normalize(side) * (width / 2);
        return (place - side, place + side);
    }

    /// <summary>Returns where a point of the trail is drawn. Points that would cover the ball are moved behind it.</summary>
    Vector3 PlaceBehindBall(int i, Vector3 eye)
    {
        var (place, toBall) = (points[i].Place, points[0].Place - eye);
        var nearness = Vector3.Dot(place - eye, toBall) / toBall.LengthSquared();
        if (nearness is <= 0 or >= 1)
            return place;
        var atBallDistance = (place - eye) / nearness;
        return Vector3.Distance(atBallDistance, toBall) < Radius ? eye + atBallDistance : place;
    }

    /// <summary>
    /// Returns the age of a point from 0 to 1. The oldest point always counts as 1, so that short trails also end in a tip.
    /// </summary>
    float Age(int i) =>
        Math.Clamp(MathF.Max((float)((App.Time.Now - points[i].At) / Seconds), i / (count - 1f)), 0, 1);

    void Set(ref QuadVertex vertex, Vector3 place, int i, float across) => vertex = new QuadVertex
    {
        Position = place,
        Uv = new Vector2(1 - Age(i), 1 - across),
        Color = Color.Lerp(Color, EndColor, Age(i)),
    };
}
