using System.Numerics;
using Engine;

/// <summary>
/// A padlock on a locked item, such as a ballpark. It swings when the list with the item scrolls sideways, and rattles when the
/// item is clicked.
/// </summary>
public sealed class Padlock : Component
{
    /// <summary>Speed that the padlock gains for each unit by which the list moves, in degrees per second.</summary>
    const float Push = 0.9f;

    /// <summary>How strongly the padlock is pulled back to its upright position.</summary>
    const float Stiffness = 90;

    /// <summary>How quickly the padlock stops swinging.</summary>
    const float Damping = 4;

    const float MaxAngle = 38, RattleSpeed = 420;
    float angle, speed;
    float lastX = float.NaN;

    public void Rattle() => speed = RattleSpeed;

    protected override void OnShown() => (angle, speed, lastX) = (0, 0, float.NaN);

    protected override void OnLateFrame()
    {
        var x = Owner.Position.X / ScreenSpace.WorldScale;
        var moved = float.IsNaN(lastX) ? 0 : x - lastX;
        lastX = x;
        if (moved == 0 && speed == 0 && angle == 0)
            return;
        var seconds = MathF.Min(App.Time.RealDelta, 0.05f);
        speed += (-Stiffness * angle - Damping * speed) * seconds + moved * Push;
        angle = Math.Clamp(angle + speed * seconds, -MaxAngle, MaxAngle);
        if (MathF.Abs(angle) < 0.05f && MathF.Abs(speed) < 0.5f && moved == 0)
            (angle, speed) = (0, 0);
        Owner.LocalEuler = new Vector3(0, 0, angle);
    }
}

public static class PadlockWidgetExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a padlock with its centre at x and y.</summary>
        public Padlock Padlock(string name, float x, float y, float size = 84)
        {
            var pivot = parent.Group(name, x, y + size / 2);
            pivot.Sprite("Line", "padlock", 0, -size / 2, size * 1.12f, size * 1.1f).Color = Palette.Ink;
            pivot.Sprite("Bow", "box_small_white", 0, -size * 0.32f, size * 0.4f, size * 0.44f).Color = Palette.Ink;
            pivot.Sprite("Keyhole", "circle_white", 0, -size * 0.66f, size * 0.26f, size * 0.26f).Color = Palette.Ink;
            pivot.Sprite("Lock", "padlock", 0, -size / 2, size, size).Color = Palette.Cream;
            return pivot.Attach(new Padlock());
        }
    }
}
