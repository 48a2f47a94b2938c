using System.Numerics;
using Engine;

/// <summary>An object that a skill adds to the ballpark. It is a 3D model or a picture that always faces the camera.</summary>
/// <param name="Name">The path of the model or the name of the sprite.</param>
/// <param name="Delay">Time before the object appears, in seconds.</param>
readonly record struct SkillEffectProp(string Name, Vector3 Position, float Width, float Delay = 0)
{
    public bool IsPicture { get; init; }

    /// <summary>Whether the batter wears the object, like a hat. The object then leans with the batter.</summary>
    public bool IsWorn { get; init; }

    public float OutlineWidth { get; init; } = 2.5f;

    /// <summary>Distance by which the object sways, to the sides and up and down, in metres.</summary>
    public Vector2 Sway { get; init; }

    /// <summary>Radius of the circle on which the object moves, in metres, or 0 if the object doesn't circle.</summary>
    public float CircleRadius { get; init; }

    /// <summary>Where a circling object starts, from 0 to 1 for a full turn.</summary>
    public float StartTurn { get; init; }

    /// <summary>Length of the trail behind a circling object, from 0 to 1 for a full turn.</summary>
    public float TrailLength { get; init; }

    /// <summary>Distance that a raindrop falls before it starts again at the top, in metres.</summary>
    public float FallDistance { get; init; }

    /// <summary>
    /// Whether the object sticks to the screen, like dirt on a lens. Its position is then relative to the screen: (-1, -1) is the
    /// lower left corner, and (1, 1) the upper right one. Its width is a fraction of the screen's height. If the window is
    /// narrower than 16:9, "screen" means the 16:9 area in its middle.
    /// </summary>
    public bool IsOnScreen { get; init; }

    /// <summary>Rotation of a picture to the left, in degrees.</summary>
    public float Tilt { get; init; }

    /// <summary>Distance that a drop of ink runs down the screen, relative to the screen's height.</summary>
    public float RunDistance { get; init; }
}

/// <summary>
/// Draws the objects of a skill, such as stars around the batter's head or ink in front of the strike zone. Their positions are
/// mirrored for left-handed batters. Except for objects that stick to the screen, positions are relative to the owner.
/// </summary>
sealed class SkillEffectRenderer : Visual
{
    /// <summary>Time that a circling object needs for a full turn, in seconds.</summary>
    const float RoundTime = 3;

    /// <summary>Slope of the tilted circle on which stars move around the batter's head. The far side is higher.</summary>
    const float RoundSlope = 0.32f;

    /// <summary>Maximum angle by which a circling model turns outwards, in degrees.</summary>
    const float LookingOut = 20;

    /// <summary>Maximum width of the trail behind a circling object, in metres.</summary>
    const float TailWidth = 0.075f;

    const int TailParts = 10;

    static readonly Color tailEnd = Palette.Tangerine.Fade(0);

