using System.Numerics;
using Engine;

/// <summary>
/// A padlock on the corner of a locked item. It swings while the list with the item scrolls, and
/// rattles when the item is clicked.
/// </summary>
public sealed class Padlock : Component
{
    /// <summary>
    /// The swing: degrees per second gained for each unit of movement, the force that pulls the padlock back, and the damping.
    /// </summary>
    const float Push = 0.9f, Pull = 90, Loss = 4;

    const float Widest = 38, RattleSpeed = 420;
    float angle, speed;
    float before = float.NaN;

    public void Rattle() => speed = RattleSpeed;

    protected override void OnShown() => (angle, speed, before) = (0, 0, float.NaN);

    protected override void OnLateFrame()
    {
        var x = Owner.Position.X / ScreenSpace.WorldScale;
        var moved = float.IsNaN(before) ? 0 : x - before;
        before = x;
        if (moved == 0 && speed == 0 && angle == 0)
            return;
        var seconds = MathF.Min(App.Time.RealDelta, 0.05f);
        speed += (-Pull * angle - Loss * speed) * seconds + moved * Push;
        angle = Math.Clamp(angle + speed * seconds, -Widest, Widest);
        if (MathF.Abs(angle) < 0.05f && MathF.Abs(speed) < 0.5f && moved == 0)
            (angle, speed) = (0, 0);
        Owner.LocalEuler = new Vector3(0, 0, angle);
    }
}

public static class KitPadlocks
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a padlock with its centre at x and y. It swings around its upper end.</summary>
        public Padlock Padlock(string name, float x, float y, float size = 84)
        {
            var nail = parent.Group(name, x, y + size / 2);
            nail.Sprite("Line", "padlock", 0, -size / 2, size * 1.12f, size * 1.1f).Color = Palette.Ink;
            nail.Sprite("Bow", "box_small_white", 0, -size * 0.32f, size * 0.4f, size * 0.44f).Color = Palette.Ink;
            nail.Sprite("Keyhole", "circle_white", 0, -size * 0.66f, size * 0.26f, size * 0.26f).Color = Palette.Ink;
            nail.Sprite("Lock", "padlock", 0, -size / 2, size, size).Color = Palette.Cream;
            return nail.Attach(new Padlock());
        }
    }
}
