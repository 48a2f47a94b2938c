using System.Numerics;
using Engine;

/// <summary>
/// A skill's badge. It pops up at the batter's cap, flies to the place that the skill changes, and stays there for as long as it
/// works, with a tail that points at it: players see what began, and where.
/// </summary>
public sealed class SkillSign : Visual
{
    const float Sway = 0.06f, SwaysPerSecond = 0.5f;
    const float PopTime = 0.25f, FlightBegins = 0.9f, FlightTime = 0.45f;

    const float FirstSize = 0.2f;

    /// <summary>The tail's share of the badge, and how far its middle is from the badge's.</summary>
    const float TailWidth = 0.34f, TailHeight = 0.22f, TailPlace = 0.56f;

    double shownAt;

    public string Badge { get; set; } = "";

    /// <summary>Where it pops up.</summary>
    public Vector3 Start { get; set; }

    /// <summary>Where it stands with others.</summary>
    public SignPlace Row { get; set; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite(Badge) is not { } sprite)
            return;
        var age = (float)(App.Time.Now - shownAt);
        var way = Ease.CubicInOut(Math.Clamp((age - FlightBegins) / FlightTime, 0, 1));
        var place = Vector3.Lerp(Start, Owner.Position, way);
        var size = float.Lerp(FirstSize * Ease.BackOut(Math.Clamp(age / PopTime, 0, 1)), Row.Size, way)
            * (1 + (Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau)));
        var (right, up) = (camera.Owner.Right * size, camera.Owner.Up * size);
        DrawTail(view, place, right, up, way);
        view.Quads.Add(sprite, place, right, up, Color.White);
    }

    /// <summary>It grows as the badge arrives.</summary>
    void DrawTail(View view, Vector3 place, Vector3 right, Vector3 up, float grown)
    {
        var way = new Vector2(Vector3.Dot(Row.Target - place, right), Vector3.Dot(Row.Target - place, up));
        if (way == Vector2.Zero || App.Assets.FindSprite("bubble_tail_cream") is not { } sprite)
            return;
        way = Vector2.Normalize(way);
        var ahead = (right * way.X) + (up * way.Y);
        var aside = ((right * -way.Y) + (up * way.X)) * TailWidth;
        view.Quads.Add(sprite, place + (ahead * TailPlace * grown), aside, ahead * -TailHeight, Color.White);
    }
}

/// <summary>Where a sign stands, for a batter on the left, how far from it the next one there, and what they point at.</summary>
/// <param name="Size">In metres.</param>
public readonly record struct SignPlace(Vector3 Place, float Size, Vector3 Next, Vector3 Target)
{
    /// <summary>At the batter's hands: higher up it would hang before the face, and no two hats are equally high.</summary>
    public static readonly SignPlace Batter = new(new(-0.58f, 0.84f, 0), 0.14f, new(0, -0.17f, 0), new(-1, 0.84f, 0));

    public static readonly SignPlace Pitcher = new(
        new(1.75f, 1.15f, BallPark.MoundDistance), 0.8f, new(0.9f, 0, 0), new(0, 1.15f, BallPark.MoundDistance));

    public static readonly SignPlace Zone = new(
        new(StrikeZoneArea.Standard.Width / 2 + 0.13f, 1.12f, 0), 0.14f, new(0, -0.17f, 0), StrikeZoneArea.Standard.Center);

    public static readonly SignPlace Fence = new(new(11, 7.5f, 113), 4.4f, new(4.8f, 0, 0), new(11, 0, 113));

    /// <summary>The place of a sign behind so many others.</summary>
    public Vector3 After(int others) => Place + (Next * others);

    /// <summary>What stands at the plate changes sides with the batter.</summary>
    public SignPlace For(Hitter batter) =>
        batter.RightHand || Place.Z > 0
            ? this
            : this with { Place = Place with { X = -Place.X }, Target = Target with { X = -Target.X } };
}
