using System.Numerics;
using Engine;

/// <summary>Lamps that glow all around the scoreboard: every second one, so that two rows can take turns.</summary>
sealed class BoardLamps : Visual
{
    const float Gap = 1.1f;
    const float Glow = 0.9f;

    Vector2[] places = [];

    /// <summary>Half width and height of the row.</summary>
    public required Vector2 Half { get; init; }

    /// <summary>0 or 1: where the row begins.</summary>
    public required int First { get; init; }

    public required Color Color { get; init; }

    protected override void OnCreated()
    {
        var (across, up) = ((int)(2 * Half.X / Gap), (int)(2 * Half.Y / Gap));
        var all = new List<Vector2>();
        for (var i = 0; i < across; i++)
            all.Add(new(i * 2f / across - 1, 1));
        for (var i = 0; i < up; i++)
            all.Add(new(1, 1 - i * 2f / up));
        for (var i = 0; i < across; i++)
            all.Add(new(1 - i * 2f / across, -1));
        for (var i = 0; i < up; i++)
            all.Add(new(-1, i * 2f / up - 1));
        places = [.. all.Where((_, i) => i % 2 == First).Select(place => place * Half)];
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite("glow") is not { } sprite)
            return;
        view.Quads.Use(sprite.Picture);
        foreach (var place in places)
        {
            var quad = view.Quads.Add();
            Set(ref quad[0], place, -1, -1, sprite.Uv.X, sprite.Uv.W);
            Set(ref quad[1], place, 1, -1, sprite.Uv.Z, sprite.Uv.W);
            Set(ref quad[2], place, 1, 1, sprite.Uv.Z, sprite.Uv.Y);
            Set(ref quad[3], place, -1, 1, sprite.Uv.X, sprite.Uv.Y);
        }
    }

    void Set(ref QuadVertex vertex, Vector2 lamp, int x, int y, float u, float v) => vertex = new QuadVertex
    {
        Position = Owner.ToWorld(new Vector3(lamp + new Vector2(x, y) * Glow, 0)),
        Uv = new Vector2(u, v),
        Color = Color,
    };
}
