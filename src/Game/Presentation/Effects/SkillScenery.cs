using System.Numerics;
using Engine;

/// <summary>One thing at a place in the park: a model of the field, or a picture that always faces the player.</summary>
/// <param name="Name">The model's path, or the picture's sprite.</param>
/// <param name="Delay">Seconds until it grows, so that several come one after another.</param>
readonly record struct SceneryPiece(string Name, Vector3 Place, float Width, float Delay = 0)
{
    public bool IsPicture { get; init; }

    /// <summary>Width of a model's ink line.</summary>
    public float Line { get; init; } = 2.5f;

    /// <summary>It stands on the ground below its place, however tall the batter is.</summary>
    public bool IsOnGround { get; init; }

    /// <summary>Degrees by which a model's top leans to the player.</summary>
    public float Lean { get; init; }

    /// <summary>Degrees by which a model's top leans to where the batter looks.</summary>
    public float LeanAhead { get; init; }

    /// <summary>Metres by which it sways to both sides.</summary>
    public float Sway { get; init; }

    /// <summary>Metres from its place at which it goes round and round.</summary>
    public float Round { get; init; }

    /// <summary>Share of the round that it is ahead of others.</summary>
    public float Turn { get; init; }

    /// <summary>Metres that it falls, again and again.</summary>
    public float Fall { get; init; }

    /// <summary>
    /// It sticks to the glass before the player's eye. Its place is a share of half the picture, from its middle, its width one
    /// of the whole height.
    /// </summary>
    public bool IsOnLens { get; init; }

    /// <summary>On the lens: degrees by which it is turned to the right.</summary>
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
    const float RoundSlope = 0.26f;

    /// <summary>Degrees by which a model looks out of its round at the farthest left and right.</summary>
    const float LookingOut = 20;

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

        var place = Owner.Position + (piece.Place with { X = piece.Place.X * side });
        place += camera.Owner.Right * (piece.Sway * MathF.Sin(age * SwaysPerSecond * MathF.Tau));
        var (far, aside) = MathF.SinCos(((age / RoundTime) + piece.Turn) * MathF.Tau);
        place += new Vector3(aside, far * RoundSlope, far) * piece.Round;
        place.Y -= piece.Fall * (age / FallTime % 1);
        if (piece.IsOnGround)
            place.Y = HitterLayout.ShadowHeight;
        if (piece.IsPicture)
            FieldPictures.Draw(view, camera, piece.Name, place, width, Color.White);
        else
            DrawModel(view, piece, place, width, piece.Round > 0 ? aside * LookingOut : 0, side);
    }

    static void DrawOnLens(View view, Camera camera, in SceneryPiece piece, float age, float width, int side)
    {
        var height = camera.HeightAt(LensDistance);
        var up = camera.Owner.Up * height;
        var start = camera.Owner.Position + (camera.Owner.Forward * LensDistance)
            + (camera.Owner.Right * (piece.Place.X * side * height * camera.Aspect / 2)) + (up * (piece.Place.Y / 2));
        var place = start - (up * (piece.Run * (1 - MathF.Exp(-age / RunTime))));
        FieldPictures.DrawStreak(view, camera, place, start, width * height * RunWidth, Palette.Ink, Palette.Ink);
        if (App.Current.Assets.FindSprite(piece.Name) is not { } image)
            return;
        var turn = Quaternion.CreateFromAxisAngle(camera.Owner.Forward, piece.Tilt * Angles.ToRadians);
        view.Quads.Add(
            image, place, Vector3.Transform(camera.Owner.Right * (width * height), turn),
            Vector3.Transform(camera.Owner.Up * (width * height * image.Size.Y / image.Size.X), turn), Color.White);
    }

    static void DrawModel(View view, in SceneryPiece piece, Vector3 place, float width, float turned, int side)
    {
        var turn = Matrix4x4.CreateRotationY(turned * Angles.ToRadians)
            * Matrix4x4.CreateRotationX(piece.Lean * Angles.ToRadians)
            * Matrix4x4.CreateRotationZ(-side * piece.LeanAhead * Angles.ToRadians);
        FieldModels.Draw(view, piece.Name, turn, width / 2, place, piece.Line);
    }
}
