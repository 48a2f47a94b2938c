using System.Numerics;
using Engine;

/// <summary>
/// The icon of an active skill, called its badge. It appears beside the batter, flies to what the skill affects, and stays there
/// as long as the skill is active. A tail like that of a speech bubble points at the target.
/// </summary>
public sealed class SkillBadge : Visual
{
    const float Sway = 0.06f, SwaysPerSecond = 0.5f;
    const float PopTime = 0.25f, FlightBegins = 0.9f, FlightTime = 0.45f;

    const float FirstSize = 0.2f;

    /// <summary>Width and height of the bubble's tail, and its distance from the badge's centre, relative to the badge.</summary>
    const float TailWidth = 0.34f, TailHeight = 0.22f, TailPlace = 0.56f;

    double shownAt;

    public string Badge { get; set; } = "";

    public Vector3 Start { get; set; }

    /// <summary>The row of badges to which this badge flies.</summary>
    public SkillBadgeRow Row { get; set; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite(Badge) is not { } sprite)
            return;
        var age = (float)(App.Time.Now - shownAt);
        var progress = Ease.CubicInOut(Math.Clamp((age - FlightBegins) / FlightTime, 0, 1));
        var place = Vector3.Lerp(Start, Owner.Position, progress);
        var size = float.Lerp(FirstSize * Ease.BackOut(Math.Clamp(age / PopTime, 0, 1)), Row.Size, progress)
            * (1 + (Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau)));
        var (right, up) = (camera.Owner.Right * size, camera.Owner.Up * size);
        DrawTail(view, place, right, up, progress);
        view.Quads.Add(sprite, place, right, up, Color.White);
    }

    void DrawTail(View view, Vector3 place, Vector3 right, Vector3 up, float grown)
    {
        var direction = new Vector2(Vector3.Dot(Row.Target - place, right), Vector3.Dot(Row.Target - place, up));
        if (direction == Vector2.Zero || App.Assets.FindSprite("bubble_tail_cream") is not { } sprite)
            return;
        direction = Vector2.Normalize(direction);
        var forward = (right * direction.X) + (up * direction.Y);
        var across = ((right * -direction.Y) + (up * direction.X)) * TailWidth;
        view.Quads.Add(sprite, place + (forward * TailPlace * grown), across, forward * -TailHeight, Color.White);
    }
}

/// <summary>A row of skill icons in the ballpark. The predefined rows are for right-handed batters.</summary>
/// <param name="Size">The size of a badge in metres.</param>
/// <param name="Next">The offset from one badge to the next.</param>
/// <param name="Target">The position that the badges point at.</param>
public readonly record struct SkillBadgeRow(Vector3 Place, float Size, Vector3 Next, Vector3 Target)
{
    /// <summary>The row beside the batter's hands. In a higher row, the badges would hide the batter's face.</summary>
    public static readonly SkillBadgeRow Batter = new(new(-0.58f, 0.84f, 0), 0.14f, new(0, -0.17f, 0), new(-1, 0.84f, 0));

    public static readonly SkillBadgeRow Pitcher = new(
        new(1.75f, 1.15f, BallPark.MoundDistance), 0.8f, new(0.9f, 0, 0), new(0, 1.15f, BallPark.MoundDistance));

    public static readonly SkillBadgeRow Zone = new(
        new(StrikeZoneArea.Standard.Width / 2 + 0.13f, 1.12f, 0), 0.14f, new(0, -0.17f, 0), StrikeZoneArea.Standard.Center);

    public static readonly SkillBadgeRow Fence = new(new(11, 7.5f, 113), 4.4f, new(4.8f, 0, 0), new(11, 0, 113));

    /// <summary>Returns the position of a badge in the row.</summary>
    /// <param name="others">The number of badges that are already in the row.</param>
    public Vector3 After(int others) => Place + (Next * others);

    /// <summary>Returns this row of skill icons, mirrored if the batter is left-handed and the row is beside the plate.</summary>
    public SkillBadgeRow For(Hitter batter) =>
        batter.RightHand || Place.Z > 0
            ? this
            : this with { Place = Place with { X = -Place.X }, Target = Target with { X = -Target.X } };
}
