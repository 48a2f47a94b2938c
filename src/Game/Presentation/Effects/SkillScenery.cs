using System.Numerics;
using Engine;

/// <summary>One picture that always faces the player, at a place in the park.</summary>
/// <param name="Delay">Seconds until it grows, so that several come one after another.</param>
readonly record struct SceneryPiece(string Sprite, Vector3 Place, float Width, Color Color, float Delay = 0)
{
    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }

    /// <summary>Metres by which it sways to both sides.</summary>
    public float Sway { get; init; }

    /// <summary>Metres from its place at which it goes round and round.</summary>
    public float Round { get; init; }

    /// <summary>Metres that it falls, again and again.</summary>
    public float Fall { get; init; }
}

/// <summary>
/// What a skill does, put where it does it: whirls about the batter's head, a storm before the fence. Places are those of the
/// park, or seen from the batter; left-handed ones have them on their other side.
/// </summary>
sealed class SkillScenery : Visual
{
    /// <summary>Seconds for once round.</summary>
    public const float RoundTime = 3;

    /// <summary>How much higher the far side of a round lies, as a share of its width.</summary>
    const float RoundSlope = 0.25f;

    const float GrowTime = 0.4f, SwaysPerSecond = 0.3f, FallTime = 0.9f;

    double shownAt;

    public required SceneryPiece[] Pieces { get; init; }

    public bool IsAtBatter { get; init; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        foreach (var piece in Pieces)
        {
            if (App.Assets.FindSprite(piece.Sprite) is { } sprite)
                Draw(view, camera, piece, sprite, age - piece.Delay);
        }
    }

    void Draw(View view, Camera camera, in SceneryPiece piece, SpriteImage sprite, float age)
    {
        var width = piece.Width * Ease.BackOut(Math.Clamp(age / GrowTime, 0, 1));
        var place = piece.Place with { X = piece.Place.X * MathF.Sign(Owner.Right.X) };
        if (IsAtBatter)
            place += Owner.Position;
        place += camera.Owner.Right * (piece.Sway * MathF.Sin(age * SwaysPerSecond * MathF.Tau));
        var (far, aside) = MathF.SinCos(age / RoundTime * MathF.Tau);
        place += new Vector3(aside, far * RoundSlope, far) * piece.Round;
        place.Y -= piece.Fall * (MathF.Max(0, age) / FallTime % 1);
        var (sin, cos) = MathF.SinCos(piece.Spin * age * Angles.ToRadians);
        var right = ((camera.Owner.Right * cos) + (camera.Owner.Up * sin)) * width;
        var up = ((camera.Owner.Up * cos) - (camera.Owner.Right * sin)) * (width * sprite.Size.Y / sprite.Size.X);
        view.Quads.Add(sprite, place, right, up, piece.Color);
    }
}
