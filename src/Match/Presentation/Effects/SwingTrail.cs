using System.Numerics;
using Engine;

/// <summary>The ribbon that a swinging bat leaves behind.</summary>
sealed class SwingTrail : Visual
{
    const string Ribbon = "Texture/Effect/Trail_Swing";

    /// <summary>Minimum speed of the bat in metres per second. Slower movements don't leave a ribbon.</summary>
    const float MinSpeed = 9;

    /// <summary>Maximum length of the ribbon, in metres.</summary>
    const float Length = 0.8f;
    const float Seconds = 0.12f;

    /// <summary>Length from which the ribbon is fully opaque, in metres. Shorter ribbons are fainter.</summary>
    const float WholeLength = 0.5f;

    /// <summary>Distance from the bat over which the ribbon fades in, in metres. This avoids a sharp edge at the bat.</summary>
    const float SoftStart = 0.3f;

    /// <summary>Minimum distance between stored positions of the bat, in metres.</summary>
    const float Gap = 0.16f;

    const int SettlingFrames = 3;

    /// <summary>Number of segments for the curve between two positions.</summary>
    const int Pieces = 6;

    readonly record struct Spot(Vector3 Tip, Vector3 Inner, double At);

    readonly Spot[] positions = new Spot[12];
    int count;
    int settling;
    long lastFrame;
    int? lastStartCount;

    /// <summary>The position of the bat's outer end, relative to the bat.</summary>
    public required Vector3 OuterEnd { get; init; }
    public required Vector3 InnerEnd { get; init; }

    /// <summary>Ignores the bat in the first frames, because a new batter jumps into the first pose.</summary>
    protected override void OnShown() => settling = SettlingFrames;

    protected override void OnHidden() => count = 0;

    /// <summary>Stores the position of the bat once per frame. Called while drawing, when all figures have moved.</summary>
    void Measure()
    {
        if (lastFrame == App.Time.Frame)
            return;
        lastFrame = App.Time.Frame;
        if (settling > 0)
        {
            settling--;
            return;
        }
        var batter = Batter();
        if (batter?.Current is { } clip && !CharacterModelLoader.IsSwing(clip.Name))
        {
            count = 0;
            return;
        }
        if (batter?.StartCount != lastStartCount)
        {
            lastStartCount = batter?.StartCount;
            count = 0; // the swing has started again, for example in a cutscene, so the bat has jumped back
        }
        var now = App.Time.Now;
        var pace = MathF.Max(0.01f, batter?.Speed ?? 1);
        while (count > 1 && (now - positions[count - 1].At) * pace > Seconds)
            count--;
        var spot = new Spot(Owner.ToWorld(OuterEnd), Owner.ToWorld(InnerEnd), now);
        var isFast = count == 0 || Vector3.Distance(spot.Tip, positions[0].Tip) >= MinSpeed * pace * App.Time.Delta;
        if (isFast && (count < 2 || Vector3.Distance(positions[0].Tip, positions[1].Tip) >= Gap))
        {
            count = Math.Min(count + 1, positions.Length);
            Array.Copy(positions, 0, positions, 1, count - 1);
        }
        positions[0] = spot; // the first point of the ribbon always touches the bat
    }

    protected override void DrawInto(View view, Camera camera)
    {
        Measure();
        if (count < 2 || App.Assets.FindPicture(Ribbon) is not { } picture)
            return;
        view.Quads.Use(picture);
        var length = MathF.Min(Length, TrailLength());
        var color = Color.White.Fade(MathF.Min(1, length / WholeLength));
        var (tip, inner, distance) = (positions[0].Tip, positions[0].Inner, 0f);
        for (var i = 0; i < count - 1; i++)
        {
            for (var piece = 1; piece <= Pieces; piece++)
            {
                var nextTip = Between(i, piece / (float)Pieces, static spot => spot.Tip);
                var nextInner = Between(i, piece / (float)Pieces, static spot => spot.Inner);
                var nextDistance = distance + Vector3.Distance(tip, nextTip);
                var (u, nextU) = (1 - distance / length, 1 - nextDistance / length);
                var quad = view.Quads.Add();
                var (tone, nextTone) =
                    (color.Fade(MathF.Min(1, distance / SoftStart)), color.Fade(MathF.Min(1, nextDistance / SoftStart)));
                Set(ref quad[0], inner, u, 1, tone);
                Set(ref quad[1], nextInner, nextU, 1, nextTone);
                Set(ref quad[2], nextTip, nextU, 0, nextTone);
                Set(ref quad[3], tip, u, 0, tone);
                if (nextDistance >= length)
                    return;
                (tip, inner, distance) = (nextTip, nextInner, nextDistance);
            }
        }
    }

    /// <summary>Returns the distance from the bat to the end of the ribbon, in metres.</summary>
    float TrailLength()
    {
        var distance = 0.01f;
        for (var i = 1; i < count; i++)
            distance += Vector3.Distance(positions[i - 1].Tip, positions[i].Tip);
        return distance;
    }

    Animator? Batter() => Owner.Parent?.GetInParents<Animator>();

    /// <summary>Returns a point on the smooth curve between two stored positions of the bat.</summary>
    Vector3 Between(int i, float share, Func<Spot, Vector3> point) => CatmullRomSpline.Interpolate(
        point(positions[Math.Max(0, i - 1)]), point(positions[i]), point(positions[i + 1]),
        point(positions[Math.Min(count - 1, i + 2)]), share);

    static void Set(ref QuadVertex vertex, Vector3 place, float u, float v, Color color) => vertex = new QuadVertex
    {
        Position = place,
        Uv = new Vector2(MathF.Max(0, u), v),
        Color = color,
    };
}
