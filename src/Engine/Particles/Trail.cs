using System.Numerics;

namespace Engine;

/// <summary>A ribbon along the way that an object took in the last moments.</summary>
public sealed class Trail : Visual
{
    /// <summary>Real seconds of the way that it shows at most: in slow motion it is shorter.</summary>
    const float LongestLook = 1.06f;

    /// <summary>Metres in a real second: what is slower leaves nothing behind.</summary>
    const float LeastSpeed = 0.6f;

    readonly record struct Spot(Vector3 Place, double At, double MovedAt);

    /// <summary>One for each frame, if there are 240 in a second, too.</summary>
    readonly Spot[] spots = new Spot[256];
    int count;

    /// <summary>Real seconds for which the object has moved.</summary>
    double moved;

    /// <summary>How long a spot stays, in seconds.</summary>
    public float Seconds { get; set; } = 0.4f;

    public float Width { get; set; } = 0.1f;

    /// <summary>The ball at its head is so large, and never covered.</summary>
    public float Radius { get; set; }

    /// <summary>It looks no wider where it passes the eye: only age makes it narrower.</summary>
    public bool IsEven { get; set; }

    public Color Color { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.Clear;

    /// <summary>Path of a picture, whose head is at the right; without one it is plain.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Ends the ribbon at once: the object jumped.</summary>
    public void Clear() => count = 0;

    protected override void OnHidden() => Clear();

    protected override void OnLateFrame()
    {
        var time = App.Time;
        while (count > 0 && time.Now - spots[count - 1].At > Seconds)
            count--;
        var place = Owner.Position;
        if (count > 0 && Vector3.Distance(spots[0].Place, place) < LeastSpeed * time.RealDelta)
            return;
        moved += time.RealDelta;
        while (count > 0 && moved - spots[count - 1].MovedAt > LongestLook)
            count--;
        if (count < spots.Length)
            count++;
        Array.Copy(spots, 0, spots, 1, count - 1);
        spots[0] = new Spot(place, time.Now, moved);
    }

    protected internal override void DrawInto(View view, Camera camera)
    {
        if (count < 2)
            return;
        spots[0] = spots[0] with { Place = Owner.Position }; // animations have moved it since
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
        var way = spots[Math.Max(0, i - 1)].Place - spots[Math.Min(count - 1, i + 1)].Place;
        var side = Vector3.Cross(way, eye - place);
        if (side.LengthSquared() < 1e-10f)
            return (place, place);
        var width = Width * (1 - Age(i));
        if (IsEven)
            width *= Vector3.Distance(eye, place) / Vector3.Distance(eye, spots[0].Place);
        side = Vector3.Normalize(side) * (width / 2);
        return (place - side, place + side);
    }

    /// <summary>From behind, a ball that flies off has its way before it: there it is drawn as far off as the ball.</summary>
    Vector3 PlaceBehindBall(int i, Vector3 eye)
    {
        var (place, toBall) = (spots[i].Place, spots[0].Place - eye);
        var nearness = Vector3.Dot(place - eye, toBall) / toBall.LengthSquared();
        if (nearness is <= 0 or >= 1)
            return place;
        var asFar = (place - eye) / nearness;
        return Vector3.Distance(asFar, toBall) < Radius ? eye + asFar : place;
    }

    /// <summary>As a share of its life. A ribbon that has only begun is as pointed as a long one.</summary>
    float Age(int i) =>
        Math.Clamp(MathF.Max((float)((App.Time.Now - spots[i].At) / Seconds), i / (count - 1f)), 0, 1);

    void Set(ref QuadVertex vertex, Vector3 place, int i, float across) => vertex = new QuadVertex
    {
        Position = place,
        Uv = new Vector2(1 - Age(i), 1 - across),
        Color = Color.Lerp(Color, EndColor, Age(i)),
    };
}
