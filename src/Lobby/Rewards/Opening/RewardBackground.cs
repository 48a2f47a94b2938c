using System.Numerics;
using Engine;

/// <summary>The background of the reward screens. The colour of its light shows an item's grade.</summary>
public sealed class RewardBackground : Component
{
    CardGlowColors light = CardGlowColors.None;

    public required Image Far { get; init; }
    public required Widget Middle { get; init; }
    public required Image Inner { get; init; }
    public required Image Outer { get; init; }

    public required Image DarkOverlay { get; init; }

    public void MoveTo(float x, float y, float seconds) => Middle.MoveTo(x, y, seconds).With(Ease.QuadOut);

    public void ChangeColors(CardGlowColors next, float seconds = 0.25f)
    {
        var from = light;
        light = next;
        App.Tweens.StopAllOf(Inner);
        Inner.Animate(seconds, share =>
        {
            Inner.Color = Color.Lerp(from.Inner, next.Inner, share);
            Outer.Color = Color.Lerp(from.Outer, next.Outer, share);
            Far.Color = Color.Lerp(from.Far, next.Far, share);
        });
    }

    protected override void OnCreated() => (Inner.Color, Outer.Color, Far.Color) = light;

    internal static RewardBackground Build(SceneObject screen)
    {
        var ground = screen.Sprite("Ground", "white", 0, 0, 1600, 900);
        ground.Attach(new FullWindowPicture());
        var middle = screen.Group("Light", 0, -20);
        var outer = middle.Sprite("Outer", "glow", 0, 0, 3400, 2800);
        var inner = middle.Sprite("Inner", "glow", 0, 0, 1700, 1500);
        middle.AddChild(new RotatingRays("Rays"));
        const float coverSize = UIManager.CoverSize;
        var dark = screen.AddChild(new Image("Dark", "white", 0, 0, coverSize, coverSize) { Color = Palette.Ink, Alpha = 0 });
        return ground.Attach(
            new RewardBackground { Far = ground, Middle = middle, Inner = inner, Outer = outer, DarkOverlay = dark });
    }
}

/// <summary>Pale rays that rotate slowly around their centre. They reach beyond the edges of any usual window.</summary>
public sealed class RotatingRays(string name) : Widget(name)
{
    const int Rays = 16;
    const float Reach = 2200, RoundTime = 90;

    static readonly Color ray = Color.White.Fade(0.13f);

    protected override void Paint(in WidgetCanvas brush)
    {
        brush.Use(null);
        var turn = (float)(App.Current.Time.Now / RoundTime % 1) * MathF.Tau;
        const float half = MathF.Tau / Rays / 4;
        for (var i = 0; i < Rays; i++)
        {
            var angle = turn + i * MathF.Tau / Rays;
            brush.Triangle(Vector2.Zero, PointAt(angle - half), PointAt(angle + half), ray);
        }
    }

    static Vector2 PointAt(float angle) => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Reach;
}
