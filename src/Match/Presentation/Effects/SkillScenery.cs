using System.Numerics;
using Engine;

/// <summary>One thing at a place in the park: a model of the field, or a picture that always faces the player.</summary>
/// <param name="Name">The model's path, or the picture's sprite.</param>
/// <param name="Delay">Seconds until it grows, so that several come one after another.</param>
readonly record struct SceneryPiece(string Name, Vector3 Place, float Width, float Delay = 0)
{
    public bool IsPicture { get; init; }

    /// <summary>A model that leans as its owner does, like a hat. All others stand upright.</summary>
    public bool IsWorn { get; init; }

    /// <summary>Width of a model's ink line.</summary>
    public float Line { get; init; } = 2.5f;

    /// <summary>Metres by which it sways to both sides, and up and down.</summary>
    public Vector2 Sway { get; init; }

    /// <summary>Metres from its place at which it goes round and round.</summary>
    public float Round { get; init; }

    /// <summary>Share of the round that it is ahead of others.</summary>
    public float Turn { get; init; }

    /// <summary>Share of the round over which it draws a tail.</summary>
    public float Tail { get; init; }

    /// <summary>Metres that it falls, again and again, slanting in the wind, with a streak behind it.</summary>
    public float Fall { get; init; }

    /// <summary>
    /// It sticks to the glass before the player's eye. Its place is a share of half the picture, from its middle, its width one
    /// of the whole height. An upright window counts only as high as its middle, which all windows show.
    /// </summary>
    public bool IsOnLens { get; init; }

    /// <summary>Degrees by which a picture is turned to the left.</summary>
    public float Tilt { get; init; }

    /// <summary>On the lens: how far it runs down in the end, as a share of the picture's height.</summary>
    public float Run { get; init; }
}

/// <summary>
/// What a skill does, put where it does it: whirls about the batter's head, ink before the strike zone. Places are seen from its
/// owner's; with left-handed batters they are on the other side.
/// </summary>
sealed class SkillScenery : Visual
{
    /// <summary>Seconds for once round.</summary>
    const float RoundTime = 3;

    /// <summary>How much higher the far side of a round lies, as a share of its width.</summary>
    const float RoundSlope = 0.32f;

    /// <summary>Degrees by which a model looks out of its round at the farthest left and right.</summary>
    const float LookingOut = 20;

    /// <summary>How wide a tail is at what draws it.</summary>
    const float TailWidth = 0.075f;

    const int TailParts = 10;

    static readonly Color tailEnd = Palette.Tangerine.Fade(0);

    static readonly Vector3 falling = Vector3.Transform(
        -Vector3.UnitY, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -Wind * Angles.ToRadians));

    /// <summary>Streaks behind what falls, as shares of its width.</summary>
    const float StreakLength = 2.6f, StreakWidth = 0.5f;

    /// <summary>Degrees by which the wind turns what falls.</summary>
    public const float Wind = 14;

    const float GrowTime = 0.4f, SwaysPerSecond = 0.3f, FallTime = 0.55f;

    /// <summary>The lens is just before the eye.</summary>
    const float LensDistance = 0.3f;

    /// <summary>Seconds in which most of a run is over, and the width of its upper end, as a share of the drop's.</summary>
    const float RunTime = 3.5f, RunWidth = 0.6f;

    double shownAt;

    public required SceneryPiece[] Pieces { get; init; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        foreach (var piece in Pieces)
            Draw(view, camera, piece, age - piece.Delay);
    }

    void Draw(View view, Camera camera, in SceneryPiece piece, float age)
    {
        var width = piece.Width * Ease.BackOut(Math.Clamp(age / GrowTime, 0, 1));
        if (width <= 0)
            return;
        // Whoever carries this may turn as they like.
        var side = MathF.Sign(Vector3.Transform(Vector3.UnitX, Owner.LocalRotation).X);
        if (piece.IsOnLens)
        {
            DrawOnLens(view, camera, piece, age, width, side);
            return;
        }

        var lean = piece.IsWorn ? Owner.Rotation : Quaternion.Identity;
        var place = Owner.Position + Vector3.Transform(piece.Place with { X = piece.Place.X * side }, lean);
        var sway = piece.Sway * MathF.Sin(age * SwaysPerSecond * MathF.Tau);
        place += (camera.Owner.Right * sway.X) + (camera.Owner.Up * sway.Y);
        var turn = (age / RoundTime) + piece.Turn;
        if (piece.Tail > 0)
            DrawTail(view, camera, place, piece, turn);
        var way = OnRound(turn);
        place += way * piece.Round;
        if (piece.Fall > 0)
        {
            place += falling * (piece.Fall * (age / FallTime % 1));
            var end = place - (falling * (width * StreakLength));
            FieldPictures.DrawStreak(view, camera, end, place, width * StreakWidth, Palette.Sky, Palette.Sky.Fade(0));
        }
        if (piece.IsPicture)
            FieldPictures.Draw(view, camera, piece.Name, place, width, Color.White, piece.Tilt);
        else
            DrawModel(view, piece, place, width, piece.Round > 0 ? way.X * LookingOut : 0, lean);
    }

    /// <summary>From the middle of a round with a radius of 1.</summary>
    static Vector3 OnRound(float turn)
    {
        var (far, aside) = MathF.SinCos(turn * MathF.Tau);
        return new(aside, far * RoundSlope, far);
    }

    static void DrawTail(View view, Camera camera, Vector3 middle, in SceneryPiece piece, float turn)
    {
        middle -= camera.Owner.Forward * TailWidth; // the cap doesn't cut it
        var (from, width, color) = (OnRound(turn - (piece.Tail / TailParts)), 0f, Palette.Sun); // not before the piece
        for (var part = 2; part <= TailParts; part++)
        {
            var behind = part / (float)TailParts;
            var (to, nextWidth) = (OnRound(turn - (behind * piece.Tail)), TailWidth * (1 - behind));
            var nextColor = Color.Lerp(Palette.Sun, tailEnd, behind);
            FieldPictures.DrawBand(
                view, camera, middle + (to * piece.Round), middle + (from * piece.Round), nextWidth, width, color, nextColor);
            (from, width, color) = (to, nextWidth, nextColor);
        }
    }

    static void DrawOnLens(View view, Camera camera, in SceneryPiece piece, float age, float width, int side)
    {
        var height = camera.MiddleHeightAt(LensDistance);
        var up = camera.Owner.Up * height;
        var start = camera.Owner.Position + (camera.Owner.Forward * LensDistance)
            + (camera.Owner.Right * (piece.Place.X * side * camera.WidthAt(LensDistance) / 2)) + (up * (piece.Place.Y / 2));
        var place = start - (up * (piece.Run * (1 - MathF.Exp(-age / RunTime))));
        FieldPictures.DrawStreak(view, camera, place, start, width * height * RunWidth, Palette.Ink, Palette.Ink);
        FieldPictures.Draw(view, camera, piece.Name, place, width * height, Color.White, piece.Tilt);
    }

    static void DrawModel(View view, in SceneryPiece piece, Vector3 place, float width, float turned, Quaternion lean)
    {
        var turn = Matrix4x4.CreateRotationY(turned * Angles.ToRadians) * Matrix4x4.CreateFromQuaternion(lean);
        FieldModels.Draw(view, piece.Name, turn, width / 2, place, piece.Line);
    }
}
