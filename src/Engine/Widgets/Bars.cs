using System.Numerics;

namespace Engine;

/// <summary>A bar that shows a share. Values outside 0 to 1, and none at all, are taken to the nearest end.</summary>
public class ProgressBar : Component
{
    float value;
    Tween? move;

    /// <summary>The coloured part: its width follows the value, so that rounded ends stay round.</summary>
    public required Widget Front { get; init; }

    /// <summary>Width of the coloured part when full.</summary>
    public required float FullWidth { get; set; }

    /// <summary>Below this width rounded ends would break: the part is hidden at 0 and never narrower otherwise.</summary>
    public float LeastWidth { get; init; }

    /// <summary>Moves with the coloured part's end.</summary>
    public Widget? Knob { get; init; }

    public Action<float>? Changed { get; set; }

    public float Value
    {
        get => value;
        set
        {
            var next = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            var changes = next != this.value;
            this.value = next;
            Show();
            if (changes)
                Changed?.Invoke(next);
        }
    }

    /// <summary>
    /// Moves there at an even speed; a new move takes the place of one that runs. Nothing in the game needs it yet.
    /// </summary>
    /// <param name="moved">Hears the value at every step.</param>
    /// <returns>The seconds that it takes: none for a bar that isn't shown, which stays as it is.</returns>
    public float Go(float value, float seconds, Action<float>? moved = null)
    {
        if (!IsShown)
            return 0;
        Stop();
        var from = Value;
        move = Front.Animate(seconds, share =>
        {
            Value = float.Lerp(from, value, share);
            moved?.Invoke(Value);
        });
        return seconds;
    }

    public void Stop() => move?.Stop();

    protected override void OnCreated() => Show();

    protected virtual void Show() => Draw(value);

    /// <param name="share">Of the full width.</param>
    protected void Draw(float share)
    {
        Front.Width = share <= 0 ? 0 : MathF.Max(LeastWidth, FullWidth * share);
        Front.Alpha = share <= 0 ? 0 : 1;
        if (Knob is not null)
            Knob.LocalPosition = Knob.LocalPosition with { X = Front.LocalPosition.X + FullWidth * share };
    }
}

/// <summary>Lets the player set a progress bar by dragging along it.</summary>
public sealed class Slider : Component
{
    public required ProgressBar Bar { get; init; }

    protected override void OnCreated()
    {
        var touch = Owner.GetOrAdd<Touchable>();
        touch.Dragged = moved => Follow(moved.Position);
        touch.Clicked = () => Follow(touch.ClickedAt);
    }

    void Follow(Vector2 pointer)
    {
        var local = Bar.Front.ToLocal(new Vector3(pointer * ScreenSpace.WorldScale, 0));
        Bar.Value = local.X / Bar.FullWidth;
    }
}
