using System.Numerics;
using Engine;

/// <summary>Glowing lamps around the scoreboard. Each object draws every second lamp, so two objects are needed.</summary>
sealed class ScoreboardLamps : Visual
{
    const float Gap = 1.1f;
    const float Size = 1.8f;

    Vector2[] places = [];

    /// <summary>Half the width and height of the frame of lamps.</summary>
    public required Vector2 HalfSize { get; init; }

    /// <summary>The index of the first lamp to draw, which is 0 or 1. From there, every second lamp is drawn.</summary>
    public required int First { get; init; }

    public required Color Color { get; init; }

    protected override void OnCreated()
    {
        var (across, up) = ((int)(2 * HalfSize.X / Gap), (int)(2 * HalfSize.Y / Gap));
        places = new Vector2[(2 * (across + up) - First + 1) / 2];
        for (var i = 0; i < places.Length; i++)
            places[i] = PlaceOf(First + i * 2, across, up) * HalfSize;
    }

    /// <summary>Returns a lamp's position, from -1 to 1 on each axis. Lamps are numbered clockwise from the upper left.</summary>
    static Vector2 PlaceOf(int lamp, int across, int up)
    {
        if (lamp < across)
            return new(lamp * 2f / across - 1, 1);
        lamp -= across;
        if (lamp < up)
            return new(1, 1 - lamp * 2f / up);
        lamp -= up;
        return lamp < across ? new(1 - lamp * 2f / across, -1) : new(-1, (lamp - across) * 2f / up - 1);
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite("glow") is not { } sprite)
            return;
        view.Quads.Use(sprite.Picture);
        var (right, up) = (Owner.WorldMatrix.X.AsVector3() * Size, Owner.WorldMatrix.Y.AsVector3() * Size);
        foreach (var place in places)
            view.Quads.Add(Owner.ToWorld(new Vector3(place - new Vector2(Size / 2), 0)), right, up, sprite.Uv, Color);
    }
}
