namespace Engine;

/// <summary>A progress bar with a value from 0 to 1. Values outside of this range are clamped, and NaN counts as 0.</summary>
public class ProgressBar : Component
{
    float value;
    Tween? animation;

    /// <summary>The coloured part of the bar. It changes its width instead of its scale, to keep rounded ends in shape.</summary>
    public required Widget Fill { get; init; }

    /// <summary>Width of the coloured part when the value is 1.</summary>
    public required float FullWidth { get; set; }

    /// <summary>Minimum width of the coloured part, for its rounded ends. If the value is 0, the part is hidden.</summary>
    public float MinWidth { get; init; }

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

    /// <summary>Animates the value and returns the duration in seconds. A hidden bar doesn't change and returns 0.</summary>
    /// <param name="moved">Called in each frame with the new value.</param>
    public float Go(float value, float seconds, Action<float>? moved = null)
    {
        if (!IsShown)
            return 0;
        Stop();
        var from = Value;
        animation = Fill.Animate(seconds, share =>
        {
            Value = float.Lerp(from, value, share);
            moved?.Invoke(Value);
        });
        return seconds;
    }

    public void Stop() => animation?.Stop();

    protected override void OnCreated() => Show();

    protected virtual void Show() => Draw(value);

    protected void Draw(float share)
    {
        Fill.Width = share <= 0 ? 0 : MathF.Max(MinWidth, FullWidth * share);
        Fill.Alpha = share <= 0 ? 0 : 1;
    }
}