    static readonly Vector3 falling = Vector3.Transform(
        -Vector3.UnitY, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -FallAngle * AngleMath.ToRadians));

    /// <summary>Length and width of the streak behind a raindrop, relative to the width of the drop.</summary>
    const float StreakLength = 2.6f, StreakWidth = 0.5f;

    /// <summary>Angle between the path of a raindrop and the vertical, in degrees. It makes the weather look windy.</summary>
    public const float FallAngle = 14;

    const float GrowTime = 0.4f, SwaysPerSecond = 0.3f, FallTime = 0.55f;

    /// <summary>Distance from the camera at which objects that stick to the screen are drawn, in metres.</summary>
    const float LensDistance = 0.3f;

    /// <summary>Time constant of a drop of ink that runs down the screen more and more slowly, in seconds.</summary>
    const float RunTime = 3.5f;

    /// <summary>Width of the streak that a drop of ink leaves on the screen, relative to the width of the drop.</summary>
    const float RunWidth = 0.6f;

    double shownAt;

    public required SkillEffectProp[] Pieces { get; init; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        foreach (var piece in Pieces)
            Draw(view, camera, piece, age - piece.Delay);
    }

    void Draw(View view, Camera camera, in SkillEffectProp piece, float age)
    {
        var width = piece.Width * Ease.BackOut(Math.Clamp(age / GrowTime, 0, 1));
        if (width <= 0)
            return;
        // This is -1 for left-handed batters, whose effects are turned around. It uses the local rotation, because the parent can
        // be turned in any direction.
        var side = MathF.Sign(Vector3.Transform(Vector3.UnitX, Owner.LocalRotation).X);
        if (piece.IsOnScreen)
        {
            DrawOnLens(view, camera, piece, age, width, side);
            return;
        }

        var lean = piece.IsWorn ? Owner.Rotation : Quaternion.Identity;
        var place = Owner.Position + Vector3.Transform(piece.Position with { X = piece.Position.X * side }, lean);
        var sway = piece.Sway * MathF.Sin(age * SwaysPerSecond * MathF.Tau);
        place += (camera.Owner.Right * sway.X) + (camera.Owner.Up * sway.Y);
        var turn = (age / RoundTime) + piece.StartTurn;
        if (piece.TrailLength > 0)
            DrawTail(view, camera, place, piece, turn);
        var offset = PointOnCircle(turn);
        place += offset * piece.CircleRadius;
        if (piece.FallDistance > 0)
        {
            place += falling * (piece.FallDistance * (age / FallTime % 1));
            var end = place - (falling * (width * StreakLength));
            EffectSpriteRenderer.DrawStreak(view, camera, end, place, width * StreakWidth, Palette.Sky, Palette.Sky.Fade(0));
        }
        if (piece.IsPicture)
            EffectSpriteRenderer.Draw(view, camera, piece.Name, place, width, Color.White, piece.Tilt);
        else
            DrawModel(view, piece, place, width, piece.CircleRadius > 0 ? offset.X * LookingOut : 0, lean);
    }

    /// <summary>Returns a point on a tilted circle with a radius of 1.</summary>
    /// <param name="turn">The point's angle, in full turns.</param>
    static Vector3 PointOnCircle(float turn)
    {
        var (far, across) = MathF.SinCos(turn * MathF.Tau);
        return new(across, far * RoundSlope, far);
    }

    static void DrawTail(View view, Camera camera, Vector3 middle, in SkillEffectProp piece, float turn)
    {
        middle -= camera.Owner.Forward * TailWidth;
        // The trail starts behind the object, where it has no width.
        var (from, width, color) = (PointOnCircle(turn - (piece.TrailLength / TailParts)), 0f, Palette.Sun);
        for (var part = 2; part <= TailParts; part++)
        {
            var behind = part / (float)TailParts;
            var (to, nextWidth) = (PointOnCircle(turn - (behind * piece.TrailLength)), TailWidth * (1 - behind));
            var nextColor = Color.Lerp(Palette.Sun, tailEnd, behind);
            EffectSpriteRenderer.DrawBand(
                view, camera, middle + (to * piece.CircleRadius), middle + (from * piece.CircleRadius), nextWidth, width, color,
                nextColor);
            (from, width, color) = (to, nextWidth, nextColor);
        }
    }

    static void DrawOnLens(View view, Camera camera, in SkillEffectProp piece, float age, float width, int side)
    {
        var height = camera.GetMiddleHeightAt(LensDistance);
        var up = camera.Owner.Up * height;
        var start = camera.Owner.Position + (camera.Owner.Forward * LensDistance)
            + (camera.Owner.Right * (piece.Position.X * side * camera.GetWidthAt(LensDistance) / 2))
                + (up * (piece.Position.Y / 2));
        var place = start - (up * (piece.RunDistance * (1 - MathF.Exp(-age / RunTime))));
        EffectSpriteRenderer.DrawStreak(view, camera, place, start, width * height * RunWidth, Palette.Ink, Palette.Ink);
        EffectSpriteRenderer.Draw(view, camera, piece.Name, place, width * height, Color.White, piece.Tilt);
    }

    static void DrawModel(View view, in SkillEffectProp piece, Vector3 place, float width, float turned, Quaternion lean)
    {
        var turn = Matrix4x4.CreateRotationY(turned * AngleMath.ToRadians) * Matrix4x4.CreateFromQuaternion(lean);
        EffectModelRenderer.Draw(view, piece.Name, turn, width / 2, place, piece.OutlineWidth);
    }
}
