using System.Numerics;
using Engine;

/// <summary>A place of the bottom bar: flat with a badge, or raised while its page is open.</summary>
public sealed class MenuPlace : Component
{
    const float RiseTime = 0.1f, Rise = 31;

    (int Number, string Color) shown = (-1, "");

    public required Button Button { get; init; }
    public required Widget Closed { get; init; }
    public required Widget Open { get; init; }

    /// <summary>How many things wait; its frame hides while there are none.</summary>
    public required Label Notice { get; init; }

    public void SetOpen(bool open)
    {
        if (open == Open.ActiveSelf)
            return;
        Open.SetActive(open);
        Closed.SetActive(!open);
        App.Tweens.StopAllOf(Open);
        Open.LocalPosition = new Vector3(0, -Rise, 0);
        Open.MoveTo(0, 0, RiseTime).With(Ease.QuadOut).RealTime();
    }

    /// <param name="color">"coral" for what waits, "mint" for what can be raised, "sun" for mere news.</param>
    public void SetNotice(int number, string color = "coral")
    {
        if ((number, color) != shown)
            SetNotice(number > 0 ? $"{number}" : "", color);
        shown = (number, color);
    }

    void SetNotice(string text, string color)
    {
        var badge = (Image)Notice.Parent!;
        badge.SpriteName = "badge_" + color;
        Notice.Style = Notice.Style with { Color = color == "sun" ? Palette.Ink : Color.White };
        if (badge.ActiveSelf == text.Length > 0 && Notice.Text == text)
            return;
        badge.SetActive(text.Length > 0);
        Notice.Text = text;
        badge.Pop();
    }
}
