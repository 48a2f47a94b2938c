using System.Numerics;
using Engine;

/// <summary>Animates small pictures, such as stars, that fly across the screen to a widget.</summary>
public static class FlyToWidgetAnimation
{
    public const float Time = 0.6f;

    const float Interval = 0.07f, Size = 50, Arc = 0.35f, ParcelSize = 96, ParcelTime = 0.9f;
    const int MaxSprites = 8;

    /// <summary>Lets several sprites fly one after another.</summary>
    /// <param name="landed">Called when the first sprite has arrived.</param>
    public static void Fly(string sprite, Vector3 from, Widget to, int count, Action landed)
    {
        for (var i = 0; i < Math.Min(count, MaxSprites); i++)
            Fly(sprite, Size, Time, from, to, i * Interval, i == 0 ? landed : static () => { });
    }

    public static void Fly(Vector3 from, Widget to, Action landed) =>
        Fly("star_sun_L", Size, Time, from, to, delay: 0, landed);

    /// <summary>Lets a single large sprite fly to a widget.</summary>
    public static void Fly(string sprite, Vector3 from, Widget to, Action landed) =>
        Fly(sprite, ParcelSize, ParcelTime, from, to, delay: 0, landed);

    static void Fly(string sprite, float size, float time, Vector3 from, Widget to, float delay, Action landed)
    {
        var widget = UIManager.Instance.EffectTopPanel.Sprite("Flying", sprite, 0, 0, size, size);
        widget.Position = from;
        widget.LocalScale = Vector3.Zero;
        widget.Animate(time, share =>
        {
            var eased = Ease.QuadInOut(share);
            widget.Position = Vector3.Lerp(from, to.Position, eased) + new Vector3(0, Arc * MathF.Sin(eased * MathF.PI), 0);
            widget.LocalScale = new Vector3(1 + 0.8f * MathF.Sin(eased * MathF.PI));
            widget.LocalEuler = new Vector3(0, 0, 360 * eased);
            widget.Alpha = to.IsActiveInTree ? 1 : 0; // hides the sprite if the page with its target has been closed
        }).AfterDelay(delay).OnDone(() =>
        {
            widget.Destroy();
            landed();
        });
    }
}
