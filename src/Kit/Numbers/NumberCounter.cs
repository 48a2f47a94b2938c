using System.Globalization;
using System.Text;
using Engine;

/// <summary>
/// Animates a number from one value to another. It counts quickly at first and more slowly towards the end. A new count replaces
/// the current one. While the display is hidden, the count is paused.
/// </summary>
public sealed class NumberCounter : Component
{
    Action<double>? show;
    Action? callback;
    double from, to;
    float time, passed, delay;
    long last;

    /// <summary>Animates the number on a label from one value to another.</summary>
    /// <param name="form">The format, such as "{0:n0}", "{0:F0}" or "{0:F0}%".</param>
    /// <param name="callback">Called when the integer part of the number changes, except when the count ends.</param>
    public static NumberCounter Begin(
        Label label, double prevValue, double nextValue, float time, string form = "{0:n0}", float delay = 0,
        Action? callback = null)
    {
        var format = CompositeFormat.Parse(form);
        return Begin(label, prevValue, nextValue, time, delay, callback, value =>
        {
            Span<char> text = stackalloc char[48];
            if (text.TryWrite(CultureInfo.CurrentCulture, format, out var length, value))
                label.SetText(text[..length]);
        });
    }

    /// <summary>Animates a number made of sprites from one value to another.</summary>
    public static NumberCounter Begin(
        UINumber number, int prevValue, int nextValue, float time, float delay = 0, Action? callback = null) =>
        Begin(number, prevValue, nextValue, time, delay, callback, value => number.SetView((int)value));

    /// <summary>Animates a number made of sprites from one value to another, and sets its format.</summary>
    public static NumberCounter Begin(
        NumberUI number, double prevValue, double nextValue, float time, string form = "", float delay = 0,
        Action? callback = null)
    {
        number.Format = form;
        return Begin(number, prevValue, nextValue, time, delay, callback, value => number.SetView((int)value));
    }

    /// <summary>Stops the count on a label and shows 0.</summary>
    public static void StopCount(Label label) => Begin(label, 0, 0, time: 0);

    /// <summary>Ends the count and shows the final value.</summary>
    public void Finish()
    {
        var showEnd = show;
        show = null;
        showEnd?.Invoke(to);
    }

    protected override void OnFrame()
    {
        if (show is null)
            return;
        if (delay > 0)
        {
            delay -= App.Time.Delta;
            return;
        }
        passed += App.Time.Delta;
        if (passed >= time)
        {
            Finish();
            return;
        }
        var value = double.Lerp(from, to, Ease.QuadOut(passed / time));
        show(value);
        if (last != (long)value)
            callback?.Invoke();
        last = (long)value;
    }

    static NumberCounter Begin(
        Widget display, double from, double to, float time, float delay, Action? callback, Action<double> show)
    {
        var counter = display.GetOrAdd<NumberCounter>();
        (counter.from, counter.to, counter.time, counter.delay, counter.passed) = (from, to, time, delay, 0);
        (counter.callback, counter.show, counter.last) = (callback, show, (long)from);
        if (time <= 0 && delay <= 0)
            counter.Finish();
        else
            show(from);
        return counter;
    }
}
